import type { Character } from '../../content/catalogue'
import { surroundingsOf } from '../../play-host/surroundings'
import type { Step } from '../../play-host/storylines'
import { seededRandom } from '../../random'
import type { Random } from '../../random'
import { capital, somebodyIn } from './english'
import { filled, hasSlots, isIn, passages } from './passages'
import type { Slots } from './passages'
import { byNearness, isNamed, pronouns, someone } from './people'
import type { Someone } from './people'
import { readStep } from './readStep'
import { settingIn } from './setting'

/** All that the storyteller knows. The same tale is always continued in the same way. */
export interface Tale {
  seed: string
  genre: string
  /** The scenario's own people. */
  cast: Character[]
  /** What the scenario says of its world. */
  setting: string
  /** What can be read, oldest first. It may end with what the player did. */
  story: Step[]
  /** Continuations of this very place that the player took back. */
  rejected: string[]
  /** Whatever else was told in this adventure and can't be read any more. */
  forgotten: string[]
}

const textOf = (steps: Step[]) => steps.map(({ text }) => text).join('\n')

const shuffled = <Item>(items: Item[], random: Random) =>
  items
    .map((item) => ({ item, place: random.next() }))
    .sort((one, other) => one.place - other.place)
    .map(({ item }) => item)

/** The genre's own threads, then those of genres with like surroundings, then all others. */
function threadsFor(genre: string, random: Random) {
  const { scenes } = surroundingsOf(genre)
  const distance = (name: string) => (name === genre ? 0 : surroundingsOf(name).scenes === scenes ? 1 : 2)
  const { genres } = passages()
  return [0, 1, 2].flatMap((far) =>
    shuffled(
      [...genres].flatMap(([name, { threads }]) => (distance(name) === far ? threads : [])),
      random,
    ),
  )
}

/** The next turn of the thread that the story is following, or else the first of another. */
function nextTurn({ seed, genre, story, rejected }: Tale) {
  const told = textOf(story)
  const tried = rejected.join('\n')
  const open = threadsFor(genre, seededRandom(`threads of ${seed}`)).flatMap((thread) => {
    const place = thread.findIndex((turn) => !isIn(told, turn))
    return place < 0 || isIn(tried, thread[place]) ? [] : [{ turn: thread[place], isBegun: place > 0 }]
  })
  return (open.find(({ isBegun }) => isBegun) ?? open[0])?.turn
}

function slotsOf({ name, gender }: Someone, nameSlot: string, prefix = ''): Slots {
  const { he, him, his } = pronouns[gender]
  return { [nameSlot]: name, [`${prefix}he`]: he, [`${prefix}him`]: him, [`${prefix}his`]: his }
}

/** "a vole; lodger; crumbs in his whiskers" says it all, with a capital and a full stop. */
const cardOf = ({ description }: Character) =>
  capital(description) + (/[.!?"…)]$/.test(description) ? '' : '.')

/** Answers what the player did, reminds them of what they did before, and lets the trouble grow. */
export function continueStory(tale: Tale) {
  const { seed, genre, cast, setting, story, rejected, forgotten } = tale
  const random = seededRandom(`${seed}, step ${story.length}, attempt ${rejected.length}`)
  const told = textOf(story)
  const { light, door, road, food, tool, weather, inn, strangers } = surroundingsOf(genre)
  const { places, things } = settingIn(setting)
  const world = { light, door, road, food, tool, weather, place: places[0] ?? `the ${inn}` }
  const { tone = '', people: newcomers = [] } = passages().genres.get(genre) ?? {}
  // Some stories have met people already whom no scenario names.
  const met = strangers.flatMap(([name, gender]) =>
    told.includes(name) ? [{ name, gender, description: '' }] : [],
  )
  const people = [...byNearness(cast), ...met, ...newcomers]
    .filter(({ name }, index, all) => all.findIndex((other) => other.name === name) === index)
    .map(someone)
  const [ally, foe] = people
  const everTold = [told, ...rejected, ...forgotten].join('\n')

  function passage(kinds: string[], slots: Slots) {
    const fresh = kinds
      .flatMap((kind) => passages().answers.get(kind) ?? [])
      .filter((template) => hasSlots(template, { ...world, ...slots }) && !isIn(everTold, template))
    // What speaks of the person or the thing at hand answers better than what would always do.
    const about = (slot: string) => fresh.filter((template) => template.includes(`{${slot}}`))
    const best = kinds[0] === 'talk' ? [about('thing'), about('whom')] : [about('whom'), about('thing')]
    const fitting = [...best, fresh].find((templates) => templates.length)
    return fitting && filled(random.pick(fitting), random, { ...world, ...slots })
  }

  const deeds = story.map((step, index) => (index ? readStep(step, people) : undefined))
  const deed = deeds.at(-1)
  const past = deeds.slice(0, -3).filter((earlier) => earlier?.did || earlier?.said)

  function answer() {
    if (!deed) return undefined
    const { kind, thing } = deed
    const gender = somebodyIn(thing ?? '')
    // "the guard" is somebody, too, even if the story has no name for them.
    const passer =
      thing && gender && gender !== 'many' ? someone({ name: thing, gender, description: '' }) : undefined
    const person = deed.person ?? passer
    const isThing = !gender && !person?.calls.some((call) => new RegExp(call, 'i').test(thing ?? ''))
    const slots = {
      ...slotsOf(person ?? ally, 'who'),
      whom: person?.name,
      thing: isThing ? thing : undefined,
    }
    return passage([kind], slots) ?? passage(['any'], slots)
  }

  /** Somebody enters, something earlier comes back, or the eye falls on something that was there all along. */
  function aside() {
    const turn = story.filter(({ type }) => type === 'continue').length
    const unknown = people.slice(0, Math.max(2, cast.length)).find(({ name }) => !told.includes(name))
    if (unknown && turn % 2 === 0) {
      return passage(['enter'], { ...slotsOf(unknown, 'who'), card: cardOf(unknown) })
    }
    const person = random.pick(people.slice(0, 2))
    const slots = slotsOf(person, 'who')
    // Nobody remembers what was done to them by their own name.
    const others = past.filter((earlier) => !isNamed(person, `${earlier?.did} ${earlier?.said}`))
    if (turn % 3 === 2 && others.length) {
      const { did, said } = random.pick(others)!
      return passage(['remember', `remember ${tone}`], { ...slots, did, said })
    }
    if (turn % 3 === 1 && things.length) {
      return passage(['motif', `motif ${tone}`], { ...slots, motif: random.pick(things) })
    }
    return undefined
  }

  const turn = nextTurn(tale)
  const roles = { ...world, ...slotsOf(ally, 'ally'), ...slotsOf(foe, 'foe', 'f') }
  return [answer(), aside(), turn && filled(turn, random, roles)].filter(Boolean).join('\n\n')
}
