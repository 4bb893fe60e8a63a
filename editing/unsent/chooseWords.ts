import { askInDialog } from '../../foundation/modals/askInDialog'
import { globalModalsState } from '../../foundation/modals/modalState'
import type { Choose } from '../../foundation/saving/Saver'

/** Nobody minds making a choice again. */
const choices = ['image', 'type', 'contentRating']

/** Of instructions, which hold texts beside the choice between them, all of these. */
function wordsIn(field: string, value: unknown) {
  if (choices.includes(field)) return ''
  const texts = typeof value === 'object' ? Object.entries({ ...value }) : [[field, value] as const]
  return texts
    .filter(([name, text]) => typeof text === 'string' && !choices.includes(name))
    .map(([, text]) => text)
    .join('\n')
}

/** In milliseconds. */
const LOOK_AGAIN = 500

/** Asks whoever wrote a text of this story here, and has changed it elsewhere since, which one is to stay. */
export function chooseWords(title: string | null): Choose {
  const isFree = () => !globalModalsState.getState().dialogState
  /** Nothing else was asked for a moment: the second tap of a double tap would answer this, too. */
  let isQuiet = false
  return async (field, mine, theirs) => {
    const [ours, newer] = [wordsIn(field, mine), wordsIn(field, theirs)]
    // The service may have taken away what nobody sees at the end of a text.
    if (!ours.trim() || ours.trim() === newer.trim()) return false
    const wasFree = isFree()
    if (!isQuiet || !wasFree) {
      // It would take the place of another question.
      await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN))
      isQuiet = wasFree && isFree()
      return undefined
    }
    isQuiet = false
    return askInDialog({
      title: 'Bring back these words?',
      description: describe(ours, newer, title || 'Untitled'),
      acceptButtonText: 'Bring back',
      cancelButtonText: 'Keep newer',
    })
  }
}

function describe(ours: string, newer: string, title: string) {
  const [before, now] = partingOf(ours, newer)
  const since = now
    ? `Since then the same text was changed elsewhere:\n\n“${now}”`
    : 'Since then the text was removed elsewhere.'
  return `You wrote this for “${title}” before the app ended, and it wasn’t saved:\n\n“${before}”\n\n${since}`
}

/** In characters. */
const LENGTH = 160
const LEAD = 40

/** Both texts from shortly before the place where they part, as far as a dialog has room for them. */
export function partingOf(one: string, other: string) {
  // Whole letters, since an emoji takes two characters or more.
  const [letters, others] = [Array.from(one), Array.from(other)]
  let place = 0
  while (place < letters.length && letters[place] === others[place]) place++
  const lead = letters.slice(Math.max(0, place - LEAD), place)
  const start = place > LEAD ? place - LEAD + lead.indexOf(' ') + 1 : 0
  return [letters, others].map((text) => {
    const part = text
      .slice(start, start + LENGTH)
      .join('')
      .trim()
    return part && `${start > 0 ? '…' : ''}${part}${text.length > start + LENGTH ? '…' : ''}`
  })
}
