import { fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Slider } from './Slider'

test('a typed value stays within the range, and a press takes it back to the start', () => {
  const onValueChange = jest.fn()
  renderWithKit(<Slider defaultValue={[30]} min={25} max={100} onValueChange={onValueChange} />)

  fireEvent.changeText(screen.getByDisplayValue('30'), '500')
  expect(onValueChange).not.toHaveBeenCalled()
  fireEvent(screen.getByDisplayValue('500'), 'blur')
  expect(screen.getByDisplayValue('100')).toBeTruthy()

  fireEvent.press(screen.getByText('Reset (30)'))
  expect(screen.getByDisplayValue('30')).toBeTruthy()
  expect(screen.queryByText('Reset (30)')).toBeNull()
  expect(onValueChange.mock.calls).toEqual([[[100]], [[30]]])
})
