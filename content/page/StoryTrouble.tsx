import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { PageTrouble } from '../../kit'

interface StoryTroubleProps {
  /** No answer came. Without one the service knows no such story, or keeps it from this person. */
  hasFailed: boolean
  reload: () => Promise<unknown>
}

/** Takes the place of a story that isn't there to be shown. */
export function StoryTrouble({ hasFailed, reload }: StoryTroubleProps) {
  const leave = useLeavePage()
  return (
    <PageTrouble
      title={hasFailed ? "This story couldn't be loaded" : "This story isn't here"}
      reason={hasFailed ? undefined : 'It may have been deleted, or its author keeps it private.'}
      // A failure shows again in place of this.
      retry={() => void reload().catch(() => {})}
      leave={leave}
    />
  )
}
