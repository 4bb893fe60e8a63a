import type { Adventure } from '../content/records'
import { storyOf } from '../play-host/storylines'

/** What a language model would count, roughly. */
const tokensIn = (text: string) => Math.ceil(text.length / 4)

const CONTEXT = 4000

/** How much of the story and its notes the storyteller had before it when it told the newest step. */
export function contextOf(adventure: Adventure) {
  const story = storyOf(adventure).slice(0, -1)
  const notes = [
    { type: 'plotEssentials', text: adventure.memory },
    ...adventure.storyCards
      .filter(({ deletedAt }) => !deletedAt)
      .map(({ title, keys, value }) => ({ type: 'storyCard', title, key: keys, text: value })),
    { type: 'authorsNote', text: adventure.authorsNote },
  ].filter(({ text }) => text)
  const noted = notes.reduce((sum, { text }) => sum + tokensIn(text), 0)

  const read: typeof story = []
  let room = CONTEXT - noted
  for (const action of [...story].reverse()) {
    room -= tokensIn(action.text)
    if (room < 0) break
    read.unshift(action)
  }
  const text = read.map((action) => action.text).join('\n')
  const whole = story.reduce((sum, action) => sum + tokensIn(action.text), 0)
  return {
    contextSections: [...notes, { type: 'frontHistory', text }].map((section) => ({
      ...section,
      usedTokenCount: tokensIn(section.text),
      totalTokenCount: section.type === 'frontHistory' ? whole : tokensIn(section.text),
    })),
    versionInfo: { maxContextTokens: CONTEXT, engineTitle: 'Storyteller' },
    percentageUsed: Math.round((noted / CONTEXT) * 100),
    historyActionIds: read.map(({ id }) => id),
    historyOnly: true,
    approximateAdventureTokens: whole,
  }
}
