import { act, fireEvent, screen } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'

import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../../discovery/actions/recentlyPlayed'
import { scenario } from '../../discovery/card/fakeStories'
import { config } from '../../foundation/config/config'
import { globalModalsState } from '../../foundation/modals/modalState'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { Input, toaster } from '../../kit'
import { useEditScenario } from '../../story-record/useEditScenario'
import { reachedShare, PublishReady } from './PublishReady'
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

describe('publishing', () => {
  /** Types a title, and chooses to publish before it is saved. */
  async function publish(hasConnection: boolean) {
    const story = { ...scenario({ ...hidden, isOwner: true, shortId: 'ab12', title: '' }), details: {} }
    function Editor() {
      const { scenario: content, setScenarioFields } = useEditScenario('ab12')
      return (
        <>
          <Input aria-label="Title" onChangeText={(title) => setScenarioFields({ title })} />
          {content && <Visibility content={content} />}
        </>
      )
    }
    const app = await renderScreen(<Editor />, {
      answers: {
        GetScenario: () => ({ scenario: story }),
        UpdateScenario({ input }) {
          if (!hasConnection) throw new TypeError('Failed to fetch')
          return { updateScenario: { scenario: { ...story, title: input?.title } } }
        },
      },
    })
    fireEvent.changeText(screen.getByLabelText('Title'), 'The Mere')
    const choose = async () => {
      await press('Visibility')
      fireEvent.press(screen.getByRole('radio', { name: 'Published' }))
      await wait()
    }
    await choose()
    return { ...app, choose }
  }

  test('first saves the title that it needs', async () => {
    await publish(true)
    expect(globalModalsState.getState().publishModalState).toMatchObject({ contentType: 'scenario' })
  })

  test('says at every try that it waits for the connection', async () => {
    globalModalsState.setState({ publishModalState: null })
    const { toast, choose } = await publish(false)
    expect(toast()?.title).toMatch(/only on this device/)
    act(() => toaster.show('Something else'))
    await choose()
    expect(toast()?.title).toMatch(/only on this device/)
    expect(globalModalsState.getState().publishModalState).toBeNull()
  })
})

test.each([
  [0, 2, 'Ready to Publish'],
  [1499.75, 74.99, 'Ready to Publish'],
  [1500, 75, 'Consider before publishing'],
  [1600, 100, 'Consider before publishing'],
])('a plot of %d tokens fills %d %% of the meter: "%s"', async (tokens, reached, verdict) => {
  expect(reachedShare({ tokens, tokenMax: 2000, tokenLimit: 1500 })).toBeCloseTo(reached, 1)
  await renderScreen(<PublishReady tokens={tokens} />)
  expect(screen.getByText(verdict)).toBeVisible()
  expect(screen.getByText(String(tokens))).toBeVisible()
})
