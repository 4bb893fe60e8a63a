/*
 * Turns one request into prose by trying the kinds of instruction in a fixed order: a dev command,
 * a question to the DM, a fast-forward, a journey with or without an encounter, and otherwise an
 * ordinary turn. All of them start from one scene read from the request. In an ordinary turn the
 * result of each attempt is added to scene.told, which later steps search for what has been said
 * already. Blows, the acts of others and, without a fight, news of the world are gathered next,
 * and the paragraphs are then brought towards the count the scene asks for.
 */
import type { Random } from '../../random'
import { actOf, readAttempts, tellAttempt } from './attempts'
import type { Attempt } from './attempts'
import { isWatched } from './bystanders'
import { introduce } from './creatures'
import { briefly, called, capital, lower, sentence, sentencesOf } from './english'
import { tellFight } from './fights'
import { readStory, tell } from './happenings'
import { tellJourney, tellWay } from './journey'
import { holdsPassage, passage } from './passages'
import { linesOf } from './request'
import type { Request } from './request'
import {
  areaNamed,
  detailOf,
  eventIn,
  everybody,
  isPeopled,
  readScene,
  relation,
  spotIn,
  tellHour,
} from './scene'
import type { Scene } from './scene'
import { factsAbout } from './talk'
import { isAboutThread, nextStep } from './threads'

/** Tells a turn from what the game has decided about it. */
export function tellStory(request: Request, random: Random) {
  const scene = readScene(request)
  // The pattern is anchored to the start of a whole message, so the same words further down don't
  // count. Without a match the instruction is empty and the request is told as an ordinary turn.
  const instruction =
    request.messages.find((text) =>
      /^(Dev commands|# Ask the DM|Narrate|Storyteller Note|Move the plot)/.test(text),
    ) ?? ''

  const [, order] = /^Dev commands [^]*?this dev command: ([^]*)/.exec(instruction) ?? []
  if (order) return `${sentence(capital(order))}\n\n${eventIn(scene, random)}`
  if (instruction.startsWith('# Ask the DM')) return answerQuestion(instruction, scene, random)
  if (instruction.includes('in fast-forward')) return tellFastForward(scene, random)

  // An encounter is looked for before a plain journey, so an instruction that fits both patterns
  // keeps its encounter. The encounter's text, line breaks included, is passed on word for word.
  const [, way, encounter] =
    /how the players travel ([^]*?)\. Then narrate how they have this encounter: ([^]*)/.exec(instruction) ??
    []
  if (encounter)
    return [`${tellWay(way, scene, random)} ${tellHour(scene, 1, random)}`, encounter].join('\n\n')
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
  // A known fact, some bearing on the place, or a general word such as "here" or "where" is enough
  // for an answer. Otherwise the heading for the unknown is used.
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

function tellFastForward(scene: Scene, random: Random) {
  return passage(['fast forward'], random, {
    sleeps: () => tell('sleeps', { time: 'morning' }, random),
  })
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
    scene.spot = spotIn(scene.place, scene.told)
  }
  const striking = attempts.filter(isStriking).map(({ actor, action }) => sentence(actOf({ actor, action })))
  // After "Mira attacks" it is she who hits.
  const told = attempts.length === 1 && striking.length === 1 ? attempts[0].actor : undefined

  const [blow = '', ...answer] = tellFight(inOrder(damage), scene, random, told)
  const fight = [[...striking, blow].filter(Boolean).join(' '), ...answer]
  const isFlight = attempts.some(({ action }) => action.kind === 'flee')
  // Movement is read from the prose just written and not from the attempts, so what counts is how
  // they were told. Once somebody has moved, the acts of the others are left out.
  const hasMoved = readStory('moves', actions.join('\n')).length > 0
  const others = hasMoved ? '' : tellOthers(request, scene)
  const [meanwhile, next] = blow ? [] : whatElse(attempts, scene, random)
  const paragraphs = [
    ...(isFlight ? [...fight, ...actions] : [...actions, ...fight]),
    // Nobody looks at who mends a strap when there is news.
    (meanwhile || next) && holdsPassage(['pastime'], others) ? '' : others,
    meanwhile,
    next,
  ].filter((paragraph) => paragraph !== undefined && paragraph !== '')
  if (paragraphs.length < scene.paragraphs.min) {
    // The copy adds this turn's paragraphs to what has been told, so the filler is chosen in view
    // of them while the scene itself stays as it was.
    const now = { ...scene, told: [scene.told, ...paragraphs].join('\n') }
    paragraphs.push(blow ? passage(['lull'], random, {}, now.told) : eventIn(now, random))
  }
  // With a maximum of 3 and five paragraphs, the first two stay and the last three become one, so
  // no text is dropped.
  return fit(paragraphs, scene.paragraphs.max).join('\n\n')
}

/** Whoever falls this turn has struck before. */
const inOrder = (lines: string[]) => {
  // The attacker is the text before the first comma, or before " goes" or " with". If another line
  // has " to" and that name, and says "near death" or "dead", the attacker's own line moves to the
  // front, since the fallen can't strike afterwards.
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

/** What the others do meanwhile, as the game lists it: a name, an act, and how it went. */
function tellOthers(request: Request, { players, told }: Scene) {
  const lines = request.after('These are the actions of NPCs.')
  const acts = [...lines.matchAll(/^([^:\n]+): (.+)\n\[Result: (.+)\]$/gm)]
  return acts
    .slice(0, 3)
    .map(([, name, act, result]) => {
      const who = told.includes(name) ? briefly(name) : called(name)
      const deed = capital(act.startsWith(name) ? act : `${who} ${lower(act)}`)
      const isMissed = /failure|disrupted|impossible/.test(result)
      return sentence(isMissed ? `${deed.replace(/\.$/, '')}, to no effect` : deed)
    })
    .filter((act) => !players.some(({ name }) => act.startsWith(`${name} `)))
    .join(' ')
}

/** The world goes on, in paragraphs: a new hour, the storyteller's plan, somebody with a question. */
function whatElse(attempts: Attempt[], scene: Scene, random: Random) {
  if (attempts.some(({ action }) => action.kind === 'rest') && !isWatched(scene)) {
    const sleeps = () => tell('sleeps', { time: 'morning' }, random)
    const heading = isPeopled(scene.place.info) ? 'rest' : 'rest in the wild'
    // Only one paragraph comes back, so tellTurn finds undefined in the second place and filters
    // it out. A night's sleep leaves no room for the plan or the hour.
    return [passage([heading], random, { sleeps }, scene.told)]
  }
  const planned = nextOfPlan(scene)
  // An hour takes a few turns.
  const isLater = readStory('turns', scene.recent).length === 0 && random.chance(0.4)
  const time = !scene.timeOfDay || isLater ? tellHour(scene, 1, random) : ''
  const isQuiet = attempts.length === 0
  const slots = { event: () => eventIn(scene, random), who: () => everybody(scene) }
  const event = isQuiet ? passage(['quiet turn'], random, slots, scene.told, scene.turn) : ''
  // Out in the open, somebody always finds the fire.
  const isFound =
    !scene.place.info &&
    !scene.people.length &&
    !readStory('appears', scene.told).length &&
    random.chance(0.3)
  // A sentence of the plan ends the choice, then comes a stranger at the fire, then the next step
  // of a thread. The chance of 0.45 is drawn only when somebody acts and no attempt is about a
  // thread.
  const next =
    planned ??
    (isFound
      ? introduce(scene.region.info, true, random, scene.players.length + 1)
      : isQuiet || attempts.some(({ action }) => isAboutThread(action.text, scene)) || random.chance(0.45)
        ? nextStep(scene, random)
        : '')
  // The hour alone is no news.
  const meanwhile = event || (time && !next ? eventIn(scene, random) : '')
  return [[time, meanwhile].filter(Boolean).join(' '), next]
}

/** What the plan has in store after what has been told of it. When that takes the players along, they arrive. */
function nextOfPlan(scene: Scene) {
  const parts = sentencesOf(scene.plan.replace(/\bthe players?\b/g, everybody(scene))).filter(
    (part) => !isAdvice(part),
  )
  // Sentences count as told by their first 45 characters. If B is the last one told of A, B and C,
  // 1 + 1 = 2 picks C. If none is told, -1 + 1 = 0 picks A. After C, at(3) is undefined and
  // whatElse looks elsewhere.
  const next = parts.findLastIndex((part) => scene.told.includes(part.slice(0, 45))) + 1
  const part = parts.at(next)
  const isCarried = part && /\b(carr(y|ies)|takes?|brings?|leads?) .* to\b/.test(part)
  const area = isCarried ? areaNamed(part, scene) : undefined
  // Only the first four characters go through lower, so "The Claims Hall" is split into "The " and
  // "Claims Hall" and the capitals of the name stay.
  return area ? `${part} This is ${lower(area.name.slice(0, 4))}${area.name.slice(4)}.` : part
}

/** Some of a plan tells the storyteller how to go about it. */
const isAdvice = (text: string) =>
  /^(let|give|plant|never|always|do not|don't|each|if|they may|meanwhile|somewhere|keep|make|show|bring)\b/i.test(
    text,
  )
