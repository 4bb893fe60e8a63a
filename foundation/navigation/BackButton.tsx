import { useRouter } from 'expo-router'
import { useState } from 'react'

import { Button } from '../../kit'

/** Goes back, or home when the page was opened from outside. */
export function BackButton({ callback }: { callback?: () => void }) {
  const router = useRouter()
  const [canGoBack] = useState(router.canGoBack)

  function leave() {
    callback?.()
    if (canGoBack) router.back()
    else router.replace('/')
  }

  return (
    <Button circular aria-label="back" onPress={leave}>
      <Button.Icon name={canGoBack ? 'arrow_left' : 'close'} />
    </Button>
  )
}
