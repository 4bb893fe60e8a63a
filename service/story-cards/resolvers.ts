/*
 * Creates, changes, deletes and generates the cards of a scenario or adventure. Each mutation
 * passes through `onOwnStory`, which finds the story and checks its owner before the change runs.
 * Creating and updating store the card with `keep`, generating answers with a card without calling
 * it, and deleting marks the card but leaves it in the list.
 */
import { now } from '../clock'
import type { Story, StoryCard } from '../content/records'
import { owns } from '../content/rights'
import { adventureAt, scenarioAt } from '../content/stories'
import type { Context } from '../graphql/context'
import { refused } from '../graphql/answers'
import { writeCard } from './writeCard'
import type { Wishes } from './writeCard'

interface CardKey {
  id: string
  shortId: string
  contentType: string
}

/**
 * The two times are left out because the service sets them itself.
 */
type CardInput = CardKey & Required<Omit<StoryCard, 'updatedAt' | 'deletedAt'>>

const notYours = refused('Only its author can change the cards of this story')

/** Answers with what is done to a story that the person may change, at the moment of its change. */
const onOwnStory =
  <Input extends CardKey, Answer>(change: (story: Story, input: Input, context: Context) => Answer) =>
  (_: unknown, { input }: { input: Input }, context: Context) => {
    const story = input.contentType === 'scenario' ? scenarioAt(input.shortId) : adventureAt(input.shortId)
    // A story that is not found gets the same refusal as somebody else's.
    return story && owns(context.person, story) ? change(story, input, context) : notYours
  }

const cardIn = ({ storyCards }: Story, { id }: CardKey) => storyCards.find((card) => card.id === id)

/**
 * Names the fields one by one, so that the rest of the input, such as `shortId`, does not end up
 * in the stored card.
 */
const written = ({ id, type, title, description, keys, value, useForCharacterCreation }: CardInput) => ({
  ...{ id, type, title, description, keys, value, useForCharacterCreation },
  updatedAt: now(),
})

function keep(story: Story, card: StoryCard) {
  // A card with the same id is replaced, and the saved one moves to the front.
  const others = story.storyCards.filter(({ id }) => id !== card.id)
  story.storyCards = [card, ...others]
  story.editedAt = now()
  return { success: true, message: 'Story card saved', storyCard: card }
}

export const resolvers = {
  Mutation: {
    createStoryCard: onOwnStory<CardInput & Wishes & { autoGenerate: boolean }, object>(
      (story, input, { person }) => {
        // Creating again with a known id changes nothing and answers with the stored card, so a
        // repeated request makes no duplicate.
        const known = cardIn(story, input)
        if (known) return { success: true, message: 'Story card saved', storyCard: known }
        const card = written(input)
        return keep(story, input.autoGenerate ? writeCard(card, story, input, person) : card)
      },
    ),
    updateStoryCard: onOwnStory<CardInput, object>((story, input) =>
      cardIn(story, input)?.deletedAt ? refused('This story card was deleted') : keep(story, written(input)),
    ),
    deleteStoryCard: onOwnStory<CardKey, object>((story, input) => {
      const card = cardIn(story, input)
      // A repeated deletion keeps the first time. The marked card stays, which lets
      // `updateStoryCard` refuse it later.
      if (card) card.deletedAt ??= now()
      // Nobody else can have it: then it never came here, and is as gone as its owner wants it.
      return { success: true, message: 'Story card deleted', storyCard: { id: input.id, deletedAt: now() } }
    }),
    generateStoryCard: onOwnStory<CardInput & Wishes, object>((story, input, { person }) => ({
      code: '200',
      success: true,
      message: 'Story card generated',
      storyCard: writeCard(written(input), story, input, person),
    })),
  },
}
