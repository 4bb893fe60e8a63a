/*
 * Builds a thousand published adventures that all point to the same scenario, each with a host
 * picked from the first authors. Every adventure has a generator seeded with its id, and one set
 * of slots fills both title and description, so the two agree on the night and the name. The order
 * of the draws is part of the result.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { ago } from '../clock'
import { firstAuthors } from '../foundation/people'
import { seededRandom } from '../random'
import { worded } from '../wording'
import { adventure, cover, player } from './records'

/** The scenario that everybody has played. */
export const INN = 'the-inn-that-wasnt-there-yesterday'

const NIGHTS = 1000
/**
 * A multiple of the nine places in `wheres`, so each number always meets the same place and there
 * are 63 different covers. With eight places there would be 504.
 */
const COVERS = 63

const wheres = ['inn', 'windmill', 'peaks', 'forest', 'inn', 'lighthouse', 'castle', 'village', 'streetLamp']

const lines = (file: string) =>
  readFileSync(join(__dirname, 'remarks', file), 'utf8')
    .trimEnd()
    .split('\n')

const names =
  'Wick Orla Bram Saskia Tobin Fern Ludo Marit Osric Pim Hesper Joss Una Caspar Nell Ivo Thea Rook'

/** A thousand adventures that began at the same inn. */
export function nights() {
  const titles = lines('nights.txt')
  const told = lines('nights-told.txt')
  const hosts = firstAuthors()

  return Array.from({ length: NIGHTS }, (_, index) => {
    const id = `night-${index}`
    const random = seededRandom(id)
    const slots = { night: String(random.whole(2, 90)), name: random.pick(names.split(' ')) }
    // At least half an hour or so, and leaning towards the recent: a draw of 0.5 gives about 132
    // days, not 200.
    const days = 0.02 + random.next() ** 1.6 * 400
    const userId = random.pick(hosts).id
    const voteCount = Math.floor(random.next() ** 8 * 40)
    return adventure({
      id,
      userId,
      title: worded(random.pick(titles), random, slots),
      description: random.chance(0.6) ? worded(random.pick(told), random, slots) : '',
      // The inn is somewhere else every morning.
      image: cover(`fantasy-${wheres[index % wheres.length]}-night-${index % COVERS}`),
      tags: ['fantasy', 'inn'],
      scenarioId: INN,
      published: true,
      publishedAt: ago({ days }),
      createdAt: ago({ days: days + 1 }),
      editedAt: ago({ days: days * random.next() }),
      voteCount,
      saveCount: Math.floor(voteCount * random.next()),
      commentCount: Math.floor(random.next() ** 8 * 9),
      chapters: random.whole(1, 12),
      players: [player(id, userId)],
    })
  })
}
