import { people } from '../foundation/people'
import type { Context } from '../graphql/context'
import { adventures } from './stories'
import type { Adventure, Scenario } from './stories'

type Story = Adventure | Scenario

const contentType = (story: Story) => ('playerIds' in story ? 'adventure' : 'scenario')

const searchable = {
  contentType,
  isOwner: ({ userId }: Story, _: unknown, { person }: Context) => userId === person.id,
  isSaved: ({ savedBy }: Story, _: unknown, { person }: Context) => savedBy.includes(person.id),
  userVote: ({ upvotedBy }: Story, _: unknown, { person }: Context) =>
    upvotedBy.includes(person.id) ? 'upvote' : null,
  user: ({ userId }: Story) => people.get(userId),
}

export const resolvers = {
  Mutation: {
    joinMultiplayerAdventure: (_: unknown, { shortCode }: { shortCode: string }, { person }: Context) => {
      const game = adventures.find(({ joinCode, deletedAt }) => joinCode === shortCode && !deletedAt)
      if (!game) return { success: false, message: 'No game has this code' }
      if (!game.playerIds.includes(person.id)) game.playerIds.push(person.id)
      return { success: true, message: 'Joined the game', adventure: game }
    },
  },
  Searchable: {
    __resolveType: (story: Story) => (contentType(story) === 'adventure' ? 'Adventure' : 'Scenario'),
  },
  Adventure: {
    ...searchable,
    userJoined: ({ playerIds }: Adventure, _: unknown, { person }: Context) => playerIds.includes(person.id),
    playPublicId: ({ publicId }: Adventure) => publicId,
    playerCount: ({ playerIds }: Adventure) => playerIds.length,
  },
  Scenario: {
    ...searchable,
    isDisliked: ({ dislikedBy }: Scenario, _: unknown, { person }: Context) => dislikedBy.includes(person.id),
  },
}
