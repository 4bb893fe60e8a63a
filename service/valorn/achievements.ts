/*
 * Works out a person's achievements from their saved games whenever they are asked for; no tally
 * is stored. Each achievement counts within one game, and `achievementsOf` adds up the results
 * over all games of the person. A count can therefore fall when a game is deleted or overwritten.
 */
import type { GameState } from '../../valorn/engine'
import type { Person } from '../foundation/people'
import { gamesOf } from './games'

interface Achievement {
  /**
   * Also the source of the id: "first steps" becomes "first-steps", so a new name means a new id.
   */
  name: string
  description: string
  /** How often one game has earned it. */
  count: (game: Partial<GameState>) => number
}

const heroesOf = ({ players = {} }: Partial<GameState>) => Object.values(players)
/**
 * Counts heroes, not games: levels 5 and 12 in one game give 2 for level 5 and 1 for level 10.
 */
const levelled = (level: number) => (game: Partial<GameState>) =>
  heroesOf(game).filter(({ characterLevel }) => characterLevel >= level).length

const achievements: Achievement[] = [
  { name: 'first steps', description: 'Begin a game.', count: () => 1 },
  {
    name: 'a second pair of boots',
    description: 'Travel with a friend on one device.',
    // At most 1 for a game, however many heroes it has.
    count: (game) => Number(heroesOf(game).length > 1),
  },
  { name: 'seasoned', description: 'Reach level 5.', count: levelled(5) },
  { name: 'a name in the taverns', description: 'Reach level 10.', count: levelled(10) },
  {
    name: 'well travelled',
    description: 'Visit ten places.',
    // A place without a tick, or with tick 0, counts as not visited. Ten places give 1, and so do
    // twenty-five.
    count: ({ locations = {} }) =>
      Number(Object.values(locations).filter(({ lastVisitedTick = 0 }) => lastVisitedTick > 0).length >= 10),
  },
  {
    name: 'a hundred pages',
    description: 'Play a hundred turns in one game.',
    // Earned again at each full hundred: 99 ticks give 0 and 250 give 2.
    count: ({ engineState }) => Math.floor((engineState?.ticks ?? 0) / 100),
  },
  {
    name: 'one trick',
    description: 'Unlock a perk.',
    count: (game) => heroesOf(game).reduce((sum, { unlockedPerks = [] }) => sum + unlockedPerks.length, 0),
  },
  {
    name: 'handed down',
    description: 'Retire a hero and begin with the legacy.',
    // The legacy number is itself the count, so a game at its third legacy adds 3.
    count: ({ legacyState }) => legacyState?.legacyNumber ?? 0,
  },
]

/** Counted in the games as they were saved last. */
export const achievementsOf = (person: Person) =>
  achievements.map(({ count, ...achievement }) => ({
    id: achievement.name.replaceAll(' ', '-'),
    ...achievement,
    count: gamesOf(person).reduce((sum, { gameState }) => sum + count(gameState as Partial<GameState>), 0),
  }))
