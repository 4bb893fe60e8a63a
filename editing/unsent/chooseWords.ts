import { unsavedOf } from '../../foundation/graphql/autosave'
import { signOf } from '../../foundation/graphql/outbox'
import type { Unsent, UnsentChange } from '../../foundation/graphql/outbox'
import { askInDialog } from '../../foundation/modals/askInDialog'
import { globalModalsState } from '../../foundation/modals/modalState'

type Fields = Record<string, unknown>

/** Texts may lie in a record, as instructions do, beside the choice between them. */
const wordsOf = (value: unknown) =>
  typeof value === 'string' ? value : Object.values({ ...(value as Fields), type: '' }).join('\n')

/** Enough to know a text again. */
const beginningOf = (words: string) => (words.length > 300 ? `${words.slice(0, 299)}…` : words)

/** Nobody minds making a choice or a single word again. Some languages write whole texts without a space. */
const isWorthAsking = (value: unknown) => / |[^\0-\xff]{12}/.test(wordsOf(value).trim())

/**
 * What of it shall be sent over `held`, which the service has by now. Where that was changed elsewhere meanwhile, whoever
 * wrote both chooses: undefined, if they leave it open.
 */
export async function chooseWords({ key, changes }: Unsent, held: Fields, title: string | null) {
  /** Or somebody has typed on already. */
  const isLeft = ({ field, value }: UnsentChange) => unsavedOf<Fields>(key)[field] === value
  const wanted: UnsentChange[] = []
  for (const change of changes.filter(isLeft)) {
    const { field, value, known = [] } = change
    const isNewer = field in held && ![...known, signOf(value)].includes(signOf(held[field]))
    const isWanted =
      !isNewer || (isWorthAsking(value) && (await askFor(wordsOf(value), title, () => isLeft(change))))
    if (isWanted === undefined) return undefined
    if (isWanted) wanted.push(change)
  }
  return Object.fromEntries(wanted.filter(isLeft).map(({ field, value }) => [field, value]))
}

/** In milliseconds. */
const LOOK_AGAIN = 500

async function askFor(words: string, title: string | null, isLeft: () => boolean) {
  // It would take the place of another question.
  while (globalModalsState.getState().dialogState) {
    await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN))
  }
  // The other question may have been whether to sign out.
  if (!isLeft()) return false
  return askInDialog({
    title: 'Bring back these words?',
    description: `You wrote them for “${title || 'Untitled'}” before the app ended, and they weren’t saved. Since then you have changed the same text elsewhere. They would take its place.\n\n${beginningOf(words).trim()}`,
    acceptButtonText: 'Bring back',
    cancelButtonText: 'Keep the newer',
  })
}
