import { hooks, setupHooks } from '@tamagui/core'
import { Platform, type GestureResponderEvent } from 'react-native'

type Handler = (event: GestureResponderEvent) => void

/** What the style library makes of `onPress` and its like. */
interface PressProps {
  onResponderGrant: Handler
  onResponderMove: Handler
  onResponderRelease: Handler
  onResponderTerminate: Handler
}

const takesPresses = (props: object): props is PressProps =>
  'onResponderRelease' in props &&
  // What follows a moving finger, such as a slider, does so anywhere.
  !('onMoveShouldSetResponder' in props)

/**
 * The style library knows only fingers, and takes it for a press wherever one goes up again. Here a press ends once the
 * finger slides off, and screen readers, switches and keyboards press, too. For phones, before anything is drawn.
 */
export function takeFullPresses() {
  const { useChildren } = hooks
  setupHooks({
    useChildren(element, children, props) {
      if (takesPresses(props)) {
        const press = { ...props }
        Object.assign(props, pressWithoutFinger(press), pressUntilOff(press))
      }
      return useChildren?.(element, children, props)
    },
  })
}

/** Android sends a click, which goes on to whatever lies around. */
function pressWithoutFinger({ onResponderGrant, onResponderRelease }: PressProps) {
  const press: Handler = (event) => {
    if (event.target !== event.currentTarget) return
    onResponderGrant(event)
    onResponderRelease(event)
  }
  return Platform.OS === 'ios' ? { onAccessibilityTap: press } : { onClick: press }
}

/** How far outside a finger still presses. */
const reach = 20

// At any time there is only one view that follows the finger.
let isOff = false
let isNear: (event: GestureResponderEvent) => boolean

function pressUntilOff(press: PressProps): Omit<PressProps, 'onResponderTerminate'> {
  return {
    onResponderGrant(event) {
      isOff = false
      isNear = () => true
      event.currentTarget.measure((_x, _y, width, height, left, top) => {
        const isWithin: typeof isNear = ({ nativeEvent: { pageX, pageY } }) =>
          pageX > left - reach &&
          pageX < left + width + reach &&
          pageY > top - reach &&
          pageY < top + height + reach
        // What is in motion isn't always where it says.
        if (isWithin(event)) isNear = isWithin
      })
      press.onResponderGrant(event)
    },
    onResponderMove(event) {
      if (isOff) return
      press.onResponderMove(event)
      isOff = !isNear(event)
      if (isOff) press.onResponderTerminate(event)
    },
    onResponderRelease(event) {
      if (!isOff) press.onResponderRelease(event)
    },
  }
}
