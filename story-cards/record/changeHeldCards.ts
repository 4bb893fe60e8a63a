import { untilLoaded } from '../../story-record/useLatestRecord'

/**
 * Changes what is held of a story's cards as the service has changed it. The story may be on its way from before, when
 * its cards were the old ones: then the change is made once more when it arrives.
 */
export function changeHeldCards(shortId: string, change: () => void) {
  change()
  void untilLoaded(shortId)?.then(change)
}
