import type { Random } from '../../random'

/**
 * What can change in a story, and the sentences that say so. The storyteller writes them and the referee reads
 * them, so that the one knows what the other meant without having been there.
 */
const sentences = {
  gains: ['{who} now has {item}.', 'From now on {who} carries {item}.'],
  loses: ['That leaves {who} the poorer by {item}.', 'With that {who} parts with {item}.'],
  drops: ['So {item} stays at {place}, where {who} left it.'],
  hands: ['{npc} has {item} from {who} now.'],
  finishes: ['That is the last that {who} sees of {item}.', 'In no time {who} is done with {item}.'],
  feels: ['{who} feels the {item} at once.', 'The {item} goes to work in {who}.'],
  tires: ['{who} is out of breath.', 'It leaves {who} with shaking knees.'],
  bruises: ['That will be a bruise on {who}.', '{who} gets up with a limp.'],
  ebbs: [
    'It has cost {who} strength of the other kind.',
    'Something in {who} has gone out, and will have to come back.',
  ],
  sleeps: ['Nobody wakes before the next {time}.'],
  turns: ['It is {time} now.', 'By now it is {time}.'],
  appears: ['And there, in the way: {beings}.', 'It is plain now who has been waiting: {beings}.'],
  comes: ['Then somebody does turn round: {beings}.', 'It brings over {beings}.'],
  escapes: ['{who} has left them behind.', 'Nobody comes after {who} any more.'],
  joins: ['From here on {npc} comes along.'],
  parts: ['From here on {npc} goes alone.'],
  warms: ['{npc} will remember that kindly.', '{npc} looks at {who} with new eyes.'],
  cools: ['{npc} will not forget that.', '{npc} likes {who} a little less than before.'],
  learns: ['This is how {who} learns what will be called {ability}.'],
  moves: ['This is {area}.', 'So this is {area}.'],
  names: ['They call this place {place}.'],
  dies: ['{npc} is dead.', 'That was the end of {npc}.'],
  empties: ['There is nothing more to be had from {npc}.'],
  promises: ['{npc} promises {who} {item} for {deed}.'],
  delivers: ['So {item} has reached {place}.'],
  settles: ['{npc} owes {who} nothing more for {deed}.'],
} as const

export type Happening = keyof typeof sentences
export const happenings = Object.keys(sentences) as Happening[]
type Slots = Partial<
  Record<'who' | 'item' | 'time' | 'beings' | 'npc' | 'ability' | 'area' | 'place' | 'deed', string>
>

export const tell = (happening: Happening, slots: Slots, random: Random): string =>
  random
    .pick(sentences[happening])
    .replace(/(?<=. )\{(\w+)\}/g, (_, slot: keyof Slots) => (slots[slot] ?? '').replace(/^The /, 'the '))
    .replace(/\{(\w+)\}/g, (_, slot: keyof Slots) => slots[slot] ?? '')

/**
 * "Mira of the Vale" and "the second grey wolf", but no part of a sentence: when Mira tells Nan that Old Pincher is
 * dead, nobody has died.
 */
const name =
  '(?:[Tt]he (?:[\\p{Ll}\'-]+ ?){1,4}|(?:[Tt]he )?[\\p{Lu}\\p{Lo}\\d][^ .;:!?"\\n]*(?: (?:of|the|de|la|le|von|van|der|[\\p{Lu}\\p{Lo}\\d][^ .;:!?"\\n]*))*)'

const patterns = new Map(
  happenings.map((happening) => [
    happening,
    sentences[happening].map((template) => {
      const pattern = template
        .replace(/[.?*+^$()[\]|\\]/g, '\\$&')
        .replace(
          /\{(\w+)\}/g,
          (_, slot: string) => `(?<${slot}>${/who|npc/.test(slot) ? name : '[^.;:!?"\\n]+?'})`,
        )
      return new RegExp(`(?<=^|[\\n.!?"] ?)${pattern}`, 'gu')
    }),
  ]),
)

export interface Event extends Slots {
  happening: Happening
}

/** Everything of these kinds that a story tells, in its order. What people say in it proves nothing. */
export function historyOf(story: string, kinds: Happening[]): Event[] {
  const told = story.replace(/"[^"\n]*"/g, '""')
  return kinds
    .flatMap((happening) =>
      patterns
        .get(happening)!
        .flatMap((pattern) =>
          [...told.matchAll(pattern)].map(({ index, groups = {} }) => ({ index, happening, groups })),
        ),
    )
    .sort((one, other) => one.index - other.index)
    .map(({ happening, groups }) => ({
      ...Object.fromEntries(Object.entries(groups).map(([slot, text]) => [slot, text.trim()])),
      happening,
    }))
}

/** Finds every place in a story that says it, with who and what. */
export const readStory = (happening: Happening, story: string): Slots[] =>
  historyOf(story, [happening]).map(({ happening: _, ...slots }) => slots)

/** The story alone, without the lines that players typed between its passages. */
export const withoutInputs = (messages: string) => messages.replace(/(?<=^|[^\n]\n)[^\n]+\n(?!\n)/g, '')
