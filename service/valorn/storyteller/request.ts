/** A request to the AI, as the client sends it. */
export interface TaskParams {
  task?: string
  type?: string
  instructions?: string
  messages?: { role?: string; content?: unknown }[]
  imageParams?: { caption?: string }
}

export type JSONValue = Record<string, unknown>

/** Finds its way through the messages of a request. */
export interface Request {
  task: string
  instructions: string
  messages: string[]
  /** What follows the heading, in the first message that begins with it; else the empty text. */
  after(heading: string): string
  /** The record in the first message that has one after this heading. */
  state<State = JSONValue>(heading?: string): Partial<State>
}

// The dot of "Dr. Wren" and "Wren Jr." ends no sentence, so another one stands for it while a story is read and told.
// Neither "I" nor the end of "don't" is an initial.
const titles = '[A-HJ-Za-z]|Dr|Mr|Mrs|Ms|St|Prof|Capt|Sgt|Lt|Col|Gen|Rev|Fr'
const dotsOfNames = new RegExp(`(?<=(?<![\\p{L}'’])(?:${titles}))\\.(?=\\p{L}| \\p{Lu})|(?<= [JS]r)\\.`, 'gu')

const withNames = (text: string) => text.replace(dotsOfNames, '\u2024')

/** For what goes out. A name's dot may end the sentence, too. */
export const withDots = (text: string) => text.replace(/\u2024\.?/g, '.')

export function readRequest({ task = '', instructions = '', messages = [] }: TaskParams): Request {
  const texts = messages.map(({ content }) => withNames(String(content ?? '')))
  return {
    task,
    instructions: withNames(instructions),
    messages: texts,
    after: (heading) =>
      texts
        .find((text) => text.startsWith(heading))
        ?.slice(heading.length)
        .trim() ?? '',
    state: (heading = '') => {
      const text = texts.find((entry) => entry.startsWith(heading) && entry.includes('{')) ?? '{}'
      try {
        return JSON.parse(text.slice(text.indexOf('{'), text.lastIndexOf('}') + 1))
      } catch {
        return {}
      }
    },
  }
}

export const linesOf = (text: string) => text.split('\n').filter((line) => line.trim())
