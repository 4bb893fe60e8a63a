import { ApolloClient, ApolloLink, gql } from '@apollo/client'
import { ApolloProvider } from '@apollo/client/react'
import { act, renderHook } from '@testing-library/react-native'
import { File } from 'expo-file-system'
import { NEVER } from 'rxjs'

import { useToastStore } from '../../kit/toasts/toastStore'
import { tellFailedEnd } from '../platform/onFailedEnd'
import { appTurns } from '../testing/weather/appState'
import { endSavers, forgetUnsaved, putAwayUnsaved, useAutosave } from './autosave'
import { requestSave } from './requestSave'
import { useIsSaved, useUnsaved } from './unsaved'
import type { Pace, SaveOutcome } from './Saver'
import { createCache } from '../graphql/cache'
import { keepTimeLimit } from '../graphql/keepTimeLimit'
import { clearOutbox, readUnsent } from './outbox'
import { catchUp } from '../graphql/reconnection'

interface Letter {
  title?: string
  text?: string
}

const client = new ApolloClient({
  cache: createCache(),
  link: ApolloLink.empty(),
  devtools: { enabled: false },
})

const accepted: SaveOutcome = { outcome: 'accepted', message: '' }
const refused: SaveOutcome = { outcome: 'refused', message: 'Too rude' }
const failed: SaveOutcome = { outcome: 'failed', message: 'The service is ill' }
const lost: SaveOutcome = { outcome: 'lost', message: 'No connection to Quillmere' }

beforeEach(() => {
  jest.useFakeTimers()
  useToastStore.setState({ current: undefined })
  endSavers()
  clearOutbox()
})
afterEach(() => act(() => appTurns('active')))

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))
const toast = () => useToastStore.getState().current?.title

interface Desk {
  pace?: Pace
  held?: (() => Letter) | null
  isHeldOld?: () => boolean
}

/** A service that answers when it is told to. */
function writeLetters({ pace = { after: 1000 }, held = () => ({}), isHeldOld }: Desk = {}) {
  const sent: Letter[] = []
  const waiting: ((answer: SaveOutcome) => void)[] = []
  const save = (unsaved: Letter) => {
    sent.push(unsaved)
    return new Promise<SaveOutcome>((resolve) => waiting.push(resolve))
  }
  return {
    sent,
    open(key = 'letter 1') {
      const editor = renderHook(
        () => ({
          ...useAutosave<Letter>(key, { save, refusal: 'Not saved', held, isHeldOld }),
          unsaved: useUnsaved<Letter>(key),
          isSaved: useIsSaved((name) => name === key),
        }),
        {
          wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
        },
      )
      return {
        close: editor.unmount,
        type: (letter: Letter) => act(() => editor.result.current.change(letter, pace)),
        finish: () => editor.result.current.finish(),
        shown: () => {
          const { unsaved, isSaved, isSaving } = editor.result.current
          return { ...unsaved, isSaved, isSaving }
        },
      }
    },
    answer: (answer: SaveOutcome) =>
      act(async () => {
        waiting.shift()?.(answer)
        await jest.advanceTimersByTimeAsync(0)
      }),
  }
}

test('typing is saved once it pauses, and shows as unsaved until the service has it', async () => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'D' })
  await pass(999)
  editor.type({ title: 'Dear' })
  await pass(999)
  expect(sent).toEqual([])
  await pass(1)
  expect(sent).toEqual([{ title: 'Dear' }])
  expect(editor.shown()).toEqual({ title: 'Dear', isSaved: false, isSaving: true })
  await answer(accepted)
  expect(editor.shown()).toEqual({ isSaved: true, isSaving: false })
})

test('what is typed during a save survives its answer and goes out after it, with one save at a time', async () => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear', text: 'It rains' })
  await pass(1000)
  editor.type({ title: 'Dearest' })
  await pass(5000)
  expect(sent).toHaveLength(1)
  await answer(accepted)
  expect(editor.shown()).toEqual({ title: 'Dearest', isSaved: false, isSaving: false })
  await pass(1000)
  expect(sent[1]).toEqual({ title: 'Dearest' })
})

test('editors of the same record share what is unsaved, and closing them sends it once', async () => {
  const { open, sent, answer } = writeLetters()
  const first = open()
  first.type({ title: 'Dear' })
  const second = open()
  const list = renderHook(() => useUnsaved<Letter>('letter 1'))
  expect([second.shown().title, list.result.current]).toEqual(['Dear', { title: 'Dear' }])

  const finished: Promise<SaveOutcome>[] = []
  act(() => void finished.push(first.finish()))
  first.close()
  second.close()
  await answer(accepted)
  await pass(20_000)
  expect(sent).toEqual([{ title: 'Dear' }])
  expect(await finished[0]).toEqual(accepted)
})

test('what the service refuses stays, and waits for the next change or the closing', async () => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Damn' })
  await pass(1000)
  await answer(refused)
  expect(toast()).toBe('Not saved: Too rude')
  expect(editor.shown()).toEqual({ title: 'Damn', isSaved: false, isSaving: false })
  await pass(60_000)
  expect(sent).toHaveLength(1)

  editor.type({ text: 'It rains' })
  await pass(1000)
  expect(sent[1]).toEqual({ title: 'Damn', text: 'It rains' })
  await answer(refused)
  editor.close()
  expect(sent[2]).toEqual(sent[1])
})

test('what is lost goes out again until it arrives, also after the editor has closed; people hear of it once', async () => {
  const { open, sent, answer } = writeLetters()
  const [one, other] = [open('letter 1'), open('letter 2')]
  one.type({ title: 'One' })
  other.type({ title: 'Other' })
  await pass(1000)
  await answer(lost)
  expect(toast()).toMatch(/only on this device/)
  useToastStore.setState({ current: undefined })
  await answer(lost)
  one.close()
  expect(sent).toHaveLength(3)
  await answer(lost)
  await pass(10_000)
  expect(sent.slice(3)).toEqual([{ title: 'Other' }, { title: 'One' }])
  await answer(lost)
  await answer(lost)

  act(() => catchUp(client))
  expect(sent).toHaveLength(7)
  await answer(accepted)
  expect(toast()).toBeUndefined()
  await answer(accepted)
  expect(toast()).toBe('Everything is saved')
})

test('after a loss people hear that all is saved only once what they typed meanwhile has arrived, too', async () => {
  const { open, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear' })
  await pass(1000)
  await answer(lost)
  await pass(10_000)
  editor.type({ text: 'It rains' })
  await answer(accepted)
  expect(toast()).toMatch(/only on this device/)
  await pass(1000)
  await answer(accepted)
  expect(toast()).toBe('Everything is saved')
})

test('a save that was lost while the connection came back goes out again at once', async () => {
  const { open, sent, answer } = writeLetters()
  open().type({ title: 'Dear' })
  await pass(3000)
  act(() => catchUp(client))
  await answer(lost)
  await pass(0)
  expect(sent).toHaveLength(2)
})

test('some changes go out at once, and then no more often than asked', async () => {
  const { open, sent, answer } = writeLetters({ pace: { every: 2000 } })
  const editor = open()
  editor.type({ title: 'A' })
  await pass(0)
  await answer(accepted)
  editor.type({ title: 'AB' })
  await pass(1500)
  editor.type({ title: 'ABC' })
  expect(sent).toEqual([{ title: 'A' }])
  await pass(500)
  expect(sent[1]).toEqual({ title: 'ABC' })
})

test('in a browser, too, the first such change goes out at once', async () => {
  jest.setSystemTime(Date.UTC(2027, 0, 1, 16))
  const { setTimeout } = globalThis
  jest.spyOn(globalThis, 'setTimeout').mockImplementation((act, delay) => setTimeout(act, Number(delay) | 0))
  const { open, sent } = writeLetters({ pace: { every: 2000 } })
  open().type({ title: 'A' })
  await pass(0)
  expect(sent).toEqual([{ title: 'A' }])
})

test('a refused finish is sent once, though the editor closes right after it', async () => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Damn' })
  act(() => void editor.finish())
  editor.close()
  await answer(refused)
  await pass(60_000)
  expect(sent).toEqual([{ title: 'Damn' }])
})

test('a finish that ended in an error is made up for when the editor closes', async () => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear' })
  act(() => void editor.finish())
  await answer(failed)
  expect(sent).toHaveLength(1)
  editor.close()
  expect(sent).toEqual([{ title: 'Dear' }, { title: 'Dear' }])
})

test.each([
  ['refused', 1, refused],
  ['failed', 2, failed],
])('a save that is %s while its editor closes has gone out %i times', async (_, times, answered) => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear' })
  await pass(1000)
  editor.close()
  await answer(answered)
  await answer(answered)
  await pass(60_000)
  expect(sent).toHaveLength(times)
})

test('leaving the app sends what waits for its pause; signing out drops it', async () => {
  const { open, sent } = writeLetters()
  open('letter 1').type({ title: 'Dear' })
  act(() => appTurns('background'))
  expect(sent).toEqual([{ title: 'Dear' }])

  act(() => appTurns('active'))
  open('letter 2').type({ title: 'Secret' })
  act(forgetUnsaved)
  await pass(60_000)
  expect(sent).toHaveLength(1)
})

test.each([
  ['a look at another app', 50_000, 2],
  ['hours', 10_000_000, 1],
])(
  'what was lost goes out again by itself after %s, unless others may have written since',
  async (_, absence, times) => {
    const { open, sent, answer } = writeLetters()
    open().type({ title: 'Dear' })
    act(() => appTurns('background'))
    act(() => appTurns('active', absence))
    await answer(lost)
    await pass(10_000)
    expect(sent).toHaveLength(times)
  },
)

test('what is unsaved when the app is left stays on the device until the service has it', async () => {
  const { open, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear' })
  expect(readUnsent(['letter'])).toEqual([])
  act(() => appTurns('background'))
  editor.type({ text: 'It rains' })
  const left = () => readUnsent(['letter']).flatMap(({ changes }) => changes.map(({ field }) => field))
  expect(left()).toEqual(['text', 'title'])
  await answer(accepted)
  expect(left()).toEqual(['text'])
  await answer(accepted)
  expect(left()).toEqual([])
})

test('a copy that could not be put in its place is gone, too, once the service has the words', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  jest.spyOn(File.prototype, 'moveSync').mockImplementationOnce(() => {
    throw new Error('No room')
  })
  const { open, answer } = writeLetters()
  open().type({ title: 'Dear' })
  act(() => appTurns('background'))
  expect(readUnsent(['letter'])).toHaveLength(1)
  await answer(accepted)
  expect(readUnsent(['letter'])).toEqual([])
})

test.each([
  ['a text', 1, () => ({})],
  ['a long game, which takes a second each time,', 0, null],
])('once %s is lost on the way, %i letter lies on the device, too', async (_, letters, held) => {
  const { open, answer } = writeLetters({ held })
  open().type({ title: 'Dear' })
  await pass(1000)
  await answer(lost)
  expect(readUnsent(['letter'])).toHaveLength(letters)
})

test('what was typed since a loss takes the place of the lost words on the device', async () => {
  const { open, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear' })
  await pass(1000)
  await answer(lost)
  editor.type({ title: 'Dear Maud' })
  await pass(1000)
  editor.type({ title: 'Dear Maud, it rains' })
  await answer(accepted)
  expect(readUnsent(['letter'])).toMatchObject([{ changes: [{ value: 'Dear Maud, it rains' }] }])
})

test('what waits until somebody has looked what the service has by now lies on the device meanwhile', async () => {
  const { open, sent } = writeLetters({ isHeldOld: () => true })
  open().type({ title: 'Dear' })
  await pass(1000)
  expect([sent, readUnsent(['letter'])]).toEqual([[], [expect.anything()]])
})

test('what is refused while the app is away is told at the next start, since nobody has seen it', async () => {
  const { open, answer } = writeLetters()
  open().type({ title: 'Damn' })
  act(() => appTurns('background'))
  await answer(refused)
  expect(readUnsent(['letter'])).toEqual([expect.objectContaining({ isRefused: false })])
})

test.each([
  ['a page has failed, and the app closes', putAwayUnsaved, 1],
  ['a failure ends it', tellFailedEnd, 1],
  ['its writer signs out', forgetUnsaved, 0],
])('when %s, what is unsaved leaves %i letter on the device', (_, end, letters) => {
  writeLetters().open().type({ title: 'Dear' })
  act(end)
  expect(readUnsent(['letter'])).toHaveLength(letters)
})

test('what was typed during a save goes out when that is answered, if no timer runs because the app was left', async () => {
  const { open, sent, answer } = writeLetters()
  const editor = open()
  editor.type({ title: 'Dear' })
  await pass(1000)
  editor.type({ title: 'Dearest' })
  act(() => appTurns('background'))
  await answer(accepted)
  expect(sent).toEqual([{ title: 'Dear' }, { title: 'Dearest' }])
})

test.each([
  ['a short text', 100, 15_000],
  ['a long one', 200_000, 100_000],
])('%s has the time that a bad line takes for it', async (_, length, patience) => {
  const SEND = gql`
    mutation SendLetter($text: String) {
      sendLetter(text: $text)
    }
  `
  const link = keepTimeLimit.concat(new ApolloLink(() => NEVER))
  const slow = new ApolloClient({ cache: createCache(), link, devtools: { enabled: false } })
  const outcome = jest.fn()
  void requestSave(slow, SEND, { text: 'a'.repeat(length) }).then((result) => outcome(result.outcome))
  await pass(patience - 1000)
  expect(outcome).not.toHaveBeenCalled()
  await pass(2000)
  expect(outcome).toHaveBeenCalledWith('lost')
})
