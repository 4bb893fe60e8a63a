import { fireEvent, screen } from '@testing-library/react-native'

import type { Answers } from '../../foundation/testing/scriptedService'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { EditScenarioScreen } from '../EditScenarioScreen'
import { useScenarioTab } from '../frame/selectedTab'

const choice = (id: string, parentScenarioId = 'root', title = `Choice ${id}`) => ({
  id,
  shortId: `option-${id}`,
  title,
  prompt: '',
  parentScenarioId,
  deletedAt: null,
})

beforeEach(() => {
  jest.useFakeTimers()
  useScenarioTab.setState({ tab: 'plot' })
})

/** Opens the editor of a scenario with these choices. Those that are added get the numbers from 10 on. */
async function openTree(choices: ReturnType<typeof choice>[], answers: Answers = {}) {
  const root = { id: 'root', shortId: 'root', title: 'Doors', isOwner: true, type: 'multipleChoice' }
  const options = [{ ...choice('0'), ...root, parentScenarioId: null }, ...choices]
  let next = 10
  const app = await renderScreen(<EditScenarioScreen />, {
    path: '/scenario/root/doors/edit',
    answers: {
      GetScenario: () => ({ scenario: { ...root, options } }),
      MainMenuViewCreateOptions({ title, shortId, count }) {
        const parent = options.find((option) => option.shortId === shortId)!.id
        const made = Array.from({ length: count ?? 1 }, () =>
          choice(String(next++), parent, title ?? undefined),
        )
        options.push(...made)
        return { createScenarioOptions: { scenarios: made } }
      },
      UpdateOptionTitle: ({ input }) => ({
        updateScenario: {
          scenario: Object.assign(
            options.find(({ shortId }) => shortId === input!.shortId)!,
            input,
          ),
        },
      }),
      MainMenuViewDeleteScenario: ({ shortId }) => ({
        deleteScenario: { scenario: options.find((option) => option.shortId === shortId) },
      }),
      ...answers,
    },
  })
  await wait(1000)
  return app
}

const nameOf = (title: string) => screen.getByLabelText(`Name of ${title}`)
const names = () => screen.getAllByLabelText(/^Name of /).map((field) => field.props.value as string)

test('a scenario without choices gets two to begin with', async () => {
  const { sent } = await openTree([])
  expect(sent('MainMenuViewCreateOptions')).toMatchObject([{ shortId: 'root', count: 2 }])
  expect(names()).toEqual(['Choice 10', 'Choice 11'])
})

test('a name is saved when its field is left, or with the editor', async () => {
  const { sent } = await openTree([choice('1'), choice('2')])
  fireEvent(nameOf('Choice 1'), 'focus')
  fireEvent.changeText(nameOf('Choice 1'), 'The red door')
  await wait(5000)
  expect(sent('UpdateOptionTitle')).toEqual([])
  fireEvent(nameOf('Choice 1'), 'blur')
  await wait()
  expect(sent('UpdateOptionTitle')).toEqual([{ input: { shortId: 'option-1', title: 'The red door' } }])

  fireEvent.changeText(nameOf('Choice 2'), 'The blue door')
  await press('Finish')
  expect(sent('UpdateOptionTitle').at(-1)).toEqual({ input: { shortId: 'option-2', title: 'The blue door' } })
})

test('a refused name is not sent again by leaving', async () => {
  const refuse = () => ({ updateScenario: { success: false, message: 'Too rude' } })
  const { sent } = await openTree([choice('1'), choice('2')], { UpdateOptionTitle: refuse })
  fireEvent.changeText(nameOf('Choice 1'), 'The damned door')
  fireEvent(nameOf('Choice 1'), 'blur')
  await wait()
  await press('Finish')
  await wait(5000)
  expect(sent('UpdateOptionTitle')).toHaveLength(1)
})

test('the text above the choices is saved at once, and then no more often than every two seconds', async () => {
  const { sent } = await openTree([choice('1'), choice('2')])
  const prompts = () => sent('UpdateOptionTitle').map(({ input }) => (input as { prompt: string }).prompt)
  const text = screen.getByLabelText('Description of the choices')
  fireEvent.changeText(text, 'W')
  await wait(100)
  for (const typed of ['Wh', 'Whi', 'Which?']) fireEvent.changeText(text, typed)
  await wait(1500)
  expect(prompts()).toEqual(['W'])
  await wait(500)
  expect(prompts()).toEqual(['W', 'Which?'])
})

test('choices that were lost on the way are looked for before more are made', async () => {
  let isReachable = false
  const app = await openTree([choice('1'), choice('2')])
  for (const name of ['MainMenuViewCreateOptions', 'GetScenario'] as const) {
    const answer = app.answers[name] as (variables: object) => object
    app.answers[name] = (variables: object) => {
      const given = answer(variables)
      if (isReachable) return given
      throw new TypeError('Failed to fetch')
    }
  }
  await press('Add Choice')
  expect(app.toast()?.title).toMatch(/^No answer came/)
  expect(names()).toHaveLength(2)

  isReachable = true
  await press('Add Choice')
  expect(names()).toEqual(['Choice 1', 'Choice 2', 'Choice 3'])
  expect(app.sent('MainMenuViewCreateOptions')).toHaveLength(1)
  await press('Add Choice')
  expect(names()).toHaveLength(4)
})

test('removing the last two choices of a choice leads back to the card before', async () => {
  const { sent } = await openTree([choice('1'), choice('2'), choice('3', '1'), choice('4', '1')])
  await press('Choices of Choice 1')
  await wait(1000)
  await press('Change Choice 3')
  await press('Remove All Choices for "Choice 1"')
  await wait(1000)
  expect(sent('MainMenuViewDeleteScenario')).toEqual([{ shortId: 'option-3' }, { shortId: 'option-4' }])
  expect(names()).toEqual(['Choice 1', 'Choice 2'])
  expect(screen.getByLabelText('Change Choice 1')).toBeTruthy()
})
