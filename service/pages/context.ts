import type { Adventure } from '../content/records'
import { MEMORY_LIMIT, memoriesOf } from '../memories/memories'
import type { Memory } from '../memories/memories'
import { storyOf } from '../play-host/storylines'
import type { Action } from '../play-host/storylines'

/** What a language model would count, roughly. */
const tokensIn = (text: string) => Math.ceil(text.length / 4)

const CONTEXT = 4000

/** What memories may take of it, once the story no longer fits. */
const FOR_MEMORIES = 400

interface Note {
  type: string
  text?: string | null
  title?: string
  key?: string
}

const isWritten = (note: Note): note is Note & { text: string } => Boolean(note.text)

function notesOf({ instructions, memory, details, storyCards, authorsNote }: Adventure) {
  const cards = storyCards.filter(({ deletedAt }) => !deletedAt)
  return [
    { type: 'instructions', text: instructions },
    { type: 'plotEssentials', text: memory },
    { type: 'storySummary', text: details.storySummary },
    ...cards.map(({ title, keys, value }) => ({ type: 'storyCard', title, key: keys, text: value })),
    { type: 'authorsNote', text: authorsNote },
  ].filter(isWritten)
}

/** As many of the newest steps as there is room for. */
function recentOf(story: Action[], tokens: number) {
  let room = tokens
  const tooOld = story.findLastIndex(({ text }) => (room -= tokensIn(text)) < 0)
  return story.slice(tooOld + 1)
}

const wordsOf = (text: string) => new Set(text.toLowerCase().match(/\p{L}{4,}/gu))

/** The memories that the AI hasn't read in full, with how much they have to do with what happens now. */
function remindersOf(memories: Memory[], read: Action[], story: Action[]) {
  const places = new Map(story.map(({ id }, place) => [id, place]))
  const present = wordsOf(
    story
      .slice(-4)
      .map(({ text }) => text)
      .join(' '),
  )
  const isRead = new Set(read.map(({ id }) => id))
  const older = memories.filter(({ actionIds }) => !actionIds.every((id) => isRead.has(id)))

  let end = 0
  const reminders = older.map(({ actionIds, text }) => {
    const words = [...wordsOf(text)]
    const start = places.get(actionIds[0]) ?? end
    const spaceBefore = Math.max(0, Math.round((start - end) / actionIds.length))
    end = start + actionIds.length
    const relevance = words.filter((word) => present.has(word)).length / Math.max(1, words.length)
    return { actionIds, text, relevance, spaceBefore, included: false }
  })

  let room = FOR_MEMORIES
  for (const reminder of [...reminders].sort((one, other) => other.relevance - one.relevance)) {
    room -= tokensIn(reminder.text)
    if (room < 0) break
    reminder.included = true
  }
  return reminders
}

/** How much of the story and its notes the storyteller had before it when it told the newest step. */
export function contextOf(adventure: Adventure) {
  const story = storyOf(adventure).slice(0, -1)
  const notes = notesOf(adventure)
  const noted = notes.reduce((sum, { text }) => sum + tokensIn(text), 0)
  const whole = story.reduce((sum, action) => sum + tokensIn(action.text), 0)

  const historyOnly = noted + whole <= CONTEXT
  const read = historyOnly ? story : recentOf(story, CONTEXT - noted - FOR_MEMORIES)
  const stored = memoriesOf(adventure)
  const memories = historyOnly ? [] : remindersOf(stored, read, story)
  const reminded = memories.filter(({ included }) => included).map(({ text }) => ({ type: 'memory', text }))

  const text = read.map((action) => action.text).join('\n')
  return {
    contextSections: [...notes, ...reminded, { type: 'frontHistory', text }].map((section) => ({
      ...section,
      usedTokenCount: tokensIn(section.text),
      totalTokenCount: section.type === 'frontHistory' ? whole : tokensIn(section.text),
    })),
    versionInfo: { maxContextTokens: CONTEXT, engineTitle: 'Storyteller' },
    percentageUsed: Math.round((noted / CONTEXT) * 100),
    historyActionIds: read.map(({ id }) => id),
    historyOnly,
    logId: story.at(-1)?.id,
    memories,
    numMemoriesStored: stored.length,
    memoryLimit: MEMORY_LIMIT,
    approximateAdventureTokens: whole,
  }
}
