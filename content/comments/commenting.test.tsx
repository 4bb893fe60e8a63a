import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'

import { mira, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import type { Answers } from '../../foundation/testing/scriptedService'
import { CommentComp } from './CommentComp'
import { CommentInput } from './CommentInput'
import { comment } from './testComment'
import { useComments, type Comment } from './useComments'

const byMira = { __typename: 'User' as const, id: mira, isCurrentUser: true, profile: null }

async function press(name: string) {
  fireEvent.press(screen.getByText(name, { exact: false }), { stopPropagation() {} })
  await wait(1000)
}
async function pressIcon(name: string) {
  fireEvent.press(screen.getByLabelText(name))
  await wait()
}

describe('a comment being written', () => {
  const field = () => screen.getByLabelText('Comment input field')
  const write = (text: string) => act(async () => fireEvent.changeText(field(), text))

  function openComposer() {
    const content = {
      __typename: 'Scenario',
      id: 'inn',
      publicId: 'public-inn',
      contentType: 'scenario',
    } as const
    return renderScreen(<CommentInput content={content} />)
  }

  test('needs three characters', async () => {
    const { sent } = await openComposer()
    await write('ab')
    await press('Send')
    expect(sent('CommentInputCreateComment')).toEqual([])
    await write('abc')
    await press('Send')
    expect(sent('CommentInputCreateComment')).toEqual([
      { input: { publicId: 'public-inn', contentType: 'scenario', commentText: 'abc' }, skipRetryLink: true },
    ])
  })

  test('is posted as an iPhone corrects it at the press', async () => {
    const { sent, answer } = await openComposer()
    await write('Lovely in')
    fireEvent.press(screen.getByText('Send'))
    await write('Lovely inn')
    await press('Send')
    await answer('CommentInputCreateComment', { createComment: {} })
    expect(sent('CommentInputCreateComment')).toMatchObject([{ input: { commentText: 'Lovely inn' } }])
    expect(field().props.value).toBe('')
  })

  test.each<[string, object, string, string, string | null]>([
    ['posted', { createComment: {} }, 'Lovely inn', '', null],
    ['posted while more was written', { createComment: {} }, 'Lovely inn!', 'Lovely inn!', null],
    [
      'refused',
      { createComment: { success: false, message: 'Comments are closed' } },
      'Lovely inn',
      'Lovely inn',
      'Comments are closed',
    ],
    ['lost', new Error('No connection'), 'Lovely inn', 'Lovely inn', NO_ANSWER],
  ])('%s', async (_, outcome, meanwhile, left, message) => {
    const { answer } = await openComposer()
    await write('Lovely inn')
    await press('Send')
    await write(meanwhile)
    await answer('CommentInputCreateComment', outcome)
    expect(field().props.value).toBe(left)
    if (message) screen.getByText(message)
  })

  test.each([
    ['is done', 'Lovely inn', ''],
    ['keeps what was written since', 'Lovely inn!', 'Lovely inn!'],
  ])('whose answer was lost %s when it arrives in the list', async (_, meanwhile, left) => {
    const inn = {
      id: 'inn',
      __typename: 'Scenario' as const,
      publicId: 'public-inn',
      contentType: 'scenario',
    }
    const earlier = comment(1, { user: byMira, commentText: 'Lovely inn' })
    const arriving = comment(2, { user: byMira, commentText: 'Lovely inn' })
    let isThere = false
    const answers: Answers = {
      GetComments: () => ({ comments: { ...inn, comments: isThere ? [arriving, earlier] : [earlier] } }),
    }
    function Page() {
      const list = useComments({ ...inn, setShowCommentBlockedModal: () => {} })
      return (
        <>
          <CommentInput content={inn} />
          <Text onPress={() => list.refetch()}>Ask for comments</Text>
        </>
      )
    }
    const { answer } = await renderScreen(<Page />, { answers })
    await write('Lovely inn')
    await press('Send')
    await answer('CommentInputCreateComment', new Error('No connection'))
    await write(meanwhile)
    screen.getByText(NO_ANSWER)
    isThere = true
    await press('Ask for comments')
    expect(field().props.value).toBe(left)
    expect(screen.queryByText(NO_ANSWER)).toBeNull()
  })
})

describe('a comment that moderation blocks', () => {
  const inn = { __typename: 'Scenario', id: 'inn', publicId: 'public-inn', contentType: 'scenario' } as const
  const field = () => screen.getByLabelText('Comment input field')
  const write = (text: string) => act(async () => fireEvent.changeText(field(), text))

  async function openPage() {
    function Page() {
      const { blocked } = useComments({ ...inn, setShowCommentBlockedModal: () => {} })
      return <CommentInput content={inn} blocked={blocked} />
    }
    const held = comment(1, { id: 'held', user: byMira })
    const { answer } = await renderScreen(<Page />, {
      answers: { GetComments: () => ({ comments: { ...inn, comments: [held] } }) },
    })
    return {
      answer: (outcome: object | Error = { createComment: {} }) =>
        answer('CommentInputCreateComment', outcome),
      block: (commentText: string, id = 'new') =>
        answer('Comments', {
          comments: comment(2, { id, reviewStatus: 'blocked', commentText, userId: mira } as object),
        }),
    }
  }

  test('is there to be softened, whether the answer comes first or the notice', async () => {
    const { answer, block } = await openPage()
    await write('What an idiot')
    await press('Send')
    await answer()
    await block('What an idiot')
    expect(field().props.value).toBe('What an idiot')

    await press('Send')
    await block('What an idiot')
    await answer()
    expect(field().props.value).toBe('What an idiot')

    await write('What a keeper')
    await press('Send')
    await answer()
    expect(field().props.value).toBe('')
  })

  test('has arrived, even if no answer came', async () => {
    const { answer, block } = await openPage()
    await write('What an idiot')
    await press('Send')
    await answer(new Error('No connection'))
    screen.getByText(NO_ANSWER)
    await block('What an idiot')
    expect(screen.queryByText(NO_ANSWER)).toBeNull()
    expect(field().props.value).toBe('What an idiot')
  })

  test('leaves alone what was typed since', async () => {
    const { answer, block } = await openPage()
    await write('What an idiot')
    await press('Send')
    await answer()
    await write('Sorry')
    await block('What an idiot')
    expect(field().props.value).toBe('Sorry')
    await write('')
    expect(field().props.value).toBe('')
  })

  test('stays in its row when it is a change to an old one', async () => {
    const { block } = await openPage()
    await block('What an idiot', 'held')
    expect(field().props.value).toBe('')
  })
})

describe('a comment in the list', () => {
  const field = () => screen.getByLabelText('Comment edit field')

  async function openComment(answers: Answers = {}, author: Comment['user'] = byMira) {
    let reuseFor: (next: Comment) => void = () => {}
    function Row() {
      const [shown, show] = useState(comment(1, { id: 'old', user: author }))
      reuseFor = show
      return (
        <CommentComp
          comment={shown}
          index={0}
          commentTotal={1}
          content={{ __typename: 'Scenario', id: 'inn', userId: 'user-ines' }}
          refetch={jest.fn()}
        />
      )
    }
    const app = await renderScreen(<Row />, { answers })
    return { ...app, reuseFor: (next: Comment) => act(() => reuseFor(next)) }
  }

  async function edit(text: string) {
    await pressIcon('Comment options')
    await press('Edit')
    await act(async () => fireEvent.changeText(field(), text))
  }

  test('keeps an edit to itself when its row is reused', async () => {
    const { reuseFor } = await openComment()
    await edit('Half a thought')
    reuseFor(comment(2))
    expect(screen.queryByLabelText('Comment edit field')).toBeNull()
    reuseFor(comment(1, { id: 'old', user: byMira }))
    expect(field().props.value).toBe('Half a thought')
  })

  test('keeps a text that could not be saved for the next edit', async () => {
    const { sent } = await openComment({
      CommentUpdateComment: () => {
        throw new Error('No connection')
      },
    })
    await edit('Day one')
    await pressIcon('Save')
    screen.getByText(NO_ANSWER)
    await pressIcon('Comment options')
    await press('Edit')
    expect(field().props.value).toBe('Day one')
    await pressIcon('Cancel')
    expect(screen.queryByText(NO_ANSWER)).toBeNull()
    expect(sent('CommentUpdateComment')).toHaveLength(1)
  })

  test('leads nowhere once its author has left', async () => {
    const { path } = await openComment()
    await press('Somebody who has left')
    expect(path()).toBe('/')
  })

  test('sends nothing when nothing was changed', async () => {
    const { sent } = await openComment()
    await edit('Day 1')
    await pressIcon('Save')
    expect(sent('CommentUpdateComment')).toEqual([])
  })

  test('is the one that goes, even if its row holds another by then', async () => {
    const { reuseFor, sent } = await openComment()
    await pressIcon('Comment options')
    await press('Delete')
    reuseFor(comment(2))
    await act(async () => void fireEvent.press(screen.getAllByText('Delete').at(-1)!))
    expect(sent('DeleteComment')).toEqual([{ commentId: 'old' }])
  })

  test('tells when its author could not be blocked', async () => {
    const { toast } = await openComment(
      {
        CommentMenuBlockUser: () => ({ blockUser: { success: false, message: 'Not now' } }),
      },
      comment(1).user,
    )
    await pressIcon('Comment options')
    expect(screen.queryByText('Edit')).toBeNull()
    await press('Block User')
    expect(toast()).toMatchObject({ title: 'Failed to block user: Not now' })
  })
})
