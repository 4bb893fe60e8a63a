import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Random } from '../../random'
import { worded } from '../../wording'
import { capital } from './english'

const folder = join(__dirname, 'passages')

/** The passages that the storyteller has, one a line, by the headings above them. */
function readAll() {
  const passages = new Map<string, string[]>()
  for (const file of readdirSync(folder)) {
    for (const section of readFileSync(join(folder, file), 'utf8').split(/^== /m).slice(1)) {
      const [heading, ...lines] = section.split('\n').filter(Boolean)
      passages.set(heading, lines)
    }
  }
  return passages
}

let known: ReturnType<typeof readAll> | undefined

/** What stands in a passage's slots. Only those that it has are worked out. */
export type Slots = Record<string, () => string>

export const fill = (template: string, random: Random, slots: Slots) =>
  worded(template, random)
    .replace(/\{(\w+)\}/g, (slot, name: string) => slots[name]?.() ?? slot)
    .replace(/ +([.,;:!?])/g, '$1')
    // What somebody asks ends with its own mark.
    .replace(/([.!?]")\./g, '$1')
    .replace(/ {2,}/g, ' ')
    .replace(/([.!?]) (\p{Ll})/gu, (_, end: string, letter: string) => `${end} ${capital(letter)}`)
    .trim()

/** All passages under a heading, as they were written. */
export const passagesUnder = (heading: string) => (known ??= readAll()).get(heading) ?? []

/** Whether a text holds any passage from under one of these headings. */
export const holdsPassage = (headings: string[], text: string) =>
  headings.flatMap(passagesUnder).some((template) => isIn(text, template))

/**
 * One passage under the first of these headings that has any; rather one that `told` doesn't hold yet. With a `turn`
 * they come one after the other, so that none comes back soon.
 */
export function passage(headings: string[], random: Random, slots: Slots, told = '', turn?: number) {
  const all = headings.map(passagesUnder).find(({ length }) => length > 0) ?? passagesUnder('any good')
  const next = turn === undefined ? 0 : turn % all.length
  const fresh = [...all.slice(next), ...all.slice(0, next)].filter((template) => !isIn(told, template))
  const choice = fresh.length > 0 ? fresh : all
  return fill(turn === undefined ? random.pick(choice) : choice[0], random, slots)
}

/** Told by its longest part without a slot, if that is long enough to be its own. Speech ends with a comma. */
function isIn(text: string, template: string) {
  const [part] = template
    .split(/\{\w+\}|\[[^\]]*\]/)
    .map((plain) => plain.trim().replace(/[.,]$/, ''))
    .sort((one, other) => other.length - one.length)
  return part.length > 8 && text.includes(part)
}
