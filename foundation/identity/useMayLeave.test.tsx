import { act } from '@testing-library/react-native'

import { globalModalsState } from '../modals/modalState'
import { useAutosave } from '../saving/autosave'
import type { SaveOutcome } from '../saving/Saver'
import { renderHookOnScreen, wait } from '../testing/renderScreen'
import { useMayLeave } from './useMayLeave'

/** Somebody types, and wants to sign out before the pause after which it is saved. */
async function typeAndLeave() {
  jest.useFakeTimers()
  const answers: ((outcome: SaveOutcome['outcome']) => void)[] = []
  const save = () =>
    new Promise<SaveOutcome>((resolve) => answers.push((outcome) => resolve({ outcome, message: '' })))
  const { result } = await renderHookOnScreen(() => ({
    ...useAutosave<{ title: string }>('letter', { save, refusal: null }),
    mayLeave: useMayLeave(),
  }))
  act(() => result.current.change({ title: 'Dear' }, { after: 60_000 }))
  const decisions: boolean[] = []
  act(() => void result.current.mayLeave().then((decision) => decisions.push(decision)))
  await wait(0)
  return {
    ...result.current,
    decisions,
    answer: async (outcome: SaveOutcome['outcome']) => {
      answers.shift()?.(outcome)
      await wait()
    },
  }
}

const question = () => globalModalsState.getState().dialogState

test('who signs out leaves as soon as everything is saved', async () => {
  const { answer, decisions, mayLeave } = await typeAndLeave()
  await wait(3000)
  expect([decisions, await mayLeave()]).toEqual([[], false])
  await answer('accepted')
  expect([decisions, question()]).toEqual([[true], null])
})

test.each([
  ['is refused', 'refused', 0],
  ['has no answer after five seconds', undefined, 5000],
  ['gets lost', 'lost', 5000],
] as const)('who signs out is asked when what they typed %s', async (_, outcome, duration) => {
  const { answer, decisions, mayLeave } = await typeAndLeave()
  if (outcome) await answer(outcome)
  await wait(Math.max(0, duration - 200))
  if (duration) expect(question()).toBeNull()
  await wait(200)
  expect(question()?.description).toBe("Your latest changes aren't saved yet. Sign out all the same?")

  await act(async () => question()?.onCancel?.())
  expect(decisions).toEqual([false])
  act(() => void mayLeave().then((decision) => decisions.push(decision)))
  await wait(5100)
  await act(async () => question()?.onAccept?.())
  expect(decisions).toEqual([false, true])
})
