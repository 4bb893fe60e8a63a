import { Box } from '../layout/Box'

/*
 * The service's web pages show some of the client's screens inside a web view, where the host tells
 * its platform and insets. Nothing hosts this client, so it answers for none.
 */

interface Insets {
  top: number
  bottom: number
}

const noInsets: Insets = { top: 0, bottom: 0 }

export const useWebViewSafeAreas = (): Insets => noInsets

export const useWebviewPlatform = (): 'android' | 'ios' | undefined => undefined

interface BottomSafeSpacerProps {
  modifier?: (height: number) => number
}

/** Lifts the foot of a sheet above the host's navigation bar. */
export function BottomSafeSpacer({ modifier }: BottomSafeSpacerProps) {
  return useWebviewPlatform() === 'android' ? (
    <AndroidWebviewSheetBottomSafeSpacer modifier={modifier} />
  ) : null
}

export function AndroidWebviewSheetBottomSafeSpacer({ modifier }: BottomSafeSpacerProps) {
  const { bottom } = useWebViewSafeAreas()
  return <Box height={modifier ? modifier(bottom) : bottom} />
}
