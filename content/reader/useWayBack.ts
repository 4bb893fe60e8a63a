import { useNavigation, useRouter } from 'expo-router'

import type { CardAdventure } from '../../discovery/card/CardSearchable'
import { storyPath } from '../../foundation/paths/storyPath'

const STORY_PAGE = '[contentType]/[shortId]/[title]'

/** Leads to the story's own page: the one that the reader came from, or a new one in the reader's place. */
export function useWayBack(adventure: CardAdventure) {
  const router = useRouter()
  const navigation = useNavigation()

  return function goBack() {
    const stack = navigation.getState()
    const previous = stack?.routes[stack.index - 1]
    const params: { shortId?: string } = previous?.params ?? {}
    if (previous?.name === STORY_PAGE && params.shortId === adventure.shortId) router.back()
    else router.replace(storyPath(adventure))
  }
}
