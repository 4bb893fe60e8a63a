import { act, fireEvent, screen } from '@testing-library/react-native'
import { Text, TextInput } from 'react-native'
import { createStore, useStore } from 'zustand'

import { askInDialog } from '../../foundation/modals/askInDialog'
import { DialogModal } from '../../foundation/modals/DialogModal'
import { globalModalsState } from '../../foundation/modals/modalState'
import { endSavers } from '../../foundation/saving/autosave'
import { hashOf } from '../../foundation/saving/change'
import { clearOutbox, keepUnsent, readUnsent } from '../../foundation/saving/outbox'
import { appTurns } from '../../foundation/testing/weather/appState'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import type { Answers } from '../../foundation/testing/scriptedService'
import { useToastStore } from '../../kit/toasts/toastStore'
import { useAutoSaveStoryCard } from '../../story-cards/record/useAutoSaveStoryCard'
import { useContent } from '../../story-record/useContent'
import type { Content } from '../../story-record/useContent'
import { useEditScenario } from '../../story-record/useEditScenario'
import { loadUnsentRecords, Unsent } from './Unsent'

beforeAll(loadUnsentRecords)
beforeEach(clearOutbox)

const before = 'It rains.'
const written = 'It rains, and the cellar floods.'

interface Service {
  /** What it has by now. */
  held: string | null
  isOwner?: boolean
  refusal?: string
}

/** Mira wrote that into the Plot Essentials of her inn when the phone ended the app. */
async function startAgain(
  { held, isOwner = true, refusal }: Service,
  isRefused = false,
  fields = ['memory'],
) {
  const changes = fields.map((field) => ({ field, value: written, known: [hashOf(before)] }))
  keepUnsent({ key: 'scenario inn', changes, isRefused })
  const app = await renderScreen(
    <>
      <Unsent />
      <DialogModal />
    </>,
    {
      answers: {
        GetScenario: () => ({
          scenario: held === null ? null : { title: 'The Inn', memory: held, authorsNote: held, isOwner },
        }),
        UpdateScenario: ({ input }) => ({
          updateScenario: refusal ? { success: false, message: refusal } : { scenario: { ...input } },
        }),
      },
    },
  )
  await wait(1000)
  return { saved: () => app.sent('UpdateScenario').map(({ input }) => input) }
}
const asked = 'Bring back these words?'
const left = () => readUnsent(['scenario'])

test('words that the service never got are saved at the next start', async () => {
  const { saved } = await startAgain({ held: before })
  expect([saved(), left()]).toEqual([[{ shortId: 'inn', memory: written }], []])
})

test.each([
  ['Bring back', [{ shortId: 'inn', memory: written }]],
  ['Keep newer', []],
])('where the text was changed elsewhere meanwhile, its writer chooses: %s', async (choice, sent) => {
  const { saved } = await startAgain({ held: 'The sun shines.' })
  expect(saved()).toEqual([])
  expect(screen.getByText(/It rains, and the cellar floods.*The sun shines/s)).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: choice }))
  await wait(1000)
  expect([saved(), left()]).toEqual([sent, []])
})

test('nobody is asked about a space at the end', async () => {
  const { saved } = await startAgain({ held: `${written} ` })
  expect([screen.queryByText(asked), saved(), left()]).toEqual([null, [], []])
})

test('the question waits for another one, and comes again until it is answered', async () => {
  void askInDialog({ title: 'Delete the cellar?' })
  const { saved } = await startAgain({ held: 'The sun shines.' })
  expect(screen.getByText('Delete the cellar?')).toBeOnTheScreen()
  await press('Cancel')
  await wait(1000)
  expect(screen.getByText(asked)).toBeOnTheScreen()
  act(() => globalModalsState.setState({ dialogState: null }))
  await wait(1000)
  expect(screen.getByText(asked)).toBeOnTheScreen()
  expect([saved(), left()]).toEqual([[], [expect.anything()]])
})

test('the second tap of a double tap leaves the next question open', async () => {
  await startAgain({ held: 'The sun shines.' }, false, ['memory', 'authorsNote'])
  const tap = () => act(async () => void fireEvent.press(screen.getByText('Keep newer')))
  await tap()
  await tap()
  await wait(1000)
  expect(screen.getByText(asked)).toBeOnTheScreen()
})

test.each([
  ['is told at the first start', false, 'Error saving: Too rude'],
  ['is known at the next one, but the words stay', true, undefined],
])('that the service refuses them %s', async (_, isRefused, toast) => {
  useToastStore.setState({ current: undefined })
  const { saved } = await startAgain({ held: before, refusal: 'Too rude' }, isRefused)
  expect([saved().length, useToastStore.getState().current?.title]).toEqual([1, toast])
  act(() => appTurns('background'))
  expect(left()).toEqual([expect.objectContaining({ isRefused: true })])
  screen.unmount()
  appTurns('active')
})

test.each([
  ['is gone', { held: null }],
  ['belongs to somebody else by now', { held: before, isOwner: false }],
])('nothing is left of a story that %s', async (_, service) => {
  const { saved } = await startAgain(service)
  expect([saved(), left()]).toEqual([[], []])
})

/** Of a story without cards. */
const answers: Answers = {
  GetScenario: () => ({ scenario: { id: 'inn', shortId: 'inn', isOwner: true, storyCards: [] } }),
}

test('words for a card that was deleted elsewhere are dropped', async () => {
  const changes = [{ field: 'value', value: written, known: [hashOf(before)] }]
  keepUnsent({ key: 'story card 77 of scenario inn', changes, isRefused: false })
  const { sent } = await renderScreen(<Unsent />, { answers })
  await wait(1000)
  expect([sent('UseAutoSaveStoryCard'), readUnsent(['story card'])]).toEqual([[], []])
})

test('a new card that never arrived comes back whole', async () => {
  function Editor() {
    const { content } = useContent({ contentType: 'scenario', shortId: 'inn' })
    return content && <CardEditor content={content} />
  }
  function CardEditor({ content }: { content: Content }) {
    const { change } = useAutoSaveStoryCard({ opened: { id: '77', type: 'location' }, content })
    return <Text onPress={() => change({ title: 'The cellar' })}>Write</Text>
  }
  await renderScreen(<Editor />, { answers })
  await press('Write')
  act(() => {
    appTurns('background')
    endSavers()
    appTurns('active')
  })
  screen.unmount()

  const { sent } = await renderScreen(<Unsent />, { answers })
  await wait(1000)
  expect(sent('UseAutoSaveStoryCard')).toEqual([
    { input: expect.objectContaining({ id: '77', type: 'location', title: 'The cellar' }) },
  ])
})

test('what was typed last outlives an outage, whose page takes the place of the app', async () => {
  const isDown = createStore(() => false)
  function Editor() {
    const { setScenarioFields } = useEditScenario('inn')
    return <TextInput accessibilityLabel="Memory" onChangeText={(memory) => setScenarioFields({ memory })} />
  }
  function App() {
    if (useStore(isDown)) return null
    return (
      <>
        <Unsent />
        <Editor />
      </>
    )
  }
  const { sent, answers } = await renderScreen(<App />, {
    answers: {
      GetScenario: () => ({ scenario: { shortId: 'inn', memory: before, isOwner: true } }),
      UpdateScenario: () => Promise.reject(new Error('No line')),
    },
  })
  fireEvent.changeText(screen.getByLabelText('Memory'), 'It rains, and')
  act(() => appTurns('inactive'))
  act(() => appTurns('active'))
  fireEvent.changeText(screen.getByLabelText('Memory'), written)
  act(() => isDown.setState(true, true))
  answers.UpdateScenario = ({ input }) => ({ updateScenario: { scenario: { ...input } } })
  act(() => isDown.setState(false, true))
  await wait(20_000)
  expect(sent('UpdateScenario').at(-1)).toEqual({ input: { shortId: 'inn', memory: written } })
  expect(left()).toEqual([])
})
