import { act, fireEvent, screen } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'

import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../../discovery/actions/recentlyPlayed'
import { scenario } from '../../discovery/card/fakeStories'
import { config } from '../../foundation/config/config'
import { press, renderScreen } from '../../foundation/testing/renderScreen'
import { Visibility } from './Visibility'

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn() }))

const hidden = { published: false, unlisted: false }

async function share(facts: Parameters<typeof scenario>[0]) {
  const story = scenario(facts)
  const app = await renderScreen(<Visibility content={story} />)
  const list = { query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED }
  act(() => void app.client.writeQuery({ ...list, data: { recentlyPlayed: [story] } }))
  return app
}

test('an owner who opens a private story to those with its link gets that link', async () => {
  const { sent } = await share({ ...hidden, isOwner: true, shortId: 'ab12', title: 'The Mere' })
  expect(screen.getByText('Only you can access this scenario')).toBeVisible()
  expect(screen.queryByLabelText('Share link')).toBeNull()

  await press('Visibility')
  fireEvent.press(screen.getByRole('radio', { name: 'Unlisted' }))
  expect(await screen.findByText(/^This scenario is unlisted\./)).toBeVisible()
  expect(sent('VisibilitySwitchScenarioVisibility')).toEqual([{ shortId: 'ab12', visibility: 'unlisted' }])

  await press('Copy link')
  expect(setStringAsync).toHaveBeenCalledWith(`${config.QUILLMERE_APP_URL}/scenario/ab12/the-mere`)
})

test('anybody else only sees where it is', async () => {
  await share({ published: true, isOwner: false })
  expect(screen.getByLabelText('Share link')).toBeVisible()
  expect(screen.queryByLabelText('Visibility')).toBeNull()
})
