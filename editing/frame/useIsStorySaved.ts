import { useIsQueued } from '../../foundation/graphql/useServiceChange'
import { useIsSaved } from '../../foundation/saving/unsaved'

export interface EditedStory {
  id: string
  shortId: string
  /** The choices of a scenario, which are scenarios of their own. */
  options?: readonly { shortId: string }[] | null
}

/** Whether the service has all that a story's editor shows: its texts, cards, choices, cover, and who can find it. */
export function useIsStorySaved({ id, shortId, options }: EditedStory) {
  // Savers and queues are named by what they change and whose that is.
  const owners = [id, shortId, ...(options ?? []).map((option) => option.shortId)]
  const isShown = (name: string) => owners.some((owner) => name.endsWith(` ${owner}`))
  const isSaved = useIsSaved(isShown)
  const isUnderway = useIsQueued(isShown)
  return isSaved && !isUnderway
}
