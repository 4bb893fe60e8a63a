import { ApolloClient, gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { ApolloProvider } from '@apollo/client/react'
import { act, renderHook } from '@testing-library/react-native'

import { useToastStore } from '../../kit/toasts/toastStore'
import { signInAnonymously, signOut } from '../identity/identityService'
import { createCache } from './cache'
import { graphqlError, installFakeNetwork } from './fakeNetwork'
import type { FakeAnswer } from './fakeNetwork'
import { createLink } from './link'
import { once } from './once'
import { useServiceChange } from './useServiceChange'

const story = { __typename: 'Scenario', id: '1', isSaved: false }

type Saving = {
  saveContent: { __typename: string; success: boolean; message: string | null; content: typeof story | null }
}

const SAVE: TypedDocumentNode<Saving, { input: object }> = gql`
  mutation SaveStory($input: ContentResponseInput!) {
    saveContent(input: $input) {
      success
      message
      content {
        id
        isSaved
      }
    }
  }
`

const STORY: TypedDocumentNode<typeof story> = gql`
  fragment SavedStory on Scenario {
    id
    isSaved
  }
`

const saving = (success: boolean, message: string): Saving => ({
  saveContent: {
    __typename: 'SaveContentResponse',
    success,
    message,
    content: success ? { ...story, isSaved: true } : null,
  },
})

/** A story to bookmark, and a service that answers when it is told to. */
function openStory() {
  const waiting: ((answer: FakeAnswer) => void)[] = []
  const network = installFakeNetwork({
    SaveStory: async (request) => {
      const answer = await new Promise<FakeAnswer>((resolve) => waiting.push(resolve))
      return answer(request)
    },
  })
  const client = new ApolloClient({
    cache: createCache(),
    link: createLink('quillmere.test', { renewToken: async () => '', onReconnected: () => {} }),
    devtools: { enabled: false },
  })
  const stored = { id: 'Scenario:1', fragment: STORY }
  client.writeFragment({ ...stored, data: story })

  const openMenu = (record?: string) =>
    renderHook(() => useServiceChange(SAVE, record), {
      wrapper: ({ children }) => <ApolloProvider client={client}>{children}</ApolloProvider>,
    })

  return {
    openMenu,
    /** Gives what came of it once the service has answered. */
    async press({ result }: ReturnType<typeof openMenu>, id = '1') {
      const outcomes: object[] = []
      await act(async () => {
        const [save] = result.current
        const input = { contentPublicId: id }
        const change = save(once({ input }), { expected: saving(true, ''), failure: 'Error saving' })
        void change.then((outcome) => outcomes.push(outcome))
        await jest.advanceTimersByTimeAsync(0)
      })
      return () => outcomes[0]
    },
    answer: (answer: FakeAnswer) =>
      act(async () => {
        waiting.shift()?.(answer)
        await jest.advanceTimersByTimeAsync(0)
      }),
    isSaved: () => client.cache.readFragment({ ...stored, optimistic: true })?.isSaved,
    sent: () => network.requestsOf('SaveStory').length,
  }
}

const toast = () => useToastStore.getState().current

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockReturnValue()
  useToastStore.setState({ current: undefined })
  installFakeNetwork()
  await signOut()
})

const lostConnection = () => {
  throw new TypeError('Network request failed')
}
const uncertain = { title: 'No answer came from Quillmere. This may have worked or not.' }

test.each<[string, FakeAnswer, boolean, object | undefined]>([
  ['accepted', () => saving(true, 'Saved'), true, undefined],
  [
    'refused',
    () => saving(false, 'Too many'),
    false,
    { title: 'Error saving: Too many', customData: { type: 'warning' } },
  ],
  [
    'failed',
    () => graphqlError('Out of ink'),
    false,
    { title: 'Error saving: Out of ink', customData: { type: 'error' } },
  ],
  [
    'failed',
    () => new Response('Out of order', { status: 500 }),
    false,
    { title: expect.stringMatching(/^Error saving: .*500/), customData: { type: 'error' } },
  ],
  ['lost', lostConnection, false, uncertain],
  ['lost', () => new Response('Down for repairs', { status: 503 }), false, uncertain],
  ['lost', () => new Response('<h1>Welcome to our Wi-Fi</h1>'), false, uncertain],
  ['lost', () => new Response('{"data":{"saveConte'), false, uncertain],
])('a change that is %s shows at once, and stays only if accepted', async (outcome, answer, stays, told) => {
  const { openMenu, press, answer: send, isSaved } = openStory()
  const menu = openMenu('1')
  const result = await press(menu)
  expect([isSaved(), menu.result.current[1]]).toEqual([true, true])
  await send(answer)
  expect(result()).toMatchObject({ outcome })
  expect([isSaved(), menu.result.current[1]]).toEqual([stays, false])
  if (told) expect(toast()).toMatchObject(told)
  else expect(toast()).toBeUndefined()
})

test('until the answer nothing more is sent for the same story, also from a menu opened anew', async () => {
  const { openMenu, press, answer, sent } = openStory()
  const menu = openMenu('1')
  await press(menu)
  menu.unmount()

  const again = openMenu('1')
  expect(again.result.current[1]).toBe(true)
  expect((await press(again, 'as seen by another'))()).toEqual({ outcome: 'underway', message: '' })
  const other = openMenu('2')
  expect(other.result.current[1]).toBe(false)
  await press(other)
  expect(sent()).toBe(2)

  await answer(() => saving(true, ''))
  await press(again)
  expect(sent()).toBe(3)
})

test('without a record, the same variables wait for each other', async () => {
  const { openMenu, press, sent } = openStory()
  const list = openMenu()
  await press(list, '1')
  await press(list, '1')
  await press(list, '2')
  expect(sent()).toBe(2)
  expect(list.result.current[1]).toBe(true)
})

test.each<[string, FakeAnswer]>([
  ['refused', () => saving(false, 'Too many')],
  ['lost', lostConnection],
])('nobody hears of a change that is %s after its person has left', async (_, answer) => {
  const { openMenu, press, answer: send } = openStory()
  await signInAnonymously()
  const menu = openMenu('1')
  const result = await press(menu)
  await signOut()
  await send(answer)
  expect([result(), toast(), menu.result.current[1]]).toEqual([undefined, undefined, false])
})
