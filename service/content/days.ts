/*
 * Builds 300 scenarios by one author from templates in two text files. Each draws from a generator
 * seeded with its own id, so a given day gets the same title and counts at every start. All draws
 * of a day share one sequence, so adding or moving one changes those after it.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { ago } from '../clock'
import { seededRandom } from '../random'
import { worded } from '../wording'
import { cover, scenario } from './records'

const DAYS = 300
const COVERS = 40

const lines = (file: string) =>
  readFileSync(join(__dirname, 'remarks', file), 'utf8')
    .trimEnd()
    .split('\n')

/** One scenario a day, all by the same author, and long enough ago to leave the front pages alone. */
export function days() {
  const titles = lines('days.txt')
  const told = lines('days-told.txt')
  return Array.from({ length: DAYS }, (_, index) => {
    const id = `day-${index + 1}`
    const random = seededRandom(id)
    // Day 1 lies 411 days back and day 300 lies 112 days back.
    const written = ago({ days: 411 - index })
    // A draw of 0.5 gives 0 votes, one of 0.9 gives 10.
    const voteCount = Math.floor(random.next() ** 6 * 20)
    return scenario({
      id,
      userId: 'hexaday',
      title: `Day ${index + 1}: ${worded(random.pick(titles), random)}`,
      description: worded(random.pick(told), random),
      prompt: 'You have until midnight. So does everybody else.',
      genre: 'mystery',
      image: cover(`mystery-daily-${index % COVERS}`),
      tags: ['daily'],
      publishedAt: written,
      createdAt: written,
      editedAt: written,
      voteCount,
      saveCount: Math.floor(voteCount * random.next()),
      adventuresPlayed: voteCount * 3,
    })
  })
}
