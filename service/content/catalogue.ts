import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Somebody of a story: `Maud`, "f", "the landlady; older than the road". */
export interface Character {
  name: string
  gender: 'f' | 'm' | 'n'
  description: string
}

/** An adventure that somebody played from the scenario. */
export interface PlayedText {
  username: string
  title: string
  description: string
}

/** A scenario as its author wrote it. */
export interface ScenarioText {
  genre: string
  title: string
  username: string
  tags: string[]
  /** The rating, and whatever else stands beside the tags. */
  traits: string[]
  description: string
  prompt: string
  memory: string
  authorsNote: string
  characters: Character[]
  options: { title: string; prompt: string }[]
  played: PlayedText[]
}

const folder = join(__dirname, 'catalogue')

const split = (line: string, at: string): [string, string] => {
  const place = line.indexOf(at)
  return place < 0 ? [line, ''] : [line.slice(0, place).trim(), line.slice(place + at.length).trim()]
}

/**
 * A record begins with "= " and the title. Then come the author, tags and traits, the description, an empty
 * line and the prompt. Lines that begin with a mark hold the rest: "&f " a character, "* " the memory,
 * "! " the author's note, "? " an option, "+ " an adventure.
 */
function read(record: string, genre: string): ScenarioText {
  const [title, about, description, ...rest] = record.split('\n')
  const words = about.split(' ')
  const marked = (mark: RegExp) =>
    rest.filter((line) => mark.test(line)).map((line) => line.replace(mark, ''))
  const prompt = rest.filter((line) => !/^(&[fmn]|[*!?+]) /.test(line))

  return {
    genre,
    title,
    username: words[0].slice(1),
    tags: words.filter((word) => word.startsWith('#')).map((word) => word.slice(1)),
    traits: words.slice(1).filter((word) => !word.startsWith('#')),
    description,
    prompt: prompt.join('\n').trim(),
    memory: marked(/^\* /).join('\n'),
    authorsNote: marked(/^! /).join('\n'),
    characters: rest.flatMap((line) => {
      const [, gender, text] = /^&([fmn]) (.*)/.exec(line) ?? []
      if (!text) return []
      const [name, description] = split(text, ': ')
      return [{ name, gender: gender as Character['gender'], description }]
    }),
    options: marked(/^\? /).map((line) => {
      const [option, opening] = split(line, ': ')
      return { title: option, prompt: opening }
    }),
    played: marked(/^\+ /).map((line) => {
      const [username, text] = split(line, ': ')
      const [name, description] = split(text, ' | ')
      return { username, title: name, description }
    }),
  }
}

let texts: ScenarioText[] | undefined

/** All that the catalogue's authors wrote, genre by genre. */
export function catalogue() {
  texts ??= readdirSync(folder)
    .sort()
    .flatMap((file) =>
      readFileSync(join(folder, file), 'utf8')
        .split(/^= /m)
        .slice(1)
        .map((record) => read(record.trimEnd(), file.replace('.txt', ''))),
    )
  return texts
}
