import { fireEvent, screen } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'

import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../discovery/actions/recentlyPlayed'
import { scenario } from '../discovery/card/fakeStories'
import { config } from '../foundation/config/config'
import { scriptedClient } from '../foundation/graphql/scriptedClient'
import { renderWithKit, resizeWindow } from '../kit/testing/renderWithKit'
import { Visibility } from './Visibility'

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn() }))

const hidden = { published: false, unlisted: false }

beforeEach(() => resizeWindow(390))

function share(facts: Parameters<typeof scenario>[0]) {
  const story = scenario(facts)
  const service = scriptedClient({})
  const list = { query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED }
  service.client.writeQuery({ ...list, data: { recentlyPlayed: [story] } })
  renderWithKit(
    <service.wrapper>
      <Visibility content={story} />
    </service.wrapper>,
  )
  return service
}

test('an owner who opens a private story to those with its link gets that link', async () => {
  const { sentAs } = share({ ...hidden, isOwner: true, shortId: 'ab12', title: 'The Mere' })
  expect(screen.getByText('Only you can access this scenario')).toBeVisible()
  expect(screen.queryByLabelText('Share link')).toBeNull()

  fireEvent.press(screen.getByLabelText('Visibility'))
  fireEvent.press(screen.getByRole('radio', { name: 'Unlisted' }))
  expect(await screen.findByText(/^This scenario is unlisted\./)).toBeVisible()
  expect(sentAs('VisibilitySwitchScenarioVisibility')).toEqual([{ shortId: 'ab12', visibility: 'unlisted' }])

  fireEvent.press(screen.getByLabelText('Copy link'))
  expect(setStringAsync).toHaveBeenCalledWith(`${config.QUILLMERE_APP_URL}/scenario/ab12/the-mere`)
})

test('anybody else only sees where it is', () => {
  share({ published: true, isOwner: false })
  expect(screen.getByLabelText('Share link')).toBeVisible()
  expect(screen.queryByLabelText('Visibility')).toBeNull()
})
