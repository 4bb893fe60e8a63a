import { Dimensions } from 'react-native'

import { askInDialog } from '../../foundation/modals/askInDialog'
import { globalModalsState } from '../../foundation/modals/modalState'
import { pause } from '../../foundation/platform/pause'
import type { Choose } from '../../foundation/saving/Saver'

/** Nobody minds making a choice again. */
const choices = ['image', 'type', 'contentRating']

/** All texts of a field: tags are several, and instructions hold two beside the choice between them. */
function wordsIn(field: string, value: unknown) {
  if (choices.includes(field)) return ''
  // The service may give instructions in another order.
  const texts = typeof value === 'object' ? Object.entries({ ...value }).sort() : [[field, value] as const]
  return texts
    .map(([name, text]) => (typeof text === 'string' && !choices.includes(name) ? inOneLine(text) : ''))
    .filter(Boolean)
    .join(' · ')
}

/** Small phones have no room for line breaks. */
const inOneLine = (text: string) => text.replace(/\s+/g, ' ').trim()

/** In milliseconds. */
const LOOK_AGAIN = 500

/** Asks whoever wrote a text of this story here, and has changed it elsewhere since, which one is to stay. */
export function chooseWords(title: string | null): Choose {
  const isFree = () => !globalModalsState.getState().dialogState
  /** Nothing else was asked for a moment: the second tap of a double tap would answer this, too. */
  let isQuiet = false
  return async (field, mine, theirs) => {
    const [ours, newer] = [wordsIn(field, mine), wordsIn(field, theirs)]
    // They may differ in line breaks alone, or in what nobody sees at the end of a text.
    if (!ours || ours === newer) return false
    const wasFree = isFree()
    if (!isQuiet || !wasFree) {
      // It would take the place of another question.
      await pause(LOOK_AGAIN)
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
  const length = lengthToShow()
  const [before, now] = partingOf(ours, newer, length)
  const since = now ? `Changed elsewhere since:\n“${now}”` : 'Removed elsewhere since.'
  return `Your unsaved words for “${partOf(Array.from(title), 0, length / 2)}”:\n“${before}”\n\n${since}`
}

/**
 * In characters: what leaves the buttons in sight, also on a small phone with large letters. Those of a dialog grow by 1.3 at
 * most.
 */
function lengthToShow() {
  const { height, fontScale } = Dimensions.get('window')
  return Math.max(40, Math.min(160, height / Math.min(fontScale, 1.3) - 400))
}

/** Both texts from shortly before the place where their words part. */
export function partingOf(one: string, other: string, length: number) {
  // Whole letters, since an emoji takes two characters or more.
  const [letters, others] = [Array.from(one), Array.from(other)]
  let place = 0
  while (place < letters.length && letters[place] === others[place]) place++
  const longestLead = length / 4
  const lead = letters.slice(Math.max(0, place - longestLead), place)
  const start = place > longestLead ? place - longestLead + lead.indexOf(' ') + 1 : 0
  return [letters, others].map((text) => partOf(text, start, length))
}

function partOf(letters: string[], start: number, length: number) {
  const part = letters
    .slice(start, start + length)
    .join('')
    .trim()
  return part && `${start > 0 ? '…' : ''}${part}${letters.length > start + length ? '…' : ''}`
}
