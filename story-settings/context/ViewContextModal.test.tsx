import { fireEvent, screen } from '@testing-library/react-native'
import { GraphQLError } from 'graphql'
import { useState } from 'react'

import { offered, version } from '../../ai-models/testVersions'
import { deviceStore } from '../../foundation/store/deviceStore'
import { press, wait } from '../../foundation/testing/renderScreen'
import { DialogModal } from '../../foundation/modals/DialogModal'
import { gameplayState } from '../../play-host/gameplay/gameplayState'
import { GameplayStateProvider } from '../../play-host/gameplay/GameplayStateProvider'
import { renderPlayedStory } from '../../play-host/gameplay/renderPlayedStory'
import type { ContextMemory, ContextRecord, ContextSection } from '../../play-host/gameplay/contextRecord'
import { ViewContextModal } from './ViewContextModal'

const section = (type: string, usedTokenCount: number, totalTokenCount = usedTokenCount): ContextSection => ({
  type,
  text: `The ${type}.`,
  usedTokenCount,
  totalTokenCount,
})

const memory = (id: string, text: string, facts: ContextMemory = {}): ContextMemory => ({
  actionIds: [id, `${id}b`],
  text,
  included: true,
  ...facts,
})

const memories = [
  memory('1', 'You lost the key.', { relevance: 0.5 }),
  memory('2', 'It rained\nall week.', { relevance: 0.9, included: false }),
  memory('3', 'Old news.', { relevance: 0.9, spaceBefore: 7 }),
]

async function openViewer(record: ContextRecord, answers = {}) {
  gameplayState.setState({ viewContextTokens: { memories, ...record } })
  function Viewer() {
    const [isOpen, setOpen] = useState(true)
    return (
      <GameplayStateProvider>
        <ViewContextModal open={isOpen} setOpen={setOpen} />
        <DialogModal />
      </GameplayStateProvider>
    )
  }
  return renderPlayedStory(<Viewer />, {
    answers: {
      GetAiVersions: () => offered(version('barnaby')),
      recentMemories: () => ({
        recentMemories: [{ actionIds: ['3'], text: 'The bell rang five times.' }, null],
      }),
      ...answers,
    },
  })
}

const story = section('backHistory', 300, 900)

async function openMemories(answers = {}) {
  const app = await openViewer({ contextSections: [story], numMemoriesStored: 33 }, answers)
  await press('Details')
  await press('Adventure & Memories')
  await press('Explore Memories')
  return app
}

const editor = () => screen.getByLabelText('Edit memory input')

async function saveMemory(text: string) {
  await press('Edit Memory')
  fireEvent.changeText(editor(), text)
  await press('Save Memory')
}

test('the bar tells what took up the context, and the details what was left out of it', async () => {
  const { events } = await openViewer({
    contextSections: [
      story,
      section('plotEssentials', 200, 400),
      { ...section('storyCard', 100), title: 'Odile', key: 'hat' },
      { ...section('storyCard', 0, 50), title: '', key: 'ferryman' },
    ],
    versionInfo: { maxContextTokens: 2000, engineTitle: 'Old Barnaby-2' },
    percentageUsed: 75,
  })
  expect(screen.getByText(' 600 / 2000 tokens')).toBeOnTheScreen()
  expect(screen.getByText(/response\. Old Barnaby was set to use 2000 tokens of context\./)).toBeOnTheScreen()
  expect(screen.queryByText('Instructions')).toBeNull()

  await press('Details')
  await press('Details')
  await press('Details')
  expect(events().filter((name) => name === 'view_context_details_toggled')).toHaveLength(2)

  expect(screen.getByText(/severely degraded/)).toBeOnTheScreen()
  expect(screen.getByText('200 unused')).toBeOnTheScreen()
  expect(screen.queryByText('Odile')).toBeNull()
  fireEvent.press(screen.getAllByText('Story Cards').at(-1)!)
  await wait()
  expect(screen.getByText(/1 of the 2 triggered Story Cards \(50%\)/)).toBeOnTheScreen()
  expect(screen.getByText('Odile')).toBeOnTheScreen()
  expect(screen.getByText('Ferryman')).toBeOnTheScreen()
})

test.each([
  ['whole', 100, 'This action was able to fit all of hat.'],
  ['in part', 60, 'This action was able to fit the first 60 tokens of hat (60%)'],
])('a story card that fitted %s says so', async (_, used, message) => {
  await openViewer({ contextSections: [{ ...section('storyCard', used, 100), title: 'Odile', key: 'hat' }] })
  await press('Details')
  fireEvent.press(screen.getAllByText('Story Cards').at(-1)!)
  await wait()
  await press('Odile')
  expect(screen.getByText(message)).toBeOnTheScreen()
})

test.each([true, false])('until somebody chooses, the model decides on the memory: %s', async (isOn) => {
  const barnaby = version('barnaby', { isDefaultFree: true, longTermMemory: isOn })
  await openMemories({ GetAiVersions: () => offered(barnaby) })
  const warnings = screen.queryAllByText(/Memory Bank is disabled/, { includeHiddenElements: true })
  expect(warnings).toHaveLength(isOn ? 0 : 1)
})

test('what the play page stores as null counts as missing', async () => {
  await deviceStore.setItem('lastAction', {
    contextSections: [
      { ...section('storyCard', 0), title: null, key: 'ferryman', totalTokenCount: null },
      null,
    ],
    versionInfo: null,
    logId: null,
    memories: null,
    numMemoriesStored: null,
    memoryLimit: null,
  })
  await openViewer({})
  await press('Details')
  await press('Story Cards')
  expect(screen.getByText('Ferryman')).toBeOnTheScreen()
})

test('the memories are listed as the service has them, by time or by relevance', async () => {
  const { sent } = await openMemories()
  const texts = () => screen.getAllByText(/key|rained|bell|Old news/).map(({ props }) => props.children)
  expect(texts()).toEqual(['The bell rang five times.', 'It rainedall week.', 'You lost the key.'])
  expect(sent('recentMemories')).toEqual([{ shortId: 'short1' }])

  await press('Relevance')
  expect(texts()).toEqual(['The bell rang five times.', 'You lost the key.', 'It rainedall week.'])
  await press('Show unused memories')
  expect(texts()).toEqual(['The bell rang five times.', 'You lost the key.'])
  expect(screen.queryByText('did not fit in context')).toBeNull()
})

test('what is forgotten leaves its gap where older memories are', async () => {
  await openMemories()
  const drawn = JSON.stringify(screen.toJSON())
  const places = ['The bell rang', '"height":112', 'It rained'].map((part) => drawn.indexOf(part))
  expect(places).toEqual(places.toSorted((one, other) => one - other))
  expect(places).not.toContain(-1)
})

test('without an answer the memories say why, and leave', async () => {
  await openMemories({
    recentMemories() {
      throw new GraphQLError('The archive is closed')
    },
  })
  expect(screen.getByText('The archive is closed')).toBeOnTheScreen()
  await wait(2000)
  expect(screen.queryByText('The archive is closed')).toBeNull()
})

test('a memory that was not saved stays in the editor, and Cancel goes back to the last saved text', async () => {
  const { answer, sent, toast } = await openMemories({ EditMemory: undefined })
  await press('4 Tokens')

  await saveMemory('You found the key.')
  await answer('EditMemory', { editMemory: { success: true, message: '' } })
  expect(toast()?.title).toBe('Memory saved')
  expect(sent('EditMemory')).toEqual([
    { input: { adventureId: 'short1', actionId: '1', text: 'You found the key.' } },
  ])
  expect(await deviceStore.getItem('lastAction')).toMatchObject({
    memories: [{ text: 'You found the key.' }, {}, {}],
  })

  await saveMemory('You ate the key.')
  await answer('EditMemory', { editMemory: { success: false, message: 'No' } })
  expect(toast()?.title).toBe('Error saving memory')
  expect(editor().props.defaultValue).toBe('You ate the key.')
  await press('Cancel')
  expect(screen.getAllByText('You found the key.').length).toBeGreaterThan(0)
  expect(screen.queryByText('You ate the key.')).toBeNull()
})

test.each([
  ['before', false],
  ['after', true],
])('what was refused %s its memory is opened again waits there in the editor', async (_, isOpenAgain) => {
  const { answer, toast } = await openMemories({ EditMemory: undefined })
  const refuse = () => answer('EditMemory', { editMemory: { success: false, message: 'No' } })
  await press('4 Tokens')
  await saveMemory('You ate the key.')
  fireEvent.press(screen.getAllByLabelText('Close modal').at(-1)!)
  await wait(1000)
  if (!isOpenAgain) await refuse()
  await press('4 Tokens')
  if (isOpenAgain) await refuse()
  expect(toast()?.title).toBe('Error saving memory')
  expect(editor().props.defaultValue).toBe('You ate the key.')

  await press('Cancel')
  expect(screen.queryByText('You ate the key.')).toBeNull()
})

test('an edited memory reads as it was saved, also while the service is asked again', async () => {
  const recentMemories = jest
    .fn(() => new Promise<never>(() => {}))
    .mockResolvedValueOnce({ recentMemories: [{ actionIds: ['1'], text: 'You lost the key.' }] } as never)
  await openMemories({ recentMemories, EditMemory: () => ({ editMemory: { success: true, message: '' } }) })
  await press('4 Tokens')
  await saveMemory('You found the key.')
  fireEvent.press(screen.getAllByLabelText('Close modal').at(-1)!)
  await wait(1000)
  expect(recentMemories).toHaveBeenCalledTimes(2)
  expect(screen.getByText('You found the key.')).toBeOnTheScreen()
})

test('a memory that is opened while another one leaves shows its own text', async () => {
  await openMemories()
  await press('4 Tokens')
  fireEvent.press(screen.getAllByLabelText('Close modal').at(-1)!)
  await press('5 Tokens')
  await press('Edit Memory')
  expect(editor().props.defaultValue).toMatch('It rained')
})

test('a deleted memory is gone from the list, the device and the count', async () => {
  await openMemories({ DeleteMemory: () => ({ deleteMemory: { success: true, message: '' } }) })
  await press('4 Tokens')
  await press('Delete Memory')
  await press('Confirm')
  expect(screen.queryByText('You lost the key.')).toBeNull()
  const left = { memories: [{ actionIds: ['2', '2b'] }, { actionIds: ['3', '3b'] }], numMemoriesStored: 32 }
  expect(gameplayState.getState().viewContextTokens).toMatchObject(left)
  expect(await deviceStore.getItem('lastAction')).toMatchObject(left)
})

test('a memory whose deletion got lost on the way back is gone once the service has been asked', async () => {
  const told = [
    { actionIds: ['1'], text: 'You lost the key.' },
    { actionIds: ['3'], text: 'Old news.' },
  ]
  const recentMemories = jest
    .fn(() => ({ recentMemories: told.slice(1) }))
    .mockReturnValueOnce({ recentMemories: told })
  const { answer } = await openMemories({ recentMemories })
  await press('4 Tokens')
  await press('Delete Memory')
  await press('Confirm')
  await answer('DeleteMemory', new Error('No connection'))
  fireEvent.press(screen.getAllByLabelText('Close modal').at(-1)!)
  await wait(1000)
  expect(screen.queryByText('You lost the key.')).toBeNull()
  expect(gameplayState.getState().viewContextTokens).toMatchObject({
    memories: [{ actionIds: ['2', '2b'] }, { actionIds: ['3', '3b'] }],
    numMemoriesStored: 32,
  })
})
