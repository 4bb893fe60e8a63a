/*
 * Reads the players' attempts out of an instruction and tells each as a piece of the story.
 * readAttempts finds the player, the action and the outcome that the game has noted. tellAttempt
 * then settles what "it" means and who is spoken to, lets headingsFor choose where to look for a
 * passage, and gives that passage the slots from slotsFor to fill its gaps. What happened before
 * is read back from scene.told, which is how looted bodies and dropped things are remembered.
 */
import type { Random } from '../../random'
import { readAction } from './action'
import type { Action } from './action'
import { errandWith, talkBusiness } from './bargains'
import { absentee, findBody, findPerson, isFoe, isWatched, meansTheDead, otherPlayer } from './bystanders'
import { creatureNamed, introduce } from './creatures'
import {
  briefly,
  called,
  capital,
  inSentence,
  lower,
  readCount,
  sentence,
  sentencesOf,
  toldOf,
  withArticle,
} from './english'
import { readStory, tell } from './happenings'
import { fateOf } from './ledger'
import { findMeant, quoteSpeech } from './naming'
import { passage } from './passages'
import type { Slots } from './passages'
import { areaNamed, areasOf, detailOf, eventIn, isPeopled, secretOf } from './scene'
import type { Actor, Bystander, Scene } from './scene'
import { replyOf } from './talk'
import { isAboutThread } from './threads'
import { deliver, isMisdirected, lossOf, ownThing, thingOf } from './things'

/**
 * These words become part of the headings, as in "climb good", so they must stay the same as in
 * the passages.
 */
type Outcome = 'never' | 'fail' | 'poor' | 'good' | 'great'

/** Something that a player tries. */
export interface Attempt {
  actor: Actor
  action: Action
  outcome: Outcome
  /**
   * What follows "impossible because" in the note, without the full stops at its end; empty for
   * other notes.
   */
  reason: string
}

/** What each player tries, and how it goes, as the game has decided it. */
export function readAttempts(instruction: string, { players, people }: Scene): Attempt[] {
  // The note has to be tried before the line end: with the m flag $ matches at the end of each
  // line, and would close the attempt before a note on the next line is read.
  const attempts = instruction.matchAll(
    /^(.+?) attempts: ([^]*?)(?:\n\[Note: (.*?)\]|\n*$|\n(?=.+? attempts: ))/gm,
  )
  // A name that no player has still gets an actor, with the name in place of the pronouns. A
  // missing note counts as an empty one, and so as a good outcome.
  return [...attempts].map(([, name, input, note = '']) => ({
    actor: players.find((player) => player.name === name) ?? { name, he: name, him: name, his: `${name}'s` },
    action: readAction(quoteSpeech(input, [...people, ...players])),
    outcome: outcomeOf(note),
    reason: /impossible because (.*?)\.*$/.exec(note)?.[1] ?? '',
  }))
}

/**
 * The first phrase that fits decides. A note with none of them, or an empty one, is good.
 */
function outcomeOf(note: string): Outcome {
  if (note.includes('impossible')) return 'never'
  if (note.includes("isn't good enough")) return 'fail'
  if (note.includes('minimally')) return 'poor'
  return /very|amazingly/.test(note) ? 'great' : 'good'
}

/** "Give it to Nan" is about what the player got hold of last, and "pick it up" about what was put down here. */
function withThing(action: Action, { name }: Actor, { told, spot }: Scene): Action {
  // objectOf leaves such a pronoun standing alone; an object that is named needs no looking up.
  if (!/^(it|them|that|this)$/i.test(action.object)) return action
  const isTaken = action.kind === 'take'
  if (!isTaken && !['give', 'drop', 'sell', 'use', 'throw', 'read'].includes(action.kind)) return action
  // For "take" the last thing that anybody dropped at this spot counts, for the others the last
  // thing this player gained.
  const last = readStory(isTaken ? 'drops' : 'gains', told)
    .filter(({ who, place }) => (isTaken ? place === inSentence(spot) : who === name))
    .pop()
  // "a brass key" becomes "the brass key", in a copy of the action. If the story tells of no such
  // thing, the pronoun stays.
  return last?.item ? { ...action, object: last.item.replace(/^an? /, 'the ') } : action
}

export function tellAttempt({ actor, ...typed }: Attempt, scene: Scene, random: Random) {
  // Comes before all else, since the listener, the headings and the slots read the object from
  // this action.
  const action = withThing(typed.action, actor, scene)
  const attempt = { ...typed, actor, action }
  // Whoever has fallen does nothing more, whatever outcome was noted.
  if (scene.fallen.includes(actor.name)) {
    return passage(['fallen'], random, { who: () => actor.name }, scene.told)
  }
  const listener = findPerson(actor, action, scene)
  const slots = slotsFor(attempt, listener, scene, random)
  return capital(passage(headingsFor(attempt, listener, scene), random, slots, scene.told))
}

/** What a blow or a throw goes at: "the guard" of "throw a biscuit at the guard". */
const aimOf = ({ text, object }: Action) => /\b(?:at|against) ([^,.!]+)/.exec(text)?.[1] ?? object

/** Where to look for a passage, the most fitting first. */
function headingsFor({ actor, action, outcome }: Attempt, listener: Bystander | undefined, scene: Scene) {
  // The checks below run from the top, and the first that fits ends the search. Most of them catch
  // deeds that lack a target, a thing or a listener, which the noted outcome says nothing about;
  // moving one changes which of two fitting passages is told.
  const { kind } = action
  const isTrade = kind === 'give' || kind === 'sell'
  const isTalk = ['talk', 'recruit', 'part'].includes(kind)
  // Without a listener, or with one who is no known creature, this is undefined and counts as no.
  const isBeast = listener && creatureNamed(`${listener.name} ${listener.info}`)?.isMute
  const owned = scene.belongings[actor.name] ?? []
  const isDead = meansTheDead(action, scene)
  const other = otherPlayer(actor, action, scene)
  // Stands before the checks of target and belongings, so that the reason given by the game is
  // what gets told.
  if (outcome === 'never') return ['any never']
  if (kind === 'attack' && isDead) return ['attack the dead']
  if (kind === 'attack' && !scene.people.some((person) => isFoe(person, action))) {
    // With no foe here, an aim that begins with a capital or with "the", "that" or "this" means
    // somebody who is missing: "attack Nan". "swing at shadows" and "attack that way" are blows at
    // nothing.
    return [/^([A-Z]|(the|that|this) (?!way))/.test(aimOf(action)) ? 'attack the absent' : 'attack alone']
  }
  if (isTalk && !other && absentee(action, scene)) return ['talk to the absent']
  if ((isTalk || isTrade) && isDead) return ['talk to the dead']
  if (kind === 'look' && isDead) return ['look at the dead']
  if (kind === 'loot' && !findBody(action, scene)) return ['loot fail']
  if (kind === 'rest' && isWatched(scene)) return ['rest disturbed']
  if (kind === 'talk' && other) return ['talk to a player']
  // A purchase needs somebody who can speak, or else a place with people in it.
  if (kind === 'buy' && (!listener || isBeast) && !isPeopled(scene.place.info)) return ['buy alone']
  // What the player doesn't have can't change hands, so this comes before the question of who
  // receives it.
  if (isTrade && !ownThing(action, owned)) return [listener || other ? 'give nothing' : 'drop nothing']
  if (isTrade && isMisdirected(thingOf(action, owned, scene), scene)) return ['give to the wrong one']
  if (isTrade && other) return ['give to a player']
  if (!listener && (isTalk || isTrade)) {
    return [isPeopled(scene.place.info) ? 'talk to strangers' : 'talk alone']
  }
  if (kind === 'drop' && !ownThing(action, owned)) return ['drop nothing']
  // Robbing a person, or somebody in a peopled place, goes on to the checks and outcomes below.
  if (kind === 'rob') {
    if (other) return ['rob a player']
    if (isBeast) return ['rob a beast']
    if (!listener && !isPeopled(scene.place.info)) return ['rob alone']
  }
  if (isBeast && isTalk) return ['talk to a beast']
  if (isBeast && isTrade) return ['feed a beast']
  if (kind === 'move' && goalBeyond(action, scene)) return ['move nowhere']
  // The last special case: a heading from here takes the place of the one by outcome.
  const lost = lossOf(actor, action, scene)
  if (lost) return [lost]
  // From exact to general: a great climb looks under "climb great", "climb good" and "any great".
  // A failed one never falls back on a good passage of its kind, but goes on to "any fail".
  return [`${kind} ${outcome}`, `${kind} ${outcome === 'fail' ? 'fail' : 'good'}`, `any ${outcome}`]
}

/** What somebody does, in words that don't say yet how it ends. */
export const actOf = ({ actor, action }: Pick<Attempt, 'actor' | 'action'>) =>
  toldOf(actor.name, actor, action.text).replace(
    /\b(kill|slay|murder|behead)s\b/,
    (_, verb: string) => `tries to ${verb}`,
  )

function slotsFor(
  { actor, action, reason }: Attempt,
  listener: Bystander | undefined,
  scene: Scene,
  random: Random,
): Slots {
  const who = actor.name
  const npc = listener ? called(listener.name) : 'somebody'
  const owned = scene.belongings[who] ?? []
  // The first coin-like belonging names the money; without one it is plain "coin", which gives "3
  // coins" below.
  const coin = owned.find((item) => /shilling|coin|penn|gold|silver|crown|token/i.test(item)) ?? 'coin'
  const thing = thingOf(action, owned, scene)
  // Keeps uses, spends and lands silent about a thing that the player doesn't own.
  const has = ownThing(action, owned) !== undefined
  const other = otherPlayer(actor, action, scene)
  // Looks up what became of the object, for holder and place, and only when one of them is asked.
  const fate = () => fateOf(action.object, scene.told)
  const spot = inSentence(scene.spot)
  // Each slot is a function, so one that isn't asked for draws no random number and tells of
  // nothing. A gain or loss is thus worded only for a passage that calls for it.
  return {
    Act: () => actOf({ actor, action }).replace(/[.!]+$/, ''),
    Foe: () => capital(aimOf(action)),
    goal: () => goalBeyond(action, scene) ?? 'that place',
    absent: () => absentee(action, scene) ?? 'Nobody',
    label: () => capital(errandWith(thing, scene)?.place ?? ''),
    who: () => who,
    he: () => actor.he,
    He: () => capital(actor.he),
    him: () => actor.him,
    other: () => other?.name ?? npc,
    holder: () => fate()?.npc ?? fate()?.who ?? 'Somebody',
    place: () => fate()?.place ?? spot,
    spot: () => spot,
    his: () => actor.his,
    npc: () => (listener ? briefly(listener.name) : npc),
    nhe: () => (listener ? briefly(listener.name) : npc),
    // The article goes, so that a passage can set its own: "the rusty key" gives "rusty key".
    thing: () => action.object.replace(/^(the|an?|another|some|his|her|their|my)\s+/i, '') || 'such thing',
    // A reason that begins with the player's name keeps its capital in mid-sentence.
    reason: () => (reason.startsWith(who) ? reason : lower(reason)),
    Reason: () => capital(reason),
    // What it is about tells for itself what comes next.
    detail: () => (isAboutThread(action.text, scene) ? '' : detailOf(scene, random, action.text)),
    secret: () => secretOf(scene, random, action.text),
    event: () => eventIn(scene, random),
    // Business goes first; when talkBusiness has nothing to say, the listener gives an ordinary
    // reply.
    reply: () =>
      listener
        ? (talkBusiness(listener, actor, action.text, coin, scene, random) ??
          replyOf(listener, action.text, scene, random))
        : '',
    arrival: () => tellMove(action, scene, random),
    // tell and readStory use the same names for happenings: what is worded as "gains" here is what
    // withThing searches for under "gains".
    gains: () => tell('gains', { who, item: thing }, random),
    // deliver may have nothing to add; the filter keeps an empty text from leaving a stray space.
    // The same holds for drops and escapes.
    gives: () =>
      [
        tell('hands', { who, item: thing, npc: capital(other?.name ?? npc) }, random),
        deliver(thing, scene, random),
      ]
        .filter(Boolean)
        .join(' '),
    drops: () =>
      [tell('drops', { who, item: thing, place: spot }, random), deliver(thing, scene, random)]
        .filter(Boolean)
        .join(' '),
    uses: () =>
      has
        ? [
            tell('finishes', { who, item: thing }, random),
            tell('feels', { who, item: readCount(thing).name }, random),
          ].join(' ')
        : '',
    comes: () => introduce(scene.region.info, false, random),
    spends: () => (has ? tell('loses', { who, item: thing }, random) : ''),
    // "throw the ring into the well" loses it for good, while "throw the ring at the wall" leaves
    // it at this spot, where a later "pick it up" can find it.
    lands: () => {
      if (!has) return ''
      const isLost = /\b(fire|flames|water|sea|river|basin|pool|well|window|drain|pit)\b/i.test(action.text)
      return isLost
        ? tell('loses', { who, item: thing }, random)
        : tell('drops', { who, item: thing, place: spot }, random)
    },
    meets: () => introduce(scene.region.info, true, random, scene.players.length + 1),
    pays: () => tell('loses', { who, item: `${random.whole(2, 4)} ${coin}s` }, random),
    coins: () => tell('gains', { who, item: `${random.whole(2, 6)} ${coin}s` }, random),
    // A body that was emptied before yields no second gain.
    loot: () => {
      const body = findBody(action, scene)
      return !body || wasLooted(body, scene)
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

/**
 * "practise with the longbow" has no object, so the last two words, "the longbow", are taken and
 * become "Longbow". A name is cut to four words.
 */
const abilityOf = ({ object, text }: Action) =>
  (object || text.split(' ').slice(-2).join(' '))
    .replace(/^(with |in )?((the|a|an|my|his|her)\s+)?/i, '')
    .split(' ')
    .slice(0, 4)
    .map(capital)
    .join(' ')

/** In a town one arrives in another part of it. */
function tellMove({ text }: Action, scene: Scene, random: Random) {
  // An area named in the text goes before the way out, which is sought only for words of leaving.
  // With neither, a detail of the place is told and nobody moves.
  const target =
    areaNamed(text, scene) ?? (/\b(leave|exit|out|outside)\b/i.test(text) ? wayOut(scene) : undefined)
  if (!target) return detailOf(scene, random, text)
  return `${tell('moves', { area: target.name }, random)} ${sentence(target.description)}`
}

/** A place with a name that can't be reached in a few steps. */
function goalBeyond({ text }: Action, scene: Scene) {
  // Finds a name with capitals: "walk to Gull Rock" gives "Gull Rock", but "walk to the market"
  // gives none, and then the result is undefined in any case.
  const [, goal] = /\bto ((?:the )?[A-Z][\w']+(?: [A-Z][\w']+)*)/.exec(text) ?? []
  // A person or player is a goal within reach too, as in "go to Nan".
  const isKnown =
    areaNamed(text, scene) || findMeant(goal ?? '', [...scene.people, ...scene.players]).length > 0
  return isKnown ? undefined : goal
}

/** Where the door leads, as far as it is said of the place or of what lies behind it. */
function wayOut({ place, spot }: Scene) {
  const areas = areasOf(place)
  // "The Old Quay" counts as named where a description says just "Old Quay".
  const isNamed = (name: string, text = '') => text.includes(name.replace(/^The /, ''))
  // Undefined when the spot is none of the areas; then only an area that mentions the spot can be
  // the way out.
  const here = areas.find(({ name }) => name === spot)
  // It is enough that one of the two descriptions mentions the other place. Of several such areas
  // the first is taken.
  return areas.find(
    (area) => area !== here && (isNamed(area.name, here?.description) || isNamed(spot, area.description)),
  )
}

/** Whoever runs away in a town comes out somewhere else in it. */
function tellRefuge({ text }: Action, scene: Scene, random: Random) {
  const others = areasOf(scene.place).filter(({ name }) => name !== scene.spot)
  // Without another area there is nowhere to come out, and the escape is told alone.
  if (others.length === 0) return ''
  // A place the player names is preferred to chance. Of its description only the first sentence is
  // told, unlike in tellMove.
  const { name, description } = areaNamed(text, scene) ?? random.pick(others)
  return `${tell('moves', { area: name }, random)} ${sentence(sentencesOf(description)[0])}`
}

/** Of several that go by one name, each has something on it. */
const wasLooted = ({ name }: Bystander, { people, told }: Scene) =>
  readStory('empties', told).filter(({ npc }) => npc === called(name)).length >=
  people.filter((person) => person.name === name && person.status === 'dead').length

/**
 * The "empties" told at the end is what wasLooted counts against the dead of that name. With two
 * dead guards, one count leaves the second still to be searched, and two counts end it. Both must
 * therefore name the body through called.
 */
function tellLoot(who: string, body: Bystander, coin: string, random: Random) {
  // Undefined for a body that is no known creature or leaves nothing; then there are only coins to
  // find.
  const leaves = creatureNamed(`${body.name} ${body.info}`)?.leaves
  return [
    ...(leaves ? [tell('gains', { who, item: withArticle(random.pick(leaves)) }, random)] : []),
    tell('gains', { who, item: `${random.whole(2, 9)} ${coin}s` }, random),
    tell('empties', { npc: called(body.name) }, random),
  ].join(' ')
}
