import { fireEvent, screen } from '@testing-library/react-native'

import { press, wait } from '../../../foundation/testing/renderScreen'
import { newGame } from '../../engine/testing/newGame'
import { renderInGame } from '../testing/renderInGame'
import { StateEditor } from './StateEditor'
import { TaskEditor } from './TaskEditor'
import { countHalvornTokens, formatTaskOutput } from './taskText'

jest.mock('./code/CodeEditor', () => jest.requireActual('../testing/plainEditor'))

async function type(label: string, text: string) {
  fireEvent.changeText(screen.getByLabelText(label), text)
  await wait()
}
const pick = async (label: string, item: RegExp) => {
  await press(label)
  fireEvent.press(screen.getAllByText(item).at(-1)!)
  await wait()
}

describe('the state editor', () => {
  const onSubmit = jest.fn()
  beforeEach(() => onSubmit.mockClear())

  async function open() {
    const { game, toast } = await renderInGame(<Editor />)
    return { game, toast }
  }
  const Editor = () => <StateEditor gameState={newGame()} onSubmit={onSubmit} />
  const text = () => screen.getByLabelText('Edit state section').props.value

  test('collects sections, and hands them back at once', async () => {
    const { game } = await open()
    await press('Save Section')
    expect(screen.getByText('Invalid JSON format')).toBeTruthy()
    await press('Reset Section')
    expect(JSON.parse(text())).toEqual(game().players)

    await pick('Select state section', /^messages \(\d+\.\d%\)$/)
    await type('Edit state section', '["Rewritten."]')
    await press('Save Section')
    await pick('Select state section', /^players/)
    await pick('Select state section', /^messages/)
    expect(JSON.parse(text())).toEqual(['Rewritten.'])
    expect(screen.getByText('Pending changes: messages')).toBeTruthy()

    await press('Submit All Changes')
    expect(onSubmit).toHaveBeenCalledWith({ ...game(), messages: ['Rewritten.'] })
  })

  test('takes along what was typed, unless it cannot be read', async () => {
    const { game } = await open()
    await pick('Select state section', /^messages/)
    await type('Edit state section', '["Rewritten."]')
    await pick('Select state section', /^players/)
    expect(screen.getByText('Pending changes: messages')).toBeTruthy()

    await type('Edit state section', '{ "Mira": ')
    await pick('Select state section', /^messages/)
    await press('Submit All Changes')
    expect([text(), onSubmit.mock.calls]).toEqual(['{ "Mira": ', []])
    expect(screen.getByText('Invalid JSON format')).toBeTruthy()

    await press('Reset Section')
    await pick('Select state section', /^engineState/)
    const ticks = { ...game().engineState, ticks: 99 }
    await type('Edit state section', JSON.stringify(ticks))
    await press('Submit All Changes')
    expect(onSubmit).toHaveBeenCalledWith({ ...game(), messages: ['Rewritten.'], engineState: ticks })
  })

  test('shows all sections with what was changed in one of them', async () => {
    const { game } = await open()
    await pick('Select state section', /^messages/)
    await type('Edit state section', '["Rewritten."]')
    await pick('Select state section', /^All Sections/)
    const { embeddings: _hidden, ...shown } = game()
    expect(JSON.parse(text())).toEqual({ ...shown, messages: ['Rewritten.'] })

    await type('Edit state section', JSON.stringify({ ...JSON.parse(text()), summaries: [] }))
    await press('Submit All Changes')
    expect(onSubmit).toHaveBeenCalledWith({ ...game(), messages: ['Rewritten.'], summaries: [] })
  })

  test.each([
    ['gameConfig', '{}', 'Invalid game state JSON.'],
    ['messages', '[7]', /^messages\.0: /],
  ])('keeps a state that the game could not go on with: %s', async (section, value, reason) => {
    const { toast } = await open()
    await pick('Select state section', new RegExp(`^${section}`))
    await type('Edit state section', value)
    await press('Save Section')
    await press('Submit All Changes')
    expect(onSubmit).not.toHaveBeenCalled()
    expect(toast()?.title).toEqual(expect.stringMatching(reason))
  })
})

test('a recorded task is changed, asked again and compared', async () => {
  const game = newGame()
  const params = { task: 'generateStory', instructions: 'Tell it.', messages: [] }
  game.systemResults.tasks = {
    generateStory: { params, result: 'It rains.', startTime: 0, tick: 3, taskKey: 'generateStory' },
    generateLoot: { params, result: 'A spoon.', startTime: 0, tick: 2, taskKey: 'generateLoot' },
  }
  const { ai } = await renderInGame(<TaskEditor onClose={() => {}} />, {
    game,
    script: { generateStory: 'It pours.' },
  })
  expect(screen.getByText('Ran at Tick: 3')).toBeTruthy()
  await press('Add Message')
  await type('Message 1', 'Louder')
  await press('Re-run AI Task')
  expect(ai.requestsFor('generateStory')).toMatchObject([
    { instructions: 'Tell it.', messages: [{ role: 'user', content: 'Louder' }], devMode: true },
  ])
  const outputs = () => screen.getAllByLabelText('Document editor').map(({ props }) => props.value)
  expect(outputs()).toEqual(['It pours.', 'It rains.'])
  expect(screen.getByText('1 / 2')).toBeTruthy()

  await pick('Select task', /^generateLoot/)
  expect(outputs()).toEqual(['A spoon.'])
  await pick('Select task', /^generateStory/)
  expect(outputs()).toEqual(['It pours.', 'It rains.'])
})

test.each([
  ['', '', undefined],
  ['<npc-updates> {"a": 1}', '{"a": 1}', 'json'],
  ['<a>{"a": 1}</a>', '<a>{"a": 1}</a>', 'text'],
  ['[1]', '[1]', 'json'],
])('the output %j is shown as %j', (output, text, language) => {
  expect(formatTaskOutput(output)).toEqual({ text, language })
})

test('a token is counted as soon as it is begun', () => {
  const count = (input: string) => countHalvornTokens({ input, halvornTokenLength: 4 })
  expect(['', 'a', 'abcd', 'abcde'].map(count)).toEqual([0, 1, 1, 2])
})
