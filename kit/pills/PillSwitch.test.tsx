import { fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Keyboard, ScrollView } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { PillSwitch } from './PillSwitch'

const names = ['Scenarios', 'Adventures', 'Trash']

function Tabs() {
  const [chosen, setChosen] = useState(names[0])
  return (
    <PillSwitch>
      {names.map((name) => (
        <PillSwitch.Pill
          key={name}
          label={name}
          aria-label={name}
          isActive={name === chosen}
          onPress={() => setChosen(name)}
        />
      ))}
    </PillSwitch>
  )
}

test('a pill that is half out of sight comes into it when it is pressed', () => {
  renderWithKit(<Tabs />)
  const line = screen.UNSAFE_getByType(ScrollView)
  jest
    .spyOn(line.instance as ScrollView, 'getNativeScrollRef')
    .mockReturnValue({ scrollLeft: 0, clientWidth: 390 } as never)
  const layOut = (x: number, width: number) => ({ nativeEvent: { layout: { x, width, y: 0, height: 32 } } })
  fireEvent(line, 'layout', layOut(0, 390))
  names.forEach((name, index) => fireEvent(screen.getByLabelText(name), 'layout', layOut(index * 150, 140)))
  const { scrollTo } = line.instance as jest.Mocked<ScrollView>

  fireEvent.press(screen.getByLabelText('Adventures'))
  expect(scrollTo).not.toHaveBeenCalled()
  fireEvent.press(screen.getByLabelText('Trash'))
  expect(scrollTo).toHaveBeenCalledWith({ x: 300 + 140 + 24 - 390 })
})

test('the first press chooses a pill, also while somebody types, and closes the keyboard', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss')
  renderWithKit(<Tabs />)
  expect(screen.UNSAFE_getByType(ScrollView).props.keyboardShouldPersistTaps).toBe('handled')
  fireEvent.press(screen.getByLabelText('Trash'))
  expect(screen.getByRole('button', { name: 'Trash', selected: true })).toBeOnTheScreen()
  expect(dismiss).toHaveBeenCalled()
})
