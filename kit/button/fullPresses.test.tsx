import { fireEvent, screen } from '@testing-library/react-native'
import { Platform, type GestureResponderEvent } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Button } from './Button'

const press = jest.fn()
const pressAround = jest.fn()

/** A button from 100 to 140, in a card that can be pressed, too. */
function showButton() {
  renderWithKit(
    <Button aria-label="Card" onPress={pressAround}>
      <Button aria-label="Play" onPress={press} />
    </Button>,
  )
  return screen.getByLabelText('Play')
}

const touch = (pageY: number) =>
  ({
    nativeEvent: { pageX: 20, pageY },
    currentTarget: { measure: (tell: (...place: number[]) => void) => tell(0, 0, 40, 40, 0, 100) },
  }) as unknown as GestureResponderEvent

beforeEach(jest.clearAllMocks)

test.each([
  ['stays on it', [130], 1],
  ['strays a little', [150], 1],
  ['slides off', [150, 170], 0],
  ['slides off and comes back', [170, 120], 0],
])('a finger that %s', (_, moves, presses) => {
  const button = showButton()
  fireEvent(button, 'responderGrant', touch(120))
  for (const y of moves) fireEvent(button, 'responderMove', touch(y))
  fireEvent(button, 'responderRelease', touch(moves.at(-1)!))
  expect(press).toHaveBeenCalledTimes(presses)

  fireEvent(button, 'responderGrant', touch(120))
  fireEvent(button, 'responderRelease', touch(120))
  expect(press).toHaveBeenCalledTimes(presses + 1)
})

test('a button in motion, which is measured where it was, can be pressed', () => {
  const button = showButton()
  fireEvent(button, 'responderGrant', touch(400))
  fireEvent(button, 'responderMove', touch(401))
  fireEvent(button, 'responderRelease', touch(401))
  expect(press).toHaveBeenCalledTimes(1)
})

test.each([
  ['android', 'click'],
  ['ios', 'accessibilityTap'],
] as const)("%s' screen reader presses a button, and not what lies around it", (system, event) => {
  jest.replaceProperty(Platform, 'OS', system)
  const button = showButton()
  for (const view of [button, screen.getByLabelText('Card')])
    fireEvent(view, event, { target: button, currentTarget: view })
  expect(press).toHaveBeenCalledTimes(1)
  expect(pressAround).not.toHaveBeenCalled()
})
