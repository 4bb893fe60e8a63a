import type { CommandType } from '../../../engine'

/** What a text that is no slash command asks of the storyteller. */
export function commandType(text: string): CommandType {
  if (text === '' || text === 'Continue the story') return 'Continue'
  if (text === 'Skip Turn') return 'SkipTurn'
  if (text === 'Fast Forward') return 'FastForward'
  const lowerCase = text.toLowerCase()
  if (lowerCase.includes('/dev')) return 'Dev'
  if (lowerCase.includes('ask the dm')) return 'AskDM'
  return 'Action'
}
