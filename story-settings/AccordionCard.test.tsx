import { fireEvent, screen } from '@testing-library/react-native'

import { Text } from '../kit'
import { renderWithKit } from '../kit/testing/renderWithKit'
import { AccordionCard } from './AccordionCard'

test('a card tells each time it opens, and keeps nothing of its content while closed', () => {
  const onOpen = jest.fn()
  renderWithKit(
    <AccordionCard title="Our Guiding Principle" onOpen={onOpen} defaultOpen>
      <Text>Stories first</Text>
    </AccordionCard>,
  )
  const header = screen.getByRole('button', { name: 'Our Guiding Principle' })
  expect(header).toBeExpanded()
  expect(onOpen).toHaveBeenCalledTimes(1)

  fireEvent.press(header)
  expect(header).toBeCollapsed()
  expect(screen.queryByText('Stories first')).toBeNull()
  expect(onOpen).toHaveBeenCalledTimes(1)

  fireEvent.press(header)
  expect(screen.getByText('Stories first')).toBeOnTheScreen()
  expect(onOpen).toHaveBeenCalledTimes(2)
})
