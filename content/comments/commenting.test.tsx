import { act, fireEvent, screen } from '@testing-library/react-native'

import { newUser } from '../../foundation/graphql/fakeNetwork'
import { scriptedClient } from '../../foundation/graphql/scriptedClient'
import { UserContext } from '../../foundation/user/useUser'
import { useToastStore } from '../../kit/toasts/toastStore'
import { renderWithKit, resizeWindow } from '../../kit/testing/renderWithKit'
import { CommentComp } from './CommentComp'
import { CommentInput } from './CommentInput'
import { comment } from './testComment'
import type { Comment } from './useComments'

jest.mock('../../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: { isAnonymous: false, emailVerified: true } }),
}))
jest.mock('expo-router', () => ({ useRouter: () => ({}) }))

const user = { ...newUser({ sub: 'mira' }), username: 'mira' }
const byMira = { __typename: 'User' as const, id: user.id, isCurrentUser: true, profile: null }

const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.getByText(name, { exact: false }), { stopPropagation() {} })
    await jest.advanceTimersByTimeAsync(1000)
  })
const pressIcon = (name: string) => act(async () => fireEvent.press(screen.getByLabelText(name)))

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockReturnValue()
  resizeWindow(390)
})

describe('a comment being written', () => {
  type Answer = { success: boolean; message: string; content: null }
  const field = () => screen.getByLabelText('Comment input field')
  const write = (text: string) => act(async () => fireEvent.changeText(field(), text))

  function openComposer() {
    let settle: (answer: Answer | Error) => void
    const script = scriptedClient({
      CommentInputCreateComment: () =>
        new Promise((resolve, reject) => {
          settle = (answer) =>
            answer instanceof Error
              ? reject(answer)
              : resolve({ createComment: { __typename: 'CreateCommentResponse', ...answer } })
        }),
    })
    const content = {
      __typename: 'Scenario',
      id: 'inn',
      publicId: 'public-inn',
      contentType: 'scenario',
    } as const
    renderWithKit(
      <UserContext value={{ user } as never}>
        {script.wrapper({ children: <CommentInput content={content} /> })}
      </UserContext>,
    )
    return { ...script, answer: (answer: Answer | Error) => act(async () => settle(answer)) }
  }

  test('needs three characters', async () => {
    const { sentAs } = openComposer()
    await write('ab')
    await press('Send')
    expect(sentAs('CommentInputCreateComment')).toEqual([])
    await write('abc')
    await press('Send')
    expect(sentAs('CommentInputCreateComment')).toEqual([
      { input: { publicId: 'public-inn', contentType: 'scenario', commentText: 'abc' }, skipRetryLink: true },
    ])
  })

  test.each<[string, Answer | Error, string, string, string | null]>([
    ['posted', { success: true, message: '', content: null }, 'Lovely inn', '', null],
    [
      'posted while more was written',
      { success: true, message: '', content: null },
      'Lovely inn!',
      'Lovely inn!',
      null,
    ],
    [
      'refused',
      { success: false, message: 'Comments are closed', content: null },
      'Lovely inn',
      'Lovely inn',
      'Comments are closed',
    ],
    ['lost', new Error('No connection'), 'Lovely inn', 'Lovely inn', 'No connection'],
  ])('%s', async (_, outcome, meanwhile, left, message) => {
    const { answer } = openComposer()
    await write('Lovely inn')
    await press('Send')
    await write(meanwhile)
    await answer(outcome)
    expect(field().props.value).toBe(left)
    if (message) screen.getByText(message)
  })
})

describe('a comment in the list', () => {
  const field = () => screen.getByLabelText('Comment edit field')

  function openComment(answers: Parameters<typeof scriptedClient>[0] = {}, author: Comment['user'] = byMira) {
    const script = scriptedClient(answers)
    const row = (shown: Comment) => (
      <UserContext value={{ user } as never}>
        {script.wrapper({
          children: (
            <CommentComp
              comment={shown}
              index={0}
              commentTotal={1}
              content={{ __typename: 'Scenario', id: 'inn', userId: 'user-ines' }}
              refetch={jest.fn()}
            />
          ),
        })}
      </UserContext>
    )
    const { rerender } = renderWithKit(row(comment(1, { id: 'old', user: author })))
    return { ...script, reuseFor: (next: Comment) => rerender(row(next)) }
  }

  async function edit(text: string) {
    await pressIcon('Comment options')
    await press('Edit')
    await act(async () => fireEvent.changeText(field(), text))
  }

  test('keeps an edit to itself when its row is reused', async () => {
    const { reuseFor } = openComment()
    await edit('Half a thought')
    reuseFor(comment(2))
    expect(screen.queryByLabelText('Comment edit field')).toBeNull()
    reuseFor(comment(1, { id: 'old', user: byMira }))
    expect(field().props.value).toBe('Half a thought')
  })

  test('keeps a text that could not be saved for the next edit', async () => {
    const { sentAs } = openComment({
      CommentUpdateComment: () => {
        throw new Error('No connection')
      },
    })
    await edit('Day one')
    await pressIcon('Save')
    screen.getByText('No connection')
    await pressIcon('Comment options')
    await press('Edit')
    expect(field().props.value).toBe('Day one')
    await pressIcon('Cancel')
    expect(screen.queryByText('No connection')).toBeNull()
    expect(sentAs('CommentUpdateComment')).toHaveLength(1)
  })

  test('sends nothing when nothing was changed', async () => {
    const { sentAs } = openComment()
    await edit('Day 1')
    await pressIcon('Save')
    expect(sentAs('CommentUpdateComment')).toEqual([])
  })

  test('is the one that goes, even if its row holds another by then', async () => {
    const { reuseFor, sentAs } = openComment()
    await pressIcon('Comment options')
    await press('Delete')
    reuseFor(comment(2))
    await act(async () => void fireEvent.press(screen.getAllByText('Delete').at(-1)!))
    expect(sentAs('DeleteComment')).toEqual([{ commentId: 'old' }])
  })

  test('tells when its author could not be blocked', async () => {
    openComment(
      {
        CommentMenuBlockUser: () => ({
          blockUser: { __typename: 'BlockUserResponse', success: false, message: 'Not now' },
        }),
      },
      comment(1).user,
    )
    await pressIcon('Comment options')
    expect(screen.queryByText('Edit')).toBeNull()
    await press('Block User')
    expect(useToastStore.getState().current).toMatchObject({ title: 'Failed to block user: Not now' })
  })
})
