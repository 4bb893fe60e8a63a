/*
 * Answers the GraphQL calls for saved games, turn feedback, worlds, sounds and commands. A handler
 * that needs the person takes them from the context, not from the arguments. It hands the work to
 * the modules beside it and wraps the result with done or refused, so an expected failure comes
 * back as data rather than as an exception. Changes to an existing world pass through
 * withOwnWorld, which checks the owner first. A command goes from its mutation through publish to
 * whoever subscribed with the same party id.
 */
import { now } from '../clock'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import type { Context } from '../graphql/context'
import { publish, subscribe } from '../graphql/live'
import { achievementsOf } from './achievements'
import { deleteGame, gameIn, saveGame, savesOf, turnFeedback } from './games'
import type { TurnFeedback } from './games'
import { speak } from './sounds'
import { runAITask } from './storyteller/runAITask'
import type { TaskParams } from './storyteller/request'
import { createWorld, worldAt, worlds } from './worlds'
import type { World } from './worlds'

/**
 * An open object: of the values typed so, this code looks inside feedback alone, for its uuid.
 */
type GameState = Record<string, unknown>
type WorldInput = Partial<Pick<World, 'shortId' | 'title' | 'worldConfig'>>

/**
 * The good counterpart of refused. Callers spread it and add their own fields beside success and
 * message.
 */
const done = (message: string) => ({ success: true, message })

/** Does something with a world, if it is the person's own. */
function withOwnWorld(
  { shortId }: WorldInput,
  person: Person,
  change: (world: World) => { success: boolean; message: string },
) {
  const world = worldAt(shortId)
  if (!world) return refused('No world has this id')
  if (world.userId !== person.id) return refused('This world belongs to somebody else')
  // The change runs first and alters the world in place, so the answer carries the new values. A
  // refusal above returns without valornWorld.
  return { ...change(world), valornWorld: world }
}

export const resolvers = {
  Query: {
    valornSaves: (_: unknown, __: unknown, { person }: Context) => savesOf(person),
    valornWorld: (_: unknown, { worldShortId }: { worldShortId: string }) => worldAt(worldShortId),
    // Deleted worlds stay in the store with a flag, so they have to be left out here.
    valornWorlds: (_: unknown, __: unknown, { person }: Context) =>
      worlds.all().filter(({ userId, isDeleted }) => userId === person.id && !isDeleted),
    getAchievements: (_: unknown, __: unknown, { person }: Context) => achievementsOf(person),
  },
  Mutation: {
    valornRunAITask: (_: unknown, { params }: { params: TaskParams }) => runAITask(params),
    valornSaveGame: (
      _: unknown,
      { slotNumber, gameState }: { slotNumber: number; gameState: GameState },
      { person }: Context,
    ) => {
      saveGame(person, slotNumber, gameState)
      return done('Game saved')
    },
    valornLoadGame: (_: unknown, { params }: { params: { slotNumber?: unknown } }, { person }: Context) => {
      // The slot number comes untyped inside params: "3" becomes 3, and a missing one becomes NaN.
      const game = gameIn(person, Number(params.slotNumber))
      if (!game) return { ...refused('This slot is empty'), savedGame: null }
      // Picks three fields, so that whatever else the record holds stays out of the answer.
      const { slotNumber, gameState, updatedAt } = game
      return { ...done('Game loaded'), savedGame: { slotNumber, gameState, updatedAt } }
    },
    valornDeleteGame: (_: unknown, { slotNumber }: { slotNumber: number }, { person }: Context) =>
      deleteGame(person, slotNumber) ? done('Save deleted') : refused('This slot is empty'),
    valornSubmitFeedback: (
      _: unknown,
      input: { newGameState: GameState; feedback: GameState; oldGameState?: GameState | null },
      { person }: Context,
    ) => {
      const { newGameState: after, oldGameState: before, feedback } = input
      // The uuid becomes the key under which valornLoadFeedback finds the record, so it must be a
      // text that isn't empty.
      if (typeof feedback.uuid !== 'string' || !feedback.uuid) return refused('The feedback has no id')
      turnFeedback.add({ id: feedback.uuid, userId: person.id, feedback, before, after })
      return done('Thank you')
    },
    valornLoadFeedback: (
      _: unknown,
      { uuid, loadType }: { uuid: string; loadType: string },
      { person }: Context,
    ) => {
      const found: TurnFeedback | undefined = turnFeedback.get(uuid)
      // Its writer may look at it again, and those who are to act on it.
      if (!found || (found.userId !== person.id && !person.isDeveloper)) {
        // The same answer as for an unknown id, so nobody learns that somebody else's feedback
        // exists.
        return refused('No feedback has this id')
      }
      // Any loadType other than "before" gives the state after the turn. The state before may be
      // missing, as it is optional when submitted.
      return { ...done('Feedback loaded'), gameState: loadType === 'before' ? found.before : found.after }
    },
    valornCreateWorld: (_: unknown, { input }: { input?: WorldInput }, { person }: Context) => ({
      ...done('World created'),
      valornWorld: createWorld(person, input ?? undefined),
    }),
    valornUpdateWorld: (_: unknown, { input }: { input: WorldInput }, { person }: Context) =>
      withOwnWorld(input, person, (world) => {
        // An empty title keeps the old one. The config is replaced whole, not merged, and even {}
        // replaces it; null or a missing value keeps it.
        world.title = input.title || world.title
        world.worldConfig = input.worldConfig ?? world.worldConfig
        world.updatedAt = now()
        return done('World saved')
      }),
    valornDeleteWorld: (_: unknown, { input }: { input: WorldInput }, { person }: Context) =>
      withOwnWorld(input, person, (world) => {
        // Sets the flag that valornWorlds filters by; the record itself remains.
        world.isDeleted = true
        return done('World deleted')
      }),
    sendValornEvent: () => ({ success: true }),
    textToSpeech: async (_: unknown, { text }: { text: string }) => {
      // One Latin letter or digit is enough: "Zoë" passes by its Z, while "…" is refused before a
      // program is started for it.
      if (!/[a-z0-9]/i.test(text)) return refused('There is nothing to read')
      return { ...done('Here you are'), audio: (await speak(text)).toString('base64') }
    },
    valornCommand: (
      _: unknown,
      { partyShortId, command }: { partyShortId?: string | null; command: GameState },
    ) => {
      if (!partyShortId) return refused('The command names no party')
      // The topic and the party id must match those of the subscription below, and the key in the
      // payload is the name of the subscription field.
      publish('valornCommand', partyShortId, { command })
      return done('Command sent')
    },
  },
  Subscription: {
    valornCommand: {
      subscribe: (_: unknown, { partyShortId }: { partyShortId: string }) =>
        subscribe('valornCommand', partyShortId),
    },
  },
  ValornWorldConfig: {
    // A missing or unreadable version gives NaN, which becomes null here, as does 0; "3" gives 3.
    valornVersion: ({ worldConfig }: { worldConfig: { valornVersion?: unknown } }) =>
      Number(worldConfig.valornVersion) || null,
  },
}
