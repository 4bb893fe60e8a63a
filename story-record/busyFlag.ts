import { awakeFor } from '../foundation/graphql/keepTimeLimit'
import { timeLimits } from '../foundation/graphql/lostRequests'
import { gameDisplayState } from '../play-host/gameplay/gameDisplayState'

let saves = 0

const isFree = () => saves > 0 || !gameDisplayState.getState().loadingVisible

/** Waits while something else of the story is being saved, such as its AI settings, and shows that this is. */
export async function whileBusy<Result>(save: () => Promise<Result>) {
  if (!isFree()) await untilFree()
  saves++
  gameDisplayState.setState({ loadingVisible: true })
  try {
    return await save()
  } finally {
    saves--
    if (saves === 0) gameDisplayState.setState({ loadingVisible: false })
  }
}

/** Or until the other save must have failed. */
const untilFree = () =>
  new Promise<void>((resolve) => {
    const timer = awakeFor(timeLimits.typing).subscribe({ complete: goOn })
    const stopFollowing = gameDisplayState.subscribe(() => isFree() && goOn())
    function goOn() {
      timer.unsubscribe()
      stopFollowing()
      resolve()
    }
  })
