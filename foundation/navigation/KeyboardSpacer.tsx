import { Box, useKeyboardHeight, useWebviewPlatform } from '../../kit'

interface KeyboardSpacerProps {
  modifier?: (height: number) => number
}

/** Lifts the foot of a sheet above the keyboard where a page of the service hosts it; the app itself makes room. */
export function KeyboardSpacer({ modifier }: KeyboardSpacerProps) {
  return useWebviewPlatform() === 'android' ? <Space modifier={modifier} /> : null
}

function Space({ modifier = (height) => height }: KeyboardSpacerProps) {
  const { keyboardHeight } = useKeyboardHeight()
  return <Box height={modifier(keyboardHeight)} />
}
