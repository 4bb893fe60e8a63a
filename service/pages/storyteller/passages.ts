import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Character } from '../../content/catalogue'
import type { Random } from '../../random'
import { worded } from '../../wording'
import { capital, isPlural } from './english'

/**
 * A genre's file begins with its tone, "~ dark" or "~ light", if it has one, and the people who turn up when a
 * scenario names nobody: "&f Nadia: …". Then come its threads, each under "== " and a name: what happens, in order,
 * with an empty line between one turn and the next.
 */
export interface Genre {
  tone: string
  people: Character[]
  threads: string[][]
}

const blocksOf = (folder: string, file: string) =>
  readFileSync(join(__dirname, folder, file), 'utf8')
    .split(/^== /m)
    .map((block) => block.trimEnd())

function readGenre(file: string): Genre {
  const [people, ...threads] = blocksOf('genres', file)
  return {
    tone: /^~ (.*)$/m.exec(people)?.[1] ?? '',
    people: [...people.matchAll(/^&([fmn]) (.+?): (.*)$/gm)].map(([, gender, name, description]) => ({
      ...{ name, description, gender: gender as Character['gender'] },
    })),
    threads: threads.map((thread) =>
      thread
        .slice(thread.indexOf('\n') + 1)
        .split(/\n{2,}/)
        .map((turn) => turn.trim().replaceAll('\n', '\n\n')),
    ),
  }
}

/** A kind of answer under "== ", and a passage in each line; " / " begins a new paragraph. */
function readAnswers(file: string) {
  return blocksOf('answers', file)
    .slice(1)
    .map((block) => {
      const [kind, ...lines] = block.split('\n')
      return [kind, lines.filter(Boolean).map((line) => line.replaceAll(' / ', '\n\n'))] as const
    })
}

const textsIn = (folder: string) => readdirSync(join(__dirname, folder)).sort()

const readAll = () => ({
  genres: new Map(textsIn('genres').map((file) => [file.replace('.txt', ''), readGenre(file)])),
  answers: new Map(textsIn('answers').flatMap(readAnswers)),
})

let known: ReturnType<typeof readAll> | undefined

export const passages = () => (known ??= readAll())

/** What stands in for "{name}". "{Name}" is the same with a capital; a slot without text isn't there. */
export type Slots = Record<string, string | undefined>

const slotsIn = (template: string) => [...template.matchAll(/\{(\w+)\}/g)].map(([, name]) => name)

export const hasSlots = (template: string, slots: Slots) => slotsIn(template).every((name) => slots[name])

const startsSentence = /(?:^|[.!?] |\."? |\n)["']?$/

/** Fills in the slots. "<is|are>" follows the number of the thing that the passage is about. */
export const filled = (template: string, random: Random, slots: Slots) =>
  worded(template, random)
    .replace(/<([^|>]*)\|([^>]*)>/g, (_, one: string, many: string) =>
      isPlural(slots.thing ?? '') ? many : one,
    )
    .replace(/\{(\w+)\}/g, (_, name: string, place: number, text: string) => {
      const value = slots[name] ?? ''
      return startsSentence.test(text.slice(0, place))
        ? capital(value)
        : value.replace(/^The (?=\p{Lu})/u, 'the ')
    })

const plainPart = (template: string) =>
  template
    .split(/\{\w+\}|\[[^\]]*\]|<[^>]*>|\n/)
    .reduce((longest, part) => (part.length > longest.length ? part : longest))

/** Whether the passage stands in the text already, whatever its slots held there. */
export const isIn = (text: string, template: string) => text.includes(plainPart(template))
