import type { Random } from '../../random'
import { readAction } from './action'
import type { Action } from './action'
import { creatureNamed, introduce } from './creatures'
import {
  called,
  capital,
  inWords,
  listOf,
  lower,
  plural,
  readCount,
  sentence,
  sentencesOf,
  toldOf,
  withArticle,
} from './english'
import { tellFight } from './fights'
import { readStory, tell } from './happenings'
import { passage } from './passages'
import type { Slots } from './passages'
import { linesOf } from './request'
import type { Request } from './request'
import { areaNamed, areasOf, detailOf, eventIn, isPeopled, readScene, relation, secretOf } from './scene'
import type { Actor, Bystander, Scene } from './scene'
import { factsAbout, replyOf } from './talk'

type Outcome = 'never' | 'fail' | 'poor' | 'good' | 'great'

const times = ['dawn', 'morning', 'noon', 'afternoon', 'evening', 'night', 'midnight']

/** Tells a turn from what the game has decided about it. */
export function tellStory(request: Request, random: Random) {
  const scene = readScene(request)
  const instruction =
    request.messages.find((text) =>
      /^(Dev commands|# Ask the DM|Narrate|Storyteller Note|Move the plot)/.test(text),
    ) ?? ''

  const [, order] = /^Dev commands [^]*?this dev command: ([^]*)/.exec(instruction) ?? []
  if (order) return `${sentence(capital(order))}\n\n${eventIn(scene, random)}`
  if (instruction.startsWith('# Ask the DM')) return answerQuestion(instruction, scene, random)
  if (instruction.includes('in fast-forward')) return tellFastForward(scene, random)

  const [, way, encounter] =
    /how the players travel ([^]*?)\. Then narrate how they have this encounter: ([^]*)/.exec(instruction) ??
    []
  if (encounter) return [tellWay(way, scene, random), encounter].join('\n\n')
  const [, journey] = /(The player (?:travels|is interrupted|teleports)[^]*?\.) When/.exec(instruction) ?? []
  if (journey) return tellJourney(journey, scene, random)
  return tellTurn(request, instruction, scene, random)
}

function answerQuestion(instruction: string, scene: Scene, random: Random) {
  const [, signature = 'DM: '] = /^(DM(?: \(\w+\))?: )\[/m.exec(instruction) ?? []
  const question = (instruction.split("'s action--")[1] ?? '').replace(/ask the dm:?/i, '')
  const [known] = factsAbout(question, scene)
  const [actor] = scene.players
  const isLost = /\bwhere (am|are) (i|we)\b/i.test(question)
  const slots = {
    who: () => actor?.name ?? 'You',
    detail: () => (isLost ? whereabouts(scene) : (known ?? detailOf(scene, random, question))),
  }
  const isAnswerable =
    Boolean(known) ||
    relation(scene.place.info, question) > 0 ||
    /\b(here|see|around|where)\b/i.test(question)
  return signature + passage([isAnswerable ? 'ask the dm' : 'ask the dm unknown'], random, slots)
}

const whereabouts = ({ place, region }: Scene) =>
  place.info
    ? `this is ${place.name}, in ${region.name}.`
    : `this is open country, somewhere in ${region.name}.`

const everybody = ({ players }: Scene) => listOf(players.map(({ name }) => name)) || 'They'

function tellFastForward(scene: Scene, random: Random) {
  return passage(['fast forward'], random, {
    sleeps: () => tell('sleeps', { time: 'morning' }, random),
  })
}

function tellWay(way: string, scene: Scene, random: Random) {
  const [, from = 'the old camp'] = /away from (.+?)(?: heading| \(|$)/.exec(way) ?? []
  const direction = /heading (\w+)/.exec(way)?.[1]
  const heading = direction ? `to the ${direction}` : 'on'
  const slots = {
    from: () => (from === 'wilderness' ? 'the camp' : from),
    way: () => heading,
    Way: () => capital(heading),
    who: () => everybody(scene),
  }
  return passage(['journey'], random, slots, scene.told)
}

function tellJourney(journey: string, scene: Scene, random: Random) {
  const [, from = '', distance = '0', direction = ''] =
    /from (.+?) (\d+) kilometers to the (\w+)/.exec(journey) ?? []
  const [, place] = /(?:arriving (?:in the .+? region )?at|teleports to) (.+?)\.$/.exec(journey) ?? []
  const start = from === 'their current position' ? 'the camp' : from
  const way = tellWay(`away from ${start} heading ${direction}`, scene, random)
  const hours = Number(distance) > 25 ? 2 : 1
  const time = tell('turns', { time: times[(times.indexOf(scene.timeOfDay) + hours) % times.length] }, random)
  if (!place) {
    const sight = passage(['sight'], random, {})
    const camp = passage(['arrival in the wild'], random, { sight: () => sight })
    const isNamed = random.chance(0.4)
    const name = isNamed ? ` ${passage(['found place'], random, { place: () => placeNameOf(sight) })}` : ''
    return [way, `${camp}${name} ${time}`, hookFor(scene, random)].join('\n\n')
  }
  const known = scene.knowledge
    .find((text) => text.startsWith(`${place} (`))
    ?.split('): ')
    .pop()
  const arrival = passage(['arrival'], random, {
    place: () => place,
    info: () => known ?? 'From here it looks smaller than its name, and busier.',
  })
  return [way, `${arrival} ${time}`, hookFor(scene, random)].join('\n\n')
}

/** "three standing stones, one of them recent" are Three Standing Stones. */
const placeNameOf = (sight: string) =>
  sight
    .replace(/^an? /, '')
    .replace(/,.*| (with|that|of) .*/, '')
    .split(' ')
    .map(capital)
    .join(' ')

interface Attempt {
  actor: Actor
  action: Action
  outcome: Outcome
  reason: string
}

function readAttempts(instruction: string, { players }: Scene): Attempt[] {
  const attempts = instruction.matchAll(
    /^(.+?) attempts: ([^]*?)(?:\n\[Note: (.*?)\]|\n*$|\n(?=.+? attempts: ))/gm,
  )
  return [...attempts].map(([, name, input, note = '']) => ({
    actor: players.find((player) => player.name === name) ?? { name, he: name, him: name, his: `${name}'s` },
    action: readAction(input),
    outcome: outcomeOf(note),
    reason: /impossible because (.*?)\.*$/.exec(note)?.[1] ?? '',
  }))
}

function outcomeOf(note: string): Outcome {
  if (note.includes('impossible')) return 'never'
  if (note.includes("isn't good enough")) return 'fail'
  if (note.includes('minimally')) return 'poor'
  return /very|amazingly/.test(note) ? 'great' : 'good'
}

function tellTurn(request: Request, instruction: string, scene: Scene, random: Random) {
  const attempts = readAttempts(instruction, scene)
  const damage = linesOf(request.after('Work some of these damage results').split('\n').slice(1).join('\n'))
  // The fight tells of those who hit.
  const isStriking = ({ actor, action }: Attempt) =>
    ['attack', 'call'].includes(action.kind) && damage.some((line) => line.startsWith(actor.name))
  const actions: string[] = []
  for (const attempt of attempts.filter((one) => !isStriking(one))) {
    actions.push(tellAttempt(attempt, scene, random))
    // What one of them has found out isn't news to the next.
    scene.told += `\n${actions[actions.length - 1]}`
  }
  const striking = attempts
    .filter(isStriking)
    .map(({ actor, action }) => sentence(toldOf(actor.name, actor, action.text)))
  // After "Mira attacks" it is she who hits.
  const told = attempts.length === 1 && striking.length === 1 ? attempts[0].actor : undefined

  const [blow = '', ...answer] = tellFight(inOrder(damage), scene, random, told)
  const fight = [[...striking, blow].filter(Boolean).join(' '), ...answer]
  const isFlight = attempts.some(({ action }) => action.kind === 'flee')
  const hasMoved = readStory('moves', actions.join('\n')).length > 0
  const paragraphs = [
    ...(isFlight ? [...fight, ...actions] : [...actions, ...fight]),
    hasMoved ? '' : tellOthers(request, scene),
    blow ? '' : whatElse(attempts, scene, random),
  ].filter(Boolean)
  if (paragraphs.length < scene.paragraphs.min) {
    paragraphs.push(blow ? passage(['lull'], random, {}, scene.told) : eventIn(scene, random))
  }
  return fit(paragraphs, scene.paragraphs.max).join('\n\n')
}

/** Whoever falls this turn has struck before. */
const inOrder = (lines: string[]) => {
  const isLast = (line: string) =>
    lines.some(
      (other) =>
        /near death|dead/.test(other) && other.includes(` to ${line.split(/,| (?=goes|with)/)[0].trim()}`),
    )
  return [...lines.filter(isLast), ...lines.filter((line) => !isLast(line))]
}

/** No more paragraphs than were asked for: the last ones run together. */
const fit = (paragraphs: string[], max: number) =>
  paragraphs.length <= max
    ? paragraphs
    : [...paragraphs.slice(0, max - 1), paragraphs.slice(max - 1).join(' ')]

function tellAttempt(attempt: Attempt, scene: Scene, random: Random) {
  const { actor, action } = attempt
  if (scene.fallen.includes(actor.name)) {
    return passage(['fallen'], random, { who: () => actor.name }, scene.told)
  }
  const listener = findPerson(action, scene)
  const slots = slotsFor(attempt, listener, scene, random)
  return passage(headingsFor(attempt, listener, scene), random, slots, scene.told)
}

/** Where to look for a passage, the most fitting first. */
function headingsFor({ actor, action, outcome }: Attempt, listener: Bystander | undefined, scene: Scene) {
  const { kind } = action
  const isTrade = kind === 'give' || kind === 'sell'
  const isTalk = ['talk', 'recruit', 'part'].includes(kind)
  const isBeast = listener && creatureNamed(`${listener.name} ${listener.info}`)?.isMute
  if (outcome === 'never') return ['any never']
  if (kind === 'attack' && meansTheDead(action, scene)) return ['attack the dead']
  if (kind === 'attack' && !scene.people.some((person) => isFoe(person, action))) return ['attack alone']
  if (kind === 'loot' && !findBody(action, scene)) return ['loot fail']
  if (kind === 'rest' && isWatched(scene)) return ['rest disturbed']
  if (kind === 'talk' && otherPlayer(actor, action, scene)) return ['talk to a player']
  if (!listener && (isTalk || isTrade)) {
    return [isPeopled(scene.place.info) ? 'talk to strangers' : 'talk alone']
  }
  if (isTrade && !ownThing(action, scene.belongings[actor.name] ?? [])) return ['give nothing']
  if (isBeast && isTalk) return ['talk to a beast']
  if (isBeast && isTrade) return ['feed a beast']
  return [`${kind} ${outcome}`, `${kind} ${outcome === 'fail' ? 'fail' : 'good'}`, `any ${outcome}`]
}

/** Whom the words name or describe, else whoever spoke last. */
function findPerson({ text }: Action, { people, recent }: Scene): Bystander | undefined {
  const alive = people.filter(({ status }) => status !== 'dead')
  const lastHeard = ({ name }: Bystander) => recent.lastIndexOf(`says ${called(name)}`)
  return (
    alive.find((person) => isMeant(person, text)) ??
    alive.find(({ info }) => relation(sentencesOf(info)[0] ?? '', text) > 0) ??
    alive.sort((one, other) => lastHeard(other) - lastHeard(one))[0]
  )
}

function isMeant({ name }: { name: string }, text: string) {
  const spoken = new Set(text.toLowerCase().match(/[\p{L}'-]+/gu))
  return name
    .toLowerCase()
    .split(' ')
    .some((part) => part.length > 2 && part !== 'the' && spoken.has(part))
}

/** Another player whom the words name, who can answer for themselves. */
const otherPlayer = (actor: Actor, { text }: Action, { players, people }: Scene) =>
  people.some((person) => isMeant(person, text))
    ? undefined
    : players.find((player) => player.name !== actor.name && isMeant(player, text))

/** Whom one would hit without being told. */
const isFoe = (person: Bystander, { text }: Action) =>
  person.status !== 'dead' && (isMeant(person, text) || isEnemy(person))

const meansTheDead = ({ text }: Action, { people }: Scene) => {
  const meant = people.filter((person) => isMeant(person, text))
  return meant.length > 0 && meant.every(({ status }) => status === 'dead')
}

const findBody = ({ text }: Action, { people }: Scene) => {
  const dead = people.filter(({ status }) => status === 'dead')
  return dead.find((person) => isMeant(person, text)) ?? dead[0]
}

function slotsFor(
  { actor, action, reason }: Attempt,
  listener: Bystander | undefined,
  scene: Scene,
  random: Random,
): Slots {
  const who = actor.name
  const npc = listener ? called(listener.name) : 'somebody'
  const owned = scene.belongings[who] ?? []
  const coin = owned.find((item) => /shilling|coin|penn|gold|silver|crown|token/i.test(item)) ?? 'coin'
  const thing = thingOf(action, owned, scene.recent)
  return {
    Act: () => toldOf(who, actor, action.text).replace(/[.!]+$/, ''),
    who: () => who,
    he: () => actor.he,
    He: () => capital(actor.he),
    him: () => actor.him,
    other: () => otherPlayer(actor, action, scene)?.name ?? npc,
    his: () => actor.his,
    npc: () => npc,
    nhe: () => npc,
    thing: () => action.object.replace(/^(the|an?|some|his|her|their|my)\s+/i, '') || 'such thing',
    reason: () => (reason.startsWith(who) ? reason : lower(reason)),
    Reason: () => capital(reason),
    detail: () => detailOf(scene, random, action.text),
    secret: () => secretOf(scene, random, action.text),
    event: () => eventIn(scene, random),
    reply: () => (listener ? replyOf(listener, action.text, scene, random) : ''),
    arrival: () => tellMove(action, scene, random),
    gains: () => tell('gains', { who, item: thing }, random),
    gives: () => tell('loses', { who, item: thing }, random),
    uses: () =>
      owned.some((item) => thing.includes(item))
        ? `${tell('loses', { who, item: thing }, random)} ${tell('feels', { who, item: thing.replace(/^an? /, '') }, random)}`
        : '',
    comes: () => introduce(scene.region.info, false, random),
    spends: () =>
      owned.some((item) => thing.includes(item)) ? tell('loses', { who, item: thing }, random) : '',
    meets: () => introduce(scene.region.info, true, random, scene.players.length + 1),
    pays: () => tell('loses', { who, item: `${random.whole(2, 4)} ${coin}s` }, random),
    coins: () => tell('gains', { who, item: `${random.whole(2, 6)} ${coin}s` }, random),
    loot: () => {
      const body = findBody(action, scene)
      return wasLooted(body, scene)
        ? 'Somebody has been here before, and has left nothing but the lint.'
        : tellLoot(who, body, coin, random)
    },
    ...Object.fromEntries(
      (['tires', 'bruises', 'ebbs'] as const).map((happening) => [
        happening,
        () => tell(happening, { who }, random),
      ]),
    ),
    warms: () => (listener ? tell('warms', { npc, who }, random) : ''),
    cools: () => (listener ? tell('cools', { npc, who }, random) : ''),
    escapes: () =>
      [tell('escapes', { who }, random), tellRefuge(action, scene, random)].filter(Boolean).join(' '),
    joins: () => tell('joins', { npc }, random),
    parts: () => tell('parts', { npc }, random),
    learns: () => tell('learns', { who, ability: abilityOf(action) }, random),
  }
}

/** What the player has of what the words name: "the biscuit" is the ship's biscuit, if there is no other. */
function ownThing({ text }: Action, owned: string[]) {
  const words = text.toLowerCase()
  const isSaid = (part: string) => words.includes(part.toLowerCase())
  return (
    owned.filter(isSaid).sort((one, other) => other.length - one.length)[0] ??
    owned.find((item) => isSaid(` ${item.split(' ').pop()}`))
  )
}

/** The thing that an action is about: one that the player has, or whatever the words name. */
function thingOf(action: Action, owned: string[], recent: string) {
  // "Buy a rope for two shillings" is not about the shillings.
  const own = action.kind !== 'buy' && ownThing(action, owned)
  const { count } = readCount(action.object)
  if (own) return count > 1 ? `${inWords(count)} ${plural(own)}` : withArticle(own)
  const named = action.object.replace(/^(the|an?|his|her|their|my|this|that)\s+/i, '')
  if (!named || /^(it|them|everything|something|anything|all|things?)$/i.test(named)) {
    return thingOnOffer(recent) ?? 'a small brass key'
  }
  return named.startsWith('some ') ? named : withArticle(named)
}

/** What the last turn has left lying about, or in an open hand. */
const thingOnOffer = (recent: string) =>
  [...recent.matchAll(/\b(?:lies|There is) (an? [a-z ]+?)(?: under the|\.)/g)].pop()?.[1]

const abilityOf = ({ object, text }: Action) =>
  (object || text.split(' ').slice(-2).join(' '))
    .replace(/^(with |in )?((the|a|an|my|his|her)\s+)?/i, '')
    .split(' ')
    .slice(0, 4)
    .map(capital)
    .join(' ')

/** In a town one arrives in another part of it. */
function tellMove({ text }: Action, scene: Scene, random: Random) {
  const target = areaNamed(text, scene)
  if (!target) return detailOf(scene, random, text)
  return `${tell('moves', { area: target.name }, random)} ${sentence(target.description)}`
}

/** Whoever runs away in a town comes out somewhere else in it. */
function tellRefuge({ text }: Action, scene: Scene, random: Random) {
  const here = readStory('moves', scene.told).pop()?.area ?? ''
  const others = areasOf(scene.place).filter(({ name }) => lower(name) !== lower(here))
  if (others.length === 0) return ''
  const { name, description } = areaNamed(text, scene) ?? random.pick(others)
  return `${tell('moves', { area: name }, random)} ${sentence(sentencesOf(description)[0])}`
}

const wasLooted = (body: Bystander | undefined, { told }: Scene) =>
  told.split(/[.\n]/).some((line) => /\bloot/i.test(line) && body && line.includes(body.name))

function tellLoot(who: string, body: Bystander | undefined, coin: string, random: Random) {
  const leaves = body ? creatureNamed(`${body.name} ${body.info}`)?.leaves : undefined
  return [
    ...(leaves ? [tell('gains', { who, item: withArticle(random.pick(leaves)) }, random)] : []),
    tell('gains', { who, item: `${random.whole(2, 9)} ${coin}s` }, random),
  ].join(' ')
}

/** What the others do meanwhile, as the game lists it: a name, an act, and how it went. */
function tellOthers(request: Request, { players }: Scene) {
  const lines = request.after('These are the actions of NPCs.')
  const acts = [...lines.matchAll(/^([^:\n]+): (.+)\n\[Result: (.+)\]$/gm)]
  return acts
    .slice(0, 3)
    .map(([, name, act, result]) => {
      const told = capital(act.startsWith(name) ? act : `${called(name)} ${lower(act)}`)
      const isMissed = /failure|disrupted|impossible/.test(result)
      return sentence(isMissed ? `${told.replace(/\.$/, '')}, to no effect` : told)
    })
    .filter((act) => !players.some(({ name }) => act.startsWith(`${name} `)))
    .join(' ')
}

const isEnemy = ({ name, info, relationship }: Bystander) =>
  Boolean(!info && creatureNamed(name)?.isHostile) || /Hostile|Antagonist|Nemesis/.test(relationship)

/** Nobody sleeps beside an enemy. */
const isWatched = ({ people }: Scene) => people.some((person) => !person.status && isEnemy(person))

/** The world goes on: the storyteller's plan, a new hour, somebody with a question. */
function whatElse(attempts: Attempt[], scene: Scene, random: Random) {
  if (attempts.some(({ action }) => action.kind === 'rest') && !isWatched(scene)) {
    const sleeps = () => tell('sleeps', { time: 'morning' }, random)
    return passage(
      [isPeopled(scene.place.info) ? 'rest' : 'rest in the wild'],
      random,
      { sleeps },
      scene.told,
    )
  }
  const planned = sentencesOf(scene.plan.replace(/\bthe players?\b/g, everybody(scene))).find(
    (part) => !isAdvice(part) && !scene.told.includes(part.slice(0, 45)),
  )
  const hour = times.indexOf(scene.timeOfDay)
  // An hour takes a few turns.
  const isLater = readStory('turns', scene.recent).length === 0 && random.chance(0.4)
  const time = hour < 0 || isLater ? tell('turns', { time: times[(hour + 1) % times.length] }, random) : ''
  const event =
    attempts.length === 0
      ? passage(['quiet turn'], random, { event: () => eventIn(scene, random) }, scene.told)
      : ''
  // Out in the open, somebody always finds the fire.
  const isFound =
    !scene.place.info &&
    !scene.people.length &&
    !readStory('appears', scene.told).length &&
    random.chance(0.3)
  const next =
    planned ??
    (isFound
      ? introduce(scene.region.info, true, random, scene.players.length + 1)
      : attempts.length === 0 || random.chance(0.45)
        ? hookFor(scene, random)
        : '')
  return [event, time, next].filter(Boolean).join(' ')
}

/** Some of a plan tells the storyteller how to go about it. */
const isAdvice = (text: string) =>
  /^(let|give|plant|never|always|do not|don't|each|if|they may|meanwhile|somewhere|keep|make|show|bring)\b/i.test(
    text,
  )

const hookFor = (scene: Scene, random: Random) =>
  passage(['hook'], random, { who: () => scene.players[0]?.name ?? 'somebody' }, scene.told, scene.turn)
