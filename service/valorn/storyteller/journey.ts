/*
 * Puts a trip into words: the way, the arrival with its hour, and whatever comes next, parted by
 * blank lines. The facts are read by pattern from one sentence, and tellJourney rebuilds part of
 * them as a phrase that tellWay can read in turn. A trip without a named destination ends at a
 * camp in the wild. What comes next is asked of a copy of the scene that already stands at the new
 * place.
 */
import type { Random } from '../../random'
import { capital } from './english'
import { passage } from './passages'
import { everybody, tellHour } from './scene'
import type { Scene } from './scene'
import { nextStep } from './threads'

/** From where, and which way: "away from Lastwater heading east". */
export function tellWay(way: string, scene: Scene, random: Random) {
  // The name ends before " heading", before an opening bracket or at the end of the text,
  // whichever comes first.
  const [, from = 'the old camp'] = /away from (.+?)(?: heading| \(|$)/.exec(way) ?? []
  const direction = /heading (\w+)/.exec(way)?.[1]
  const heading = direction ? `to the ${direction}` : 'on'
  const slots = {
    from: () => (from === 'wilderness' ? 'the camp' : from),
    way: () => heading,
    who: () => everybody(scene),
  }
  return passage(['journey'], random, slots, scene.told)
}

/** The way, where it ended, and what waits there. */
export function tellJourney(journey: string, scene: Scene, random: Random) {
  const [, from = '', distance = '0', direction = ''] =
    /from (.+?) (\d+) kilometers to the (\w+)/.exec(journey) ?? []
  const [, place] = /(?:arriving (?:in the .+? region )?at|teleports to) (.+?)\.$/.exec(journey) ?? []
  const start = from === 'their current position' ? 'the camp' : from
  const way = tellWay(`away from ${start} heading ${direction}`, scene, random)
  // 25 kilometers still count as 1, and 26 count as 2.
  const hours = Number(distance) > 25 ? 2 : 1
  const time = tellHour(scene, hours, random)
  // Nobody from the old place is carried over, and the arrival joins what has been told, so that
  // the next step builds on it.
  const begin = (name: string, arrival: string, info = '') =>
    nextStep(
      { ...scene, place: { name, info, secret: '' }, people: [], told: `${scene.told}\n${arrival}` },
      random,
    )
  if (!place) {
    // Drawn once and used twice, because the camp and the name it may get have to speak of the
    // same sight.
    const sight = passage(['sight'], random, {})
    const camp = passage(['arrival in the wild'], random, { sight: () => sight })
    const isNamed = random.chance(0.4)
    const name = isNamed ? ` ${passage(['found place'], random, { place: () => placeNameOf(sight) })}` : ''
    return [way, `${camp}${name} ${time}`, begin('', camp)].join('\n\n')
  }
  // An entry counts only if the place's name and an opening bracket begin it. What follows its
  // last "): " is the description.
  const known = scene.knowledge
    .find((text) => text.startsWith(`${place} (`))
    ?.split('): ')
    .pop()
  const arrival = passage(['arrival'], random, {
    place: () => place,
    info: () => known ?? 'From here it looks smaller than its name, and busier.',
  })
  return [way, `${arrival} ${time}`, begin(place, arrival, known)].join('\n\n')
}

/** "three standing stones, one of them recent" are Three Standing Stones. */
const placeNameOf = (sight: string) =>
  sight
    .replace(/^an? /, '')
    .replace(/,.*| (with|that|of) .*/, '')
    .split(' ')
    .map(capital)
    .join(' ')
