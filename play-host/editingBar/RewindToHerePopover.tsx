/*
 * Places a button above a point of the story, with a turned square behind it as the pointer. The
 * wrapper stays mounted while closed, so the exit animation can play.
 */
import { AnimatePresence, Button, View } from '../../kit'

/**
 * The box is centred on x and ends 24 above y: for x 300 and y 200 it spans 200 to 400 across and
 * 136 to 176 down. The square starts 30 down inside it, so its lower corner shows beneath the
 * button.
 */
const WIDTH = 200
const HEIGHT = 40
const POINTER = 16

interface RewindToHerePopoverProps {
  open: boolean
  /** The point in the story that it points at. */
  x: number
  y: number
  onPress: () => void
}

/** Offers to go back to one point of the story. */
export function RewindToHerePopover({ open, x, y, onPress }: RewindToHerePopoverProps) {
  return (
    <AnimatePresence>
      {open && (
        <View
          key="popover"
          position="absolute"
          left={x - WIDTH / 2}
          top={y - HEIGHT - 24}
          width={WIDTH}
          height={HEIGHT}
          transition="quick"
          enterStyle={{ opacity: 0, y: -8 }}
          exitStyle={{ opacity: 0, y: -8 }}
        >
          <View
            position="absolute"
            left={(WIDTH - POINTER) / 2}
            top={HEIGHT - POINTER / 2 - 2}
            width={POINTER}
            height={POINTER}
            backgroundColor="$core2"
            transform={[{ rotate: '45deg' }]}
          />
          <Button height={HEIGHT} theme="core2" onPress={onPress}>
            <Button.Text textTransform="none">Rewind Story to Here</Button.Text>
          </Button>
        </View>
      )}
    </AnimatePresence>
  )
}
