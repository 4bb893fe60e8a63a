import type { AITaskParams } from '../../engine'
import { languageOf } from './code/languageOf'
import type { Language } from './code/page/messages'

type Messages = AITaskParams['messages']

/** An estimate: `halvornTokenLength` is how many letters make a token. */
export const countHalvornTokens = ({
  input,
  halvornTokenLength,
}: {
  input: string
  halvornTokenLength: number
}) => Math.ceil(input.length / halvornTokenLength)

/** All that the AI reads of a request. */
export const requestText = (instructions: string, messages: Messages) =>
  instructions + messages.map(({ role, content }) => `${role}: ${content}`).join('\n')

const openingTag = /^\s*<\w+(?:-\w+)*>\s*/

/** The AI likes to announce its JSON with a tag, which is left out. An empty text has no language. */
export function formatTaskOutput(text: string): { text: string; language?: Language } {
  if (!text) return { text }
  const rest = text.replace(openingTag, '').trim()
  if (openingTag.test(text) && rest.startsWith('{') && languageOf(rest) === 'json')
    return { text: rest, language: 'json' }
  return { text, language: languageOf(text) }
}
