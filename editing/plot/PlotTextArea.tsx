import { useEffect, type ComponentProps } from 'react'

import { useMediaFaster, useTypedText } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { useMobileSettingsSheet } from '../../kit/overlays/useMobileSettingsSheet'
import { CardTextArea } from '../frame/CardTextArea'

interface PlotTextAreaProps extends Omit<ComponentProps<typeof CardTextArea>, 'value' | 'onChangeText'> {
  text: string
  setText: (text: string) => void
}

/** Where people write what the AI shall know. It grows with its text up to a height, and scrolls beyond that. */
export function PlotTextArea({ text, setText, disabled, ...area }: PlotTextAreaProps) {
  const { isMobile } = useMediaFaster()
  const { changeDraggingState } = useMobileSettingsSheet('PlotTextArea')
  const { onBlur, ...typed } = useTypedText(text, setText)

  // A phone reports no blur of a field that is taken away.
  useEffect(() => () => changeDraggingState(true), [changeDraggingState])

  const keepKeyboard = (isKept: boolean) => gameDisplayState.setState({ avoidTextInputAutoFocus: isKept })

  /** A finger that scrolls or marks the text must not drag the sheet, nor the story take the keyboard. */
  function hold(isHeld: boolean) {
    changeDraggingState(!isHeld)
    keepKeyboard(isHeld)
  }

  return (
    <CardTextArea
      {...typed}
      maxHeight={isMobile ? '$32' : '$52'}
      maxLength={100_000}
      disabled={disabled}
      opacity={disabled ? 0.5 : 1}
      // With the touch over, the sheet can be dragged again.
      onFocus={() => keepKeyboard(true)}
      onTouchStart={() => hold(true)}
      onTouchEnd={() => hold(false)}
      // The page around it scrolls instead.
      onTouchCancel={() => hold(false)}
      onBlur={() => {
        onBlur()
        hold(false)
      }}
      {...area}
    />
  )
}
