// Readers of what the AI writes. A model leaves members out, writes numbers as texts, puts null into lists,
// and may call a goblin "__proto__". These turn any value into one of the kind asked for, and never fail.

/** JSON, as strictly as the language reads it. Members called "__proto__" are dropped. */
export function parseStrictJson(text: string): unknown {
  return JSON.parse(text, (key, value: unknown) => (key === '__proto__' ? undefined : value))
}

/**
 * Finds the JSON in an answer: the whole text, else what stands in the first pair of `tag`s, else what lies
 * between the first and the last brace. An answer without any is an empty record.
 */
export function parseJsonResponse(text: string | undefined, tag = ''): unknown {
  try {
    return parseStrictJson(text ?? '')
  } catch {
    return parseAmongWords(text, tag)
  }
}

function parseAmongWords(text: string | undefined, tag: string) {
  try {
    if (text === undefined) throw new Error('There is no answer')
    const json = (tag && textBetween(text, `<${tag}>`, `</${tag}>`)) || textInBraces(text)
    return json ? parseStrictJson(json) : {}
  } catch (error) {
    console.error(`Error parsing JSON for ${tag}`, error)
    console.log('Response', text)
    return {}
  }
}

function textBetween(text: string, opening: string, closing: string) {
  const start = text.indexOf(opening)
  const end = text.indexOf(closing, start + opening.length)
  return start < 0 || end < 0 ? '' : text.slice(start + opening.length, end)
}

function textInBraces(text: string) {
  const start = text.indexOf('{')
  const end = text.lastIndexOf('}')
  return start < 0 || end < start ? '' : text.slice(start, end + 1)
}

export type AnswerRecord = Record<string, unknown>

/** The record, or an empty one. */
export function readRecord(value: unknown): AnswerRecord {
  return isRecord(value) ? value : {}
}

/** The records of a list; empty when there is no list. */
export function readRecords(value: unknown): AnswerRecord[] {
  return Array.isArray(value) ? value.filter(isRecord) : []
}

/** The text, or a number as text; empty for anything else. */
export function readText(value: unknown) {
  if (typeof value === 'string') return value
  return typeof value === 'number' ? String(value) : ''
}

/** A text that can name something: without blanks around it, and fit to be the key of a map. */
export function readName(value: unknown) {
  const name = readText(value).trim()
  return name === '__proto__' ? '' : name
}

/** The texts of a list that aren't empty; empty when there is no list. */
export function readTexts(value: unknown): string[] {
  return Array.isArray(value) ? value.map(readName).filter((text) => text !== '') : []
}

/** The same for a list that may have come as a single text. */
export function readOneOrMoreTexts(value: unknown) {
  return readTexts(Array.isArray(value) ? value : [value])
}

/** The number, also when written as text ("+3", "12.5"); none for anything else. */
export function readNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

/** True or false, also when written as text; none for anything else. */
export function readFlag(value: unknown): boolean | undefined {
  const word = typeof value === 'string' ? value.trim().toLowerCase() : value
  if (word === true || word === 'true') return true
  return word === false || word === 'false' ? false : undefined
}

/** The text when it is one of `choices`, whatever its letter case; none for anything else. */
export function readChoice<Choice extends string>(value: unknown, choices: readonly Choice[]) {
  const word = readText(value).trim().toLowerCase()
  return choices.find((choice) => choice.toLowerCase() === word)
}

function isRecord(value: unknown): value is AnswerRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
