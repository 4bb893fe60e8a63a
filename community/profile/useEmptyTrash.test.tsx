import { act } from '@testing-library/react-native'

import { scenario } from '../../discovery/card/fakeStories'
import { searchCaches } from '../../discovery/search/searchCaches'
import { globalModalsState } from '../../foundation/modals/modalState'
import { renderHookOnScreen, wait } from '../../foundation/testing/renderScreen'
import { useEmptyTrash } from './useEmptyTrash'

test('the emptied trash is empty on the screen, too, when the answer that named its stories was lost', async () => {
  const { result, client, answer } = await renderHookOnScreen(useEmptyTrash, {
    answers: { EmptyTrash: () => ({ emptyTrash: { adventureIds: [], scenarioIds: [] } }) },
  })
  const [{ query }] = searchCaches
  const trash = { query, variables: { input: { deletedOnly: true } } }
  const others = { query, variables: { input: {} } }
  const [lost, kept] = [scenario({ id: 'lost', deletedAt: '2026-02-01T00:00:00Z' }), scenario({ id: 'kept' })]
  client.writeQuery({ ...trash, data: { searchNoCache: [lost] } })
  client.writeQuery({ ...others, data: { searchNoCache: [kept] } })

  void client.query({ ...trash, fetchPolicy: 'network-only' })
  act(() => result.current())
  await act(async () => globalModalsState.getState().dialogState?.onAccept?.())
  await wait()
  expect(client.readQuery(trash)).toEqual({ searchNoCache: [] })
  // The service had read it before.
  await answer('GetSearchDataNoCache', { searchNoCache: [lost] })
  expect(client.readQuery(trash)).toEqual({ searchNoCache: [] })
  expect(client.readQuery(others)).toEqual({ searchNoCache: [kept] })
})
