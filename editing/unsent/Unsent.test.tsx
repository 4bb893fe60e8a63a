import { act, screen } from '@testing-library/react-native'

import { unsavedOf } from '../../foundation/graphql/autosave'
import { clearOutbox, keepUnsent, readUnsent, signOf } from '../../foundation/graphql/outbox'
import { askInDialog } from '../../foundation/modals/askInDialog'
import { DialogModal } from '../../foundation/modals/DialogModal'
import { globalModalsState } from '../../foundation/modals/modalState'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { loadUnsentRecords, Unsent } from './Unsent'

beforeAll(loadUnsentRecords)
beforeEach(clearOutbox)

const before = 'It rains.'
const written = 'It rains, and the cellar floods.'

/** Mira wrote that into the Plot Essentials of her inn when the phone ended the app. By now the service has `held`. */
async function startAgain(held: string | null, isOwner = true) {
  keepUnsent({
    key: 'scenario inn',
    changes: [{ field: 'memory', value: written, known: [signOf(before)] }],
  })
  const app = await renderScreen(
    <>
      <Unsent />
      <DialogModal />
    </>,
    {
      answers: {
        GetScenario: () => ({ scenario: held === null ? null : { title: 'The Inn', memory: held, isOwner } }),
        UpdateScenario: ({ input }) => ({ updateScenario: { scenario: { ...input } } }),
      },
    },
  )
  await wait(1000)
  return { saved: () => app.sent('UpdateScenario').map(({ input }) => input) }
}

test('words that the service never got are saved at the next start', async () => {
  const { saved } = await startAgain(before)
  expect([saved(), readUnsent(['scenario'])]).toEqual([[{ shortId: 'inn', memory: written }], []])
})

test.each([
  ['Bring back', [{ shortId: 'inn', memory: written }]],
  ['Keep the newer', []],
])('where the text was changed elsewhere meanwhile, its writer chooses: %s', async (choice, sent) => {
  const { saved } = await startAgain('The sun shines.')
  expect([saved(), screen.queryByText(new RegExp(written))]).toEqual([[], expect.anything()])
  await press(choice)
  expect([saved(), readUnsent(['scenario'])]).toEqual([sent, []])
})

test('one question waits for another, and the newer text stands in the editor until it is answered', async () => {
  void askInDialog({ title: 'Delete the cellar?' })
  const { saved } = await startAgain('The sun shines.')
  expect(screen.getByText('Delete the cellar?')).toBeOnTheScreen()
  await press('Cancel')
  await wait(1000)
  expect(screen.getByText('Bring back these words?')).toBeOnTheScreen()
  act(() => globalModalsState.setState({ dialogState: null }))
  await wait(1000)
  expect([saved(), unsavedOf('scenario inn'), readUnsent(['scenario'])]).toEqual([
    [],
    {},
    [expect.anything()],
  ])
})

test.each([
  ['is gone', null, true],
  ['belongs to somebody else by now', before, false],
])('nothing is left of a story that %s', async (_, held, isOwner) => {
  const { saved } = await startAgain(held, isOwner)
  expect([saved(), readUnsent(['scenario'])]).toEqual([[], []])
})
