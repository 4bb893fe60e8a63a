/*
 * Runs both report popups against a scripted service and looks at what reaches it: the reports,
 * the telemetry events and the toasts that follow. Tests open a popup by setting the shared modal
 * state, then press and write as a person would. One test calls the draft hook directly, because
 * it needs control over when the popup closes.
 */
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'

import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { globalModalsState, type ModalState } from '../../foundation/modals/modalState'
import { press, renderScreen } from '../../foundation/testing/renderScreen'
import type { Answer } from '../../foundation/testing/scriptedService'
import { useToastStore } from '../../kit/toasts/toastStore'
import { ReportPopup } from './ReportPopup'
import { SelfReportPopup } from './SelfReportPopup'
import { useReportDraft } from './useReportDraft'

/**
 * Both popups are rendered together, closed until a test sets their state. Only the answer to a
 * content report can be scripted here.
 */
async function start(ReportContentHookReportContent: Answer = () => ({ reportContent: {} })) {
  const { sent } = await renderScreen(
    <>
      <ReportPopup />
      <SelfReportPopup />
    </>,
    { width: 1280, answers: { ReportContentHookReportContent } },
  )
  // Both functions look up the requests when they are called, so call them after the presses.
  // Content reports are listed before self-reports, whatever order they were sent in.
  return {
    sentReports: () =>
      [...sent('ReportContentHookReportContent'), ...sent('SelfReportContentHookSelfReportContent')].map(
        ({ input }) => input,
      ),
    sentEvents: () =>
      sent('EventHookSendEventNative').map(({ input }) => {
        const { eventName, eventVariation } = input as Record<string, string>
        return [eventName, eventVariation]
      }),
  }
}

const open = (state: Partial<ModalState>) => act(async () => globalModalsState.setState(state))
/**
 * Works only in the second step, where the field exists.
 */
const write = (text: string) => fireEvent.changeText(screen.getByLabelText('Provide more details'), text)

const story: ModalState['reportModalState'] = {
  contentPublicId: 'story',
  contentType: 'scenario',
  contentRating: 'Teen',
}
const comment: ModalState['reportModalState'] = { contentPublicId: 'comment', contentType: 'comment' }

// The reason about ratings needs a rating other than "Unrated"; the comment has none at all.
test.each([
  ['a rated scenario', story, true],
  ['an unrated scenario', { ...story, contentRating: 'Unrated' }, false],
  ['a comment', comment, false],
])('the rating of %s', async (_, reportModalState, canBeWrong) => {
  await start()
  await open({ reportModalState })
  expect(screen.queryByText('This content is rated incorrectly') !== null).toBe(canBeWrong)
})

// The guidelines reason is ticked and then unticked, so only "spam" may be left.
test('a report takes its reasons and notes along, once, and leaves the next one blank', async () => {
  const { sentReports, sentEvents } = await start()
  await open({ reportModalState: story })
  await press('Text violates community guidelines')
  await press('This is spam')
  await press('Text violates community guidelines')
  await press('NEXT')
  write('Mostly about cheese.')
  await press('Submit')
  expect(globalModalsState.getState().reportModalState).toBeNull()
  expect(sentReports()).toEqual([
    { contentType: 'scenario', contentPublicId: 'story', labels: ['spam'], notes: 'Mostly about cheese.' },
  ])
  expect(sentEvents()).toEqual([['content_reported', 'scenario']])
  expect(useToastStore.getState().current).toBeUndefined()

  // The first report was accepted, so opening the same item again replaces its draft with a blank
  // one.
  await open({ reportModalState: story })
  await press('NEXT')
  await press('Submit')
  expect(sentReports()[1]).toMatchObject({ labels: [], notes: '' })
})

// Closing without submitting keeps the draft under the id "story", while the comment's id has no
// draft yet.
test('what was begun about one thing waits for it, and never goes along with another', async () => {
  const { sentReports } = await start()
  await open({ reportModalState: story })
  await press('This is spam')
  await press('NEXT')
  write('Mostly about cheese.')
  await open({ reportModalState: null })

  await open({ reportModalState: comment })
  await press('NEXT')
  await press('Submit')
  expect(sentReports()).toEqual([
    { contentType: 'comment', contentPublicId: 'comment', labels: [], notes: '' },
  ])

  // The notes are there without pressing NEXT, since the open step is kept in the draft too.
  await open({ reportModalState: story })
  expect(screen.getByLabelText('Provide more details').props.value).toBe('Mostly about cheese.')
})

test('a closing popup shows what was just sent, but not what was sent before', async () => {
  const { result, rerender } = renderHook((isOpen: boolean) => useReportDraft('story', isOpen), {
    initialProps: true,
  })
  // This needs an act of its own: send works on the draft of the latest render, so the notes must
  // be in it first.
  act(() => result.current.edit({ notes: 'Mostly about cheese.' }))
  // The popup closes while the report is underway. The async act then lets the answer arrive,
  // which marks the unchanged draft as accepted.
  await act(async () => {
    void result.current.send(async () => true)
    rerender(false)
  })
  expect(result.current.draft.notes).toBe('Mostly about cheese.')
  // Opening is what drops an accepted draft, so after closing again there is nothing left to show.
  rerender(true)
  rerender(false)
  expect(result.current.draft.notes).toBe('')
})

// A thrown error and an answer with success false take different ways through useSendReport: the
// first gives an error toast, the second a warning with the service's message. Both return false,
// so the draft stays.
test.each<[string, Answer, object]>([
  [
    'is lost',
    () => {
      throw new Error('The connection was lost')
    },
    { title: NO_ANSWER, customData: { type: 'error' } },
  ],
  [
    'is refused',
    () => ({ reportContent: { success: false, message: 'There is nothing to report' } }),
    { title: 'Failed to send report: There is nothing to report', customData: { type: 'warning' } },
  ],
])('a report that %s is told at once, and keeps its notes for another try', async (_, answer, toast) => {
  await start(answer)
  await open({ reportModalState: story })
  await press('NEXT')
  write('Mostly about cheese.')
  await press('Submit')
  expect(useToastStore.getState().current).toMatchObject(toast)

  await open({ reportModalState: comment })
  expect(screen.queryByRole('alert')).toBeNull()
  // The failed draft is still at its second step, so the field shows at once.
  await open({ reportModalState: story })
  expect(screen.getByLabelText('Provide more details').props.value).toBe('Mostly about cheese.')
})

test('a player disputes that their adventure may not go on', async () => {
  const { sentReports, sentEvents } = await start()
  const errorContext = { actionId: '12', reasons: ['goat'] }
  await open({ selfReportModalState: { adventureShortId: 'short', errorContext } })
  await press('Report')
  write('It was only a goat.')
  await press('Submit')
  // toEqual compares the whole input, so this also checks that no labels go along.
  expect(sentReports()).toEqual([{ adventureShortId: 'short', notes: 'It was only a goat.', errorContext }])
  expect(sentEvents()).toEqual([['content_self_reported', 'adventure']])
})

// With an empty id, submit returns before the mutation hook is called, and since that hook also
// sends the event, both lists stay empty.
test('a report about nothing closes and sends nothing', async () => {
  const { sentReports, sentEvents } = await start()
  await open({ selfReportModalState: { adventureShortId: '' } })
  await press('Report')
  await press('Submit')
  expect(globalModalsState.getState().selfReportModalState).toBeNull()
  expect([...sentReports(), ...sentEvents()]).toEqual([])
})
