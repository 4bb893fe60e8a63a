import { screen } from '@testing-library/react-native'

import type { Answers } from '../../foundation/testing/scriptedService'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { EditChildScenarioScreen } from '../EditChildScenarioScreen'
import { EditScenarioScreen } from '../EditScenarioScreen'
import { useScenarioTab } from '../frame/selectedTab'

beforeEach(() => {
  jest.useFakeTimers()
  useScenarioTab.setState({ tab: 'plot' })
})

async function openSetup(facts: object = {}, answers: Answers = {}) {
  const isOption = 'parentScenario' in facts
  const scenario = { id: '1', shortId: 'inn', title: 'The Inn', type: 'simple', isOwner: true, ...facts }
  const app = await renderScreen(isOption ? <EditChildScenarioScreen /> : <EditScenarioScreen />, {
    path: `/scenario/inn/the-inn/edit${isOption ? '/child' : ''}`,
    answers: {
      GetScenario: () => ({ scenario }),
      UpdateScenario: ({ input }) => ({ updateScenario: { scenario: Object.assign(scenario, input) } }),
      ...answers,
    },
  })
  return { ...app, saved: () => app.sent('UpdateScenario').map(({ input }) => input) }
}

/** What the back of the card offers. */
const types = () => ['Simple Story', 'Multiple Choice', 'Character Creator'].filter(offers)
const offers = (label: string) => screen.queryByLabelText(label, { includeHiddenElements: true }) !== null

test('another opening keeps the text', async () => {
  const { saved } = await openSetup({ prompt: 'It rains.' })
  await press('Configure scenario type')
  expect(types()).toHaveLength(3)
  await press('Character Creator')
  expect(screen.getByLabelText('World')).toHaveDisplayValue('It rains.')
  await wait(1000)
  expect(saved()).toEqual([{ shortId: 'inn', type: 'characterCreator' }])
})

test('an option gets its choices in its tree, not here', async () => {
  await openSetup({ parentScenario: { id: '2', shortId: 'root' } })
  expect(types()).toEqual(['Simple Story', 'Character Creator'])
})

test('instructions of a scenario are for its adventures', async () => {
  const { saved } = await openSetup({ details: { instructions: { type: 'scenario', custom: 'Mine.' } } })
  expect(screen.getByText('AI Instructions')).toBeTruthy()
  await press('insert Default')
  await wait(1000)
  expect(saved()).toMatchObject([
    {
      details: {
        instructions: { type: 'scenario', custom: 'Mine.', scenario: expect.stringContaining('game master') },
      },
    },
  ])
})

test('a card that could not be made leaves the creator as it was', async () => {
  const { toast } = await openSetup(
    { type: 'characterCreator' },
    { UseCreateStoryCard: () => ({ createStoryCard: { success: false, message: 'Too many cards' } }) },
  )
  await press('Add class')
  await press('Create new class')
  await wait(1000)
  expect(toast()?.title).toBe('Error creating story card: Too many cards')
  expect(screen.getByLabelText('Add class')).toHaveProp('aria-busy', false)
})
