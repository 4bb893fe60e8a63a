import { useRef } from 'react'
import { Platform } from 'react-native'

import { Button } from '../../kit'

interface ReviewActionProps {
  label: string
  primary?: boolean
  disabled?: boolean
  onAct: () => void
}

/**
 * In a browser the click that ends a touch would go to whatever the touch has opened, and a press beside a modal
 * closes it.
 */
const actsOnTouch = Platform.OS !== 'web'

/** Acts once, as soon as it is touched. A screen reader or a key completes a press without touching. */
export function ReviewAction({ label, primary, disabled, onAct }: ReviewActionProps) {
  const hasActed = useRef(false)

  function act() {
    if (disabled || hasActed.current) return
    hasActed.current = true
    onAct()
  }

  return (
    <Button
      width="100%"
      theme={primary ? 'primary' : 'coreA1'}
      aria-label={label}
      disabled={disabled}
      opacity={disabled ? 0.5 : 1}
      onPressIn={actsOnTouch ? act : undefined}
      onPress={act}
    >
      <Button.Text>{label}</Button.Text>
    </Button>
  )
}
