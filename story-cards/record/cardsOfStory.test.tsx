import AsyncStorage from '@react-native-async-storage/async-storage'
import { fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'

import { ContentStats } from '../../content/header/ContentStats'
import { useVisibility } from '../../discovery/actions/useVisibility'
import { GlobalModals } from '../../foundation/modals/GlobalModals'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { useContent, type Scenario } from '../../story-record/useContent'
import { CreateStoryCardModal, type CardCreation } from '../creation/CreateStoryCardModal'
import { EditStoryCardScreen } from '../EditStoryCardScreen'
import { StoryCardsView } from '../list/StoryCardsView'

const maud = { id: '7', type: 'character', title: 'Maud', value: 'Keeps the inn' }

beforeEach(() => jest.useFakeTimers())

function Story({ story }: { story: Scenario }) {
  const { updateVisibility } = useVisibility({ content: story })
  const creation = useState<CardCreation | null>(null)
  return (
    <>
      <ContentStats content={story} />
      <Text onPress={() => updateVisibility('unlisted')}>Unlist</Text>
      <Text onPress={() => creation[1]({ content: story, type: 'location' })}>New location</Text>
      <CreateStoryCardModal state={creation} editStoryCard={() => {}} />
      <StoryCardsView content={story} />
    </>
  )
}

function Page() {
  const { content } = useContent({ contentType: 'scenario', shortId: 'inn' })
  return <GlobalModals>{content && <Story story={content as Scenario} />}</GlobalModals>
}

function openStory() {
  let cards = [maud]
  const keep = ({ id, type, title, value }: typeof maud) => {
    const storyCard = { id, type, title, value }
    cards = [storyCard, ...cards]
    return { success: true, storyCard }
  }
  const story = { id: 'inn', shortId: 'inn', title: 'The Inn', isOwner: true }
  return renderScreen(<Page />, {
    path: '/scenario/inn/the-inn',
    pages: { '[contentType]/[shortId]/[title]/edit/story-card/[storyCardId]': EditStoryCardScreen },
    answers: {
      GetScenario: () => ({ scenario: { ...story, storyCards: cards, storyCardCount: cards.length } }),
      UseCreateStoryCard: ({ input }) => ({ createStoryCard: keep(input) }),
      UseDeleteStoryCard: ({ input: { id } }) => ({
        deleteStoryCard: { success: true, storyCard: { id, deletedAt: '2026-03-06T00:00:00Z' } },
      }),
    },
  })
}

const count = () => screen.getByLabelText(/^Story cards/).props['aria-label']

const lose = () => {
  throw new TypeError('Failed to fetch')
}

test('a copy opens with its text while another change of its story waits', async () => {
  const { path } = await openStory()
  await press('Unlist')
  await press('More')
  await press('Duplicate')
  expect(path()).toMatch(/story-card\/\d+$/)
  await wait(1000)
  expect(screen.getByLabelText('Enter a name.').props.value).toBe('Maud')
})

test('so does a new card stand in its list, though nobody has received it', async () => {
  const { answers } = await openStory()
  await press('Unlist')
  await press('Add a Story Card')
  await wait(1000)
  answers.UseAutoSaveStoryCard = lose
  fireEvent.changeText(screen.getByLabelText('Enter a name.'), 'Pell')
  await press('Finish')
  await wait(1000)
  screen.getByText('Pell')
  expect(count()).toBe('Story cards 2')
})

test('the number of cards goes along with them', async () => {
  const { answers } = await openStory()
  await press('More')
  await press('Duplicate')
  await press('More')
  await press('Finish and Close')
  expect(count()).toBe('Story cards 2')

  const { UseDeleteStoryCard } = answers
  answers.UseDeleteStoryCard = () => ({ deleteStoryCard: { success: false, message: 'Not now' } })
  for (const left of ['Story cards 2', 'Story cards 1']) {
    fireEvent.press(screen.getAllByLabelText('More')[0])
    await wait()
    await press('Delete')
    await press('Confirm')
    expect(count()).toBe(left)
    answers.UseDeleteStoryCard = UseDeleteStoryCard
  }
})

test('a form asks for one card, however often its answer is lost', async () => {
  const { answers, sent } = await openStory()
  const { UseCreateStoryCard } = answers
  await press('New location')
  answers.UseCreateStoryCard = lose
  await press('Continue')
  answers.UseCreateStoryCard = UseCreateStoryCard
  await press('Continue')
  await press('New location')
  await press('Continue')
  const [first, again, next] = sent('UseCreateStoryCard').map(({ input }) => (input as { id: string }).id)
  expect(again).toBe(first)
  expect(next).not.toBe(first)
})

test('the cards show, whatever a play page has stored as their filters', async () => {
  await AsyncStorage.setItem('storyCardFilters', '{"contentId":"inn","search":1984}')
  await openStory()
  await wait()
  expect(screen.getByText('Maud')).toBeVisible()
})
