import type { Random } from '../../random'
import { called, capital, inWords, lower, plural, readCount } from './english'
import { historyOf, readStory, tell } from './happenings'
import { findDead } from './ledger'
import { findMeant } from './naming'
import { passage } from './passages'
import { areasOf, relation } from './scene'
import type { Actor, Bystander, Scene } from './scene'

// Work that people give out: what they promise for it, whether it has been done, and the pay.

/** "the end of Old Pincher", or "taking a parcel to the Claims Hall". */
type Deed = string

interface Promise {
  npc: string
  deed: Deed
  pay: string
}

const killing = /^the end of (.+)$/
const carrying = /^taking (.+) to (.+)$/

/** What has been promised and not yet paid. */
function openPromises(told: string): Promise[] {
  const isSame = (one: { npc?: string; deed?: string }) => (other: { npc?: string; deed?: string }) =>
    one.npc === other.npc && one.deed === other.deed
  return historyOf(told, ['promises', 'settles']).reduce<Promise[]>(
    (open, { happening, npc = '', deed = '', item = '' }) => [
      ...open.filter((other) => !isSame({ npc, deed })(other)),
      ...(happening === 'promises' ? [{ npc, deed, pay: item }] : []),
    ],
    [],
  )
}

function isDone(deed: Deed, { people, told }: Scene) {
  const [, foe] = killing.exec(deed) ?? []
  if (foe) return findDead(people, told).some((name) => called(name) === foe || name === foe)
  const [, thing, place] = carrying.exec(deed) ?? []
  return readStory('delivers', told).some(
    (one) => one.item === parcelFor(thing, place) && one.place === place,
  )
}

/** What somebody carries on an errand says where it belongs. */
const parcelFor = (thing: string, place: string) => `${thing} for ${place}`

/** The thing that somebody carries for others, if it is one, and where it has to go. */
export const errandWith = (carried: string, { told }: Scene) =>
  openPromises(told)
    .flatMap(({ deed }) => {
      const [, thing, place] = carrying.exec(deed) ?? []
      return thing ? [{ parcel: parcelFor(thing, place), place }] : []
    })
    .find(({ parcel }) => readCount(parcel).name === readCount(carried).name)

const asksForWork =
  /\b(work|jobs?|tasks?|errands?|quests?|notices?|hire me|hiring|bount(y|ies)|anything (i|we) can do|need(s)? (any )?help|(anything|something) for (me|us)|can (i|we) help)\b/i
const asksForPay = /\b(pay(s|ment)?|paid|rewards?|wages?|money|owes?|promised|earned|coins?|shillings?)\b/i

/** What somebody has to say about work and pay, if that is what it is about. */
export function talkBusiness(
  person: Bystander,
  actor: Actor,
  words: string,
  coin: string,
  scene: Scene,
  random: Random,
) {
  const npc = called(person.name)
  const own = openPromises(scene.told).filter(
    (promise) => promise.npc === capital(npc) || promise.npc === npc,
  )
  const done = own.find(({ deed }) => isDone(deed, scene))
  // Whoever keeps a word doesn't wait to be asked.
  if (done) return pay(done, actor, scene, random)
  if (!asksForWork.test(words) && !asksForPay.test(words)) return undefined
  const relief = reliefOf(person, scene)
  if (relief) {
    const promise = { npc: capital(npc), deed: relief, pay: coinsOf(random.whole(6, 9), coin) }
    return pay(promise, actor, scene, random)
  }
  if (own.length > 0) return passage(['promise open'], random, slotsOf(own[0], actor), scene.told)
  const isPaid = readStory('settles', scene.told).some((paid) => paid.npc === capital(npc))
  if (isPaid && !asksForWork.test(words)) return passage(['promise settled'], random, { npc: () => npc })

  const offer = asksForWork.test(words) || findMeant(words, enemiesIn(scene)).length > 0
  const [deed, count] = (offer && findWork(person, scene, random)) || []
  if (!deed) {
    const notice = noticeAbout(words, person, scene)
    return notice && `"${capital(notice)}," says ${npc}. "That is all I know about it."`
  }
  const promise = { npc: capital(npc), deed, pay: coinsOf(count ?? 3, coin) }
  const [, thing, place] = carrying.exec(deed) ?? []
  const parcel = thing && parcelFor(thing, place)
  return [
    passage([parcel ? 'errand' : 'hunt'], random, slotsOf(promise, actor), scene.told),
    tell('promises', { npc: promise.npc, who: actor.name, item: promise.pay, deed }, random),
    parcel && tell('gains', { who: actor.name, item: parcel }, random),
  ]
    .filter(Boolean)
    .join(' ')
}

const slotsOf = ({ npc, pay, deed }: Promise, { name, him }: Actor) => ({
  npc: () => npc,
  who: () => name,
  him: () => him,
  pay: () => pay,
  Pay: () => capital(pay),
  deed: () => deed,
  Deed: () => capital(deed),
})

const coinsOf = (count: number, coin: string) =>
  count === 1 ? `one ${coin}` : `${inWords(count)} ${plural(coin)}`

function pay(promise: Promise, actor: Actor, scene: Scene, random: Random) {
  const { npc, deed } = promise
  return [
    passage(['promise kept'], random, slotsOf(promise, actor), scene.told),
    tell('gains', { who: actor.name, item: promise.pay }, random),
    tell('settles', { npc, who: actor.name, deed }, random),
  ].join(' ')
}

/** Whose life was made hard by somebody who is dead now pays for it without a promise, but once. */
function reliefOf({ info, secret }: Bystander, { people, told }: Scene): Deed | undefined {
  const paid = readStory('settles', told).map(({ deed }) => deed)
  return findDead(people, told)
    .filter((name) => /^\p{Lu}/u.test(name) && `${info} ${secret}`.includes(name))
    .map((name) => `the end of ${name}`)
    .find((deed) => !paid.includes(deed))
}

/** What hangs out somewhere about what was asked, and whom one has to see. */
const noticeAbout = (words: string, { name }: Bystander, { knowledge, told }: Scene) =>
  [...knowledge, told]
    .flatMap((text) => text.split(/[;:.\n]/))
    .map((notice) => notice.trim())
    .find(
      (notice) =>
        /, ask [A-Z]/.test(notice) &&
        !notice.endsWith(`ask ${name.split(' ')[0]}`) &&
        relation(notice, words) > 0,
    )

const enemiesIn = ({ people }: Scene) =>
  people.filter(
    ({ status, relationship }) => status !== 'dead' && /Hostile|Antagonist|Nemesis/.test(relationship),
  )

/** What somebody needs done, and for how many coins: first what hangs out as a notice, then what is in the way. */
function findWork(person: Bystander, scene: Scene, random: Random): [Deed, number] | undefined {
  const [enemy] = enemiesIn(scene).filter((other) => other !== person)
  if (enemy) return [`the end of ${called(enemy.name)}`, random.whole(6, 9)]
  const given = historyOf(scene.told, ['promises']).map(({ deed }) => deed)
  const errands = [...noticesOf(person, scene), ...parcelsFor(scene, random)]
  return errands.find(([deed]) => !given.includes(deed))
}

/** "a letter to Widow's Row that no postman will carry, two shillings, ask Nan" */
function noticesOf({ name }: Bystander, { knowledge }: Scene): [Deed, number][] {
  const [first] = name.split(' ')
  return knowledge
    .flatMap((text) => text.split(/[;:]/))
    .filter((notice) => new RegExp(`\\bask ${first}\\b`).test(notice))
    .flatMap((notice) => {
      const [, thing, place, pay = ''] =
        /^\s*(an? [a-z ]+?) to ((?:the )?[A-Z][\w']*(?: [A-Z][\w']*)*)[^,]*, (\w+ \w+),/.exec(notice) ?? []
      return thing ? [[`taking ${thing} to ${place}`, readCount(pay).count]] : []
    })
}

/** Something always has to go to another part of the town. */
function parcelsFor({ place, spot }: Scene, random: Random): [Deed, number][] {
  const others = areasOf(place).filter(({ name }) => name !== spot)
  if (others.length === 0) return []
  const first = random.whole(0, others.length - 1)
  return [...others.slice(first), ...others.slice(0, first)].map(({ name }) => [
    `taking a parcel to ${lowerThe(name)}`,
    random.whole(2, 3),
  ])
}

const lowerThe = (name: string) => (name.startsWith('The ') ? lower(name) : name)
