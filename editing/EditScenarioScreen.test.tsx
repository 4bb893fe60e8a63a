import { fireEvent, screen } from '@testing-library/react-native'

import { DialogModal } from '../foundation/modals/DialogModal'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { EditContentScreen } from './EditContentScreen'
import { useScenarioTab } from './frame/selectedTab'

const inn = {
  __typename: 'Scenario',
  id: '1',
  contentType: 'scenario',
  shortId: 'inn',
  title: 'The Inn',
  prompt: 'It rains.',
  type: 'simple',
  isOwner: true,
  details: { storySummary: 'So far, so good.' },
}

async function openEditor(facts: object = {}, { query = '', width = 390 } = {}) {
  const scenario = { ...inn, ...facts }
  const editor = (
    <>
      <EditContentScreen />
      <DialogModal />
    </>
  )
  return renderScreen(editor, {
    path: `/scenario/inn/the-inn/edit${query}`,
    width,
    answers: {
      GetScenario: () => ({ scenario }),
      UpdateScenario: ({ input }) => {
        Object.assign(scenario, input)
        return { updateScenario: { scenario } }
      },
      UseDeleteScenario: () => ({ deleteScenario: { scenario } }),
    },
  })
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)

beforeEach(() => useScenarioTab.setState({ tab: 'details' }))

test('what is typed is saved once it pauses, and nothing else', async () => {
  const { sent, events } = await openEditor({}, { width: 1024 })
  expect(screen.getByText('Saved')).toBeTruthy()
  type('Scenario title', 'The I')
  await wait(900)
  type('Scenario title', 'The Inn at Night')
  await wait(900)
  expect(sent('UpdateScenario')).toEqual([])
  expect(screen.queryByText('Saved')).toBeNull()

  await wait(200)
  expect(sent('UpdateScenario')).toEqual([{ input: { shortId: 'inn', title: 'The Inn at Night' } }])
  expect(screen.getByText('Saved')).toBeTruthy()
  expect(screen.getByLabelText('Scenario title')).toHaveDisplayValue('The Inn at Night')
  expect(events()).toEqual(['scenario_saved'])
})

test('"Saved" waits for story cards, too', async () => {
  const storyCards = [{ id: '7', type: 'character', title: 'Maud', value: 'Keeps the inn' }]
  const { answer } = await openEditor({ storyCards }, { width: 1024 })
  await press('Story Cards')
  await press('Maud')
  type('Value', 'Owns the inn')
  await wait(600)
  expect(screen.queryByText('Saved')).toBeNull()
  await answer('UseAutoSaveStoryCard', { updateStoryCard: { storyCard: storyCards[0] } })
  expect(screen.getByText('Saved', { includeHiddenElements: true })).toBeTruthy()
})

test('Finish leaves at once and sends what waits, once', async () => {
  const { sent, path } = await openEditor()
  type('Scenario title', 'The Inn at Night')
  await press('Finish')
  expect(path()).toBe('/')
  await wait(5000)
  expect(sent('UpdateScenario')).toHaveLength(1)
})

test('Finish leads to a new scenario by the title that it has just been given', async () => {
  const { answers, path } = await openEditor({}, { query: '?new=true' })
  answers.UpdateScenario = () => new Promise(() => {})
  type('Scenario title', 'The Inn at Night')
  await press('Finish')
  expect(path()).toBe('/scenario/inn/the-inn-at-night')
})

test('a new scenario that is cancelled goes to the trash, and with it what was typed', async () => {
  const { sent } = await openEditor({}, { query: '?new=true' })
  type('Scenario title', 'Not like this')
  await press('Cancel')
  expect(screen.getByText('Trash?')).toBeVisible()
  await press('Delete')
  await wait(5000)
  expect([sent('UpdateScenario'), sent('UseDeleteScenario')]).toEqual([[], [{ shortId: 'inn' }]])
})

test('a scenario with choices opens with them where the last one was left at its story cards', async () => {
  useScenarioTab.setState({ tab: 'elements' })
  const options = ['inn', 'left', 'right'].map((shortId, id) => ({ id: String(id + 1), shortId }))
  await openEditor({ type: 'multipleChoice', options })
  expect(screen.getByText('Add Choice')).toBeTruthy()
  expect(screen.queryByText('Filters')).toBeNull()
})

test.each([
  ["somebody else's scenario", { isOwner: false }, '/'],
  [
    'an option of another scenario',
    { parentScenario: { id: '2', shortId: 'root' } },
    '/scenario/inn/the-inn/edit/child',
  ],
])('%s is not edited here', async (_, facts, place) => {
  const { path } = await openEditor(facts)
  expect(path()).toBe(place)
})

test('a scenario that does not load says so, and can be asked for again', async () => {
  let isReachable = false
  await renderScreen(<EditContentScreen />, {
    path: '/scenario/inn/the-inn/edit',
    answers: {
      GetScenario: () => {
        if (!isReachable) throw new Error('No connection')
        return { scenario: inn }
      },
    },
  })
  expect(screen.getByText('This scenario didn’t load')).toBeVisible()
  isReachable = true
  await press('Try again')
  expect(screen.getByLabelText('Scenario title')).toHaveDisplayValue('The Inn')
})
