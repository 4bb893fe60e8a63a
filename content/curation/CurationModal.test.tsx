import { act, fireEvent, screen } from '@testing-library/react-native'
import { GraphQLError } from 'graphql'

import { globalModalsState } from '../../foundation/modals/modalState'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import type { Answers } from '../../foundation/testing/scriptedService'
import type { User } from '../../foundation/user/useUser'
import { useToastStore } from '../../kit/toasts/toastStore'
import { CurationModal } from './CurationModal'

const filed = {
  id: 'scenario',
  curationTags: ['hidden-gem'],
  contentRating: 'Teen',
  contentRatingLockedAt: null,
  blockedAt: '2026-01-01T00:00:00Z',
}

const moderation = (facts: object) => ({
  getAiModerationData: {
    inputText: 'Once upon a time',
    responseText: '{"rating":"teen","explanation":"There is a dragon."}',
    ...facts,
  },
})

/** Ines opens the tool for a scenario. */
async function curate(answers: Answers = {}, person: Partial<User> = {}) {
  const app = await renderScreen(<CurationModal />, {
    width: 1280,
    person: { isCurator: true, ...person },
    answers: {
      GetScenarioCuration: () => ({ scenario: filed }),
      GetAiModerationCurationModal: () => moderation({}),
      ModerateContentCurationModal: () => ({ moderateContent: { scenario: filed } }),
      ...answers,
    },
  })
  await act(async () =>
    globalModalsState.setState({
      curationModalState: { contentType: 'scenario', contentTitle: 'Second Summer', contentShortId: 'short' },
    }),
  )
  return {
    ...app,
    saved: () => app.sent('ModerateContentCurationModal').map(({ input }) => input),
    told: () => app.toast()?.title,
  }
}

const explain = () => fireEvent.changeText(screen.getByLabelText('Content Rating Lock Message'), 'Checked')
const isOpen = () => globalModalsState.getState().curationModalState !== null
const finished = () => screen.getByLabelText('Finished').props['aria-disabled']

test('is for curators', async () => {
  const { sent } = await curate({}, { isCurator: false })
  expect(screen.queryByText('Second Summer')).toBeNull()
  expect(sent('GetScenarioCuration')).toEqual([])
})

test('saves what is shown, with a reason', async () => {
  const { saved, told } = await curate()
  await press('Finished')
  expect(screen.getByText('Content rating lock message is required')).toBeTruthy()
  expect(saved()).toEqual([])

  explain()
  await press('Unblock Content')
  await press('Finished')
  expect(saved()).toEqual([
    {
      contentType: 'scenario',
      shortId: 'short',
      curationTags: ['hidden-gem'],
      contentRating: 'Teen',
      contentRatingLockedMessage: 'Checked',
      blockedAt: null,
    },
  ])
  expect(told()).toBe('Successfully moderated content')
  expect(isOpen()).toBe(false)
})

test.each([
  [
    'fails',
    () => Promise.reject(new Error('The connection was lost')),
    'Error loading content: The connection was lost',
  ],
  ['finds nothing', () => ({ scenario: null }), undefined],
])('saves nothing after a load that %s, and offers to load again', async (_, answer, toast) => {
  const { saved, told, answers } = await curate({ GetScenarioCuration: answer })
  expect(told()).toBe(toast)
  expect(screen.queryByText('Finished')).toBeNull()

  answers.GetScenarioCuration = () => ({ scenario: filed })
  await press('Load again')
  explain()
  await press('Finished')
  expect(saved()).toMatchObject([{ curationTags: ['hidden-gem'], contentRating: 'Teen' }])
})

test('cannot be finished while it loads', async () => {
  const { saved } = await curate({ GetScenarioCuration: () => new Promise(() => {}) })
  explain()
  expect(finished()).toBe(true)
  fireEvent.press(screen.getByLabelText('Finished'))
  expect(saved()).toEqual([])
})

test.each([
  ['a refusal', () => ({ moderateContent: { success: false } }), ''],
  ['a failure', () => Promise.reject(new GraphQLError('Out of luck')), ': Out of luck'],
])('stays open after %s', async (_, answer, reason) => {
  const { told } = await curate({ ModerateContentCurationModal: answer })
  explain()
  await press('Finished')
  expect(told()).toBe(`Error moderating content${reason}`)
  expect(isOpen()).toBe(true)
  expect(screen.getByLabelText('Content Rating Lock Message').props.value).toBe('Checked')
})

test.each([
  ['a curator', [], true],
  ['a developer', ['dev'], false],
])('a locked rating for %s', async (_, accessibleFeatures, isFixed) => {
  const scenario = { ...filed, contentRatingLockedAt: '2026-01-01T00:00:00Z' }
  await curate({ GetScenarioCuration: () => ({ scenario }) }, { accessibleFeatures })
  expect(screen.getByLabelText('Content Rating').props['aria-disabled']).toBe(isFixed)
})

test('takes ten tags at most', async () => {
  const curationTags = Array.from({ length: 10 }, (_, index) => `tag-${index}`)
  const { saved } = await curate({ GetScenarioCuration: () => ({ scenario: { ...filed, curationTags } }) })
  const add = async (tag: string) => {
    fireEvent.changeText(screen.getByLabelText('Curation Tags'), tag)
    fireEvent(screen.getByLabelText('Curation Tags'), 'submitEditing')
    await wait()
  }
  await add('one-too-many')
  await press('tag-0')
  await add('in-its-place')
  explain()
  await press('Finished')
  expect(saved()).toMatchObject([{ curationTags: [...curationTags.slice(1), 'in-its-place'] }])
})

const newVerdict = () => ({
  aiModerateScenario: { rating: 'mature', explanation: 'It bites.' },
})

test('the AI moderator gives a new verdict on request', async () => {
  const { sent } = await curate({ AiModerateScenarioCurationModal: newVerdict })
  expect(screen.getByText('There is a dragon.')).toBeTruthy()
  await press('AI Moderate')
  expect(screen.getByText('It bites.')).toBeTruthy()
  expect(sent('GetAiModerationCurationModal')).toHaveLength(2)
})

test('a new verdict whose texts are lost is told of once', async () => {
  const { answers } = await curate({ AiModerateScenarioCurationModal: newVerdict })
  answers.GetAiModerationCurationModal = () => {
    throw new Error('Out of luck')
  }
  const told: unknown[] = []
  useToastStore.subscribe(({ current }) => told.push(current?.title))
  await press('AI Moderate')
  expect(told).toEqual(['Error: Out of luck'])
  expect(screen.getByText('It bites.')).toBeTruthy()
})

test('an unreadable verdict can still be downloaded', async () => {
  const log = jest.spyOn(console, 'error').mockReturnValue()
  await curate({ GetAiModerationCurationModal: () => moderation({ responseText: 'Busy.' }) })
  expect(log).toHaveBeenCalledWith('Error parsing moderation response:', expect.any(Error))
  expect(screen.queryByText('explanation')).toBeNull()
  expect(screen.getByText('Download Output')).toBeTruthy()
})
