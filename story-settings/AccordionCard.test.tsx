import { act, fireEvent, screen } from '@testing-library/react-native'

import { deviceStore } from '../foundation/store/deviceStore'
import { Text } from '../kit'
import { renderWithKit, resizeWindow } from '../kit/testing/renderWithKit'
import { gameDisplayState } from '../play-host/gameplay/gameDisplayState'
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

test('a card takes another tone as soon as the story lends it no color', async () => {
  await deviceStore.setItem('dynamicColor', 'on')
  resizeWindow(390)
  renderWithKit(<AccordionCard title="Theme" />)
  await act(async () => {})
  const drawn = () => JSON.stringify(screen.toJSON())
  const colorful = drawn()
  const switchTo = (dynamicColor: boolean) => act(async () => gameDisplayState.setState({ dynamicColor }))
  await switchTo(false)
  expect(drawn()).not.toBe(colorful)
  await switchTo(true)
  expect(drawn()).toBe(colorful)
})
