import { act, fireEvent, screen } from '@testing-library/react-native'
import { TextInput } from 'react-native'

import { DialogModal } from '../../foundation/modals/DialogModal'
import { clearOutbox, readUnsent } from '../../foundation/saving/outbox'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { appTurns } from '../../foundation/testing/weather/appState'
import { useToastStore } from '../../kit/toasts/toastStore'
import { finishEditing } from '../../story-record/savers'
import { useEditScenario } from '../../story-record/useEditScenario'
import type { Node } from '../options/optionTree'
import { useOptionTexts } from '../options/useOptionTexts'
import { loadUnsentRecords, Unsent } from './Unsent'

beforeAll(loadUnsentRecords)
beforeEach(clearOutbox)

const before = 'It rains.'
const written = 'It rains, and the cellar floods.'

/** Of a story that begins with a choice. */
function Editor() {
  const { scenario, setScenarioFields } = useEditScenario('inn')
  if (!scenario) return null
  return (
    <>
      <TextInput accessibilityLabel="Memory" onChangeText={(memory) => setScenarioFields({ memory })} />
      {scenario.options?.map((door) => (
        <Choice key={door.id} door={door} inn={scenario} />
      ))}
    </>
  )
}

function Choice({ door, inn }: { door: Node; inn: Node }) {
  const { saveOption } = useOptionTexts(door, inn)
  const write = (prompt: string) => saveOption({ prompt }, { after: 0 })
  return <TextInput accessibilityLabel="Choice" onChangeText={write} />
}

const type = (field = 'Memory') => fireEvent.changeText(screen.getByLabelText(field), written)
const toast = () => useToastStore.getState().current?.title
const lose = () => Promise.reject(new TypeError('Failed to fetch'))

/** What the service has, where all texts are the same. */
function storyWith(text: string) {
  const door = { id: 'door', shortId: 'door', title: 'The Door', prompt: text, isOwner: true }
  const inn = { id: 'inn', shortId: 'inn', title: 'The Inn', memory: text, isOwner: true, options: [door] }
  return ({ shortId }: { shortId?: string | null }) => ({ scenario: shortId === 'door' ? door : inn })
}

async function openInn() {
  useToastStore.setState({ current: undefined })
  const app = await renderScreen(
    <>
      <Unsent />
      <DialogModal />
      <Editor />
    </>,
    {
      answers: {
        GetScenario: storyWith(before),
        UpdateScenario: ({ input }) => ({ updateScenario: { scenario: { ...input } } }),
      },
    },
  )
  return {
    ...app,
    /** After hours. The service takes a second by now. */
    comeBack(text = before) {
      act(() => appTurns('background'))
      app.answers.GetScenario = async (variables) => {
        await new Promise((resolve) => setTimeout(resolve, 1000))
        return storyWith(text)(variables)
      }
      act(() => appTurns('active'))
    },
  }
}

test.each(['Memory', 'Choice'])(
  'whoever types before the newer text has arrived is asked about it: %s',
  async (field) => {
    const { sent, comeBack } = await openInn()
    comeBack('The sun shines.')
    type(field)
    await wait(5000)
    await wait(5000)
    expect(screen.getByText('Bring back these words?')).toBeOnTheScreen()
    expect([sent('UpdateScenario'), sent('UpdateOptionTitle')]).toEqual([[], []])
  },
)

test('once somebody keeps the newer text, the lost one stands in the way of nothing', async () => {
  const { answers, comeBack } = await openInn()
  answers.UpdateScenario = lose
  type()
  await wait(5000)
  comeBack('The sun shines.')
  await wait(5000)
  await wait(5000)
  await press('Keep newer')
  expect(await finishEditing({ __typename: 'Scenario', shortId: 'inn' })).toBe(true)
})

test('whoever types and publishes at once waits for the save, and hears of no loss', async () => {
  const { comeBack } = await openInn()
  comeBack()
  type()
  const finished = finishEditing({ __typename: 'Scenario', shortId: 'inn' })
  await wait(5000)
  await wait(5000)
  expect([await finished, toast()]).toEqual([true, undefined])
})

test('whoever publishes as the phone falls asleep hears of no loss either', async () => {
  const { answers, comeBack } = await openInn()
  const { UpdateScenario } = answers
  answers.UpdateScenario = lose
  type()
  const finished = finishEditing({ __typename: 'Scenario', shortId: 'inn' })
  comeBack()
  answers.UpdateScenario = UpdateScenario
  await wait(5000)
  await wait(5000)
  expect([await finished, toast()]).toEqual([true, undefined])
})

test('a choice is looked at once, also where its story could not be read after an absence', async () => {
  const { answers, sent } = await openInn()
  act(() => appTurns('background'))
  answers.GetScenario = ({ shortId }) => (shortId === 'inn' ? lose() : storyWith(before)({ shortId }))
  act(() => appTurns('active'))
  type('Choice')
  await wait(5000)
  type('Choice')
  await wait(5000)
  expect(sent('GetScenario').filter(({ shortId }) => shortId === 'door')).toHaveLength(1)
})

test('whoever has no line hears that the words wait here, and then that all is saved', async () => {
  const { answers, comeBack } = await openInn()
  comeBack()
  answers.GetScenario = lose
  type()
  await wait(5000)
  expect(toast()).toMatch(/only on this device/)
  expect(await finishEditing({ __typename: 'Scenario', shortId: 'inn' })).toBe(false)
  answers.GetScenario = storyWith(before)
  await wait(20_000)
  expect(toast()).toBe('Everything is saved')
})

test('a browser saves also behind another tab what was lost for minutes', async () => {
  const { sent, answers } = await openInn()
  const { UpdateScenario } = answers
  Object.assign(answers, { GetScenario: lose, UpdateScenario: lose })
  type()
  act(() => appTurns('background'))
  await wait(150_000)
  Object.assign(answers, { GetScenario: storyWith(before), UpdateScenario })
  await wait(20_000)
  expect(readUnsent(['scenario'])).toEqual([])
  expect(sent('UpdateScenario').at(-1)).toEqual({ input: { shortId: 'inn', memory: written } })
  act(() => appTurns('active'))
})
