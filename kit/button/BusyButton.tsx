import { SavingSpinner } from '../controls/SavingSpinner'
import { Center } from '../layout/stacks'
import { Button, type ButtonProps } from './Button'

interface BusyButtonProps extends Omit<ButtonProps, 'children'> {
  /** The button's text. One with only an icon needs an `aria-label`. */
  label?: string
  icon?: string
  /** What it started is still running: it turns a spinner in place of its icon, or else of its label. */
  isBusy?: boolean
}

/** A button that takes no press while it is busy, nor while it is disabled, when it is drawn dim. */
export function BusyButton({
  label,
  icon,
  isBusy = false,
  disabled = false,
  onPress,
  ...button
}: BusyButtonProps) {
  const isOff = isBusy || disabled
  const hidesLabel = isBusy && !icon
  return (
    <Button
      aria-label={label}
      aria-busy={isBusy}
      disabled={isOff}
      opacity={disabled ? 0.5 : 1}
      // A key or a screen reader also presses what takes no touch.
      onPress={(event) => !isOff && onPress?.(event)}
      {...button}
    >
      {icon && (isBusy ? <SavingSpinner /> : <Button.Icon name={icon} />)}
      {label && (
        // Unseen, it keeps the button as wide as it was.
        <Button.Text opacity={hidesLabel ? 0 : 1} aria-hidden={hidesLabel}>
          {label}
        </Button.Text>
      )}
      {hidesLabel && (
        <Center position="absolute" inset={0}>
          <SavingSpinner />
        </Center>
      )}
    </Button>
  )
}
