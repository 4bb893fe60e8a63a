import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useState } from 'react'

import { Button } from '../../kit'

/** Goes back, or home when the page was opened from outside. */
export function BackButton({ callback }: { callback?: () => void }) {
  const router = useRouter()
  const [leadsBack, setLeadsBack] = useState(router.canGoBack)

  // It may have been drawn behind another page: a game takes shape beneath the form for its hero.
  useFocusEffect(useCallback(() => setLeadsBack(router.canGoBack()), [router]))

  function leave() {
    const canGoBack = router.canGoBack()
    callback?.()
    if (canGoBack) router.back()
    else router.replace('/')
  }

  return (
    <Button circular aria-label="back" onPress={leave}>
      <Button.Icon name={leadsBack ? 'arrow_left' : 'close'} />
    </Button>
  )
}
