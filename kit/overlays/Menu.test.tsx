import { act, fireEvent, screen } from '@testing-library/react-native'
import { createRef, useState } from 'react'

import { Button } from '../button/Button'
import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { Menu, type MenuHandle, type MenuProps } from './Menu'

const edit = jest.fn()
const duplicate = jest.fn()

function openMenu(props?: Partial<MenuProps>) {
  renderWithKit(
    <Menu
      trigger={
        <Button>
          <Button.Text>Story</Button.Text>
        </Button>
      }
      {...props}
    >
      <Menu.Group>
        <Menu.Item onPress={edit}>Edit</Menu.Item>
        <Menu.Item preventClose onPress={duplicate}>
          Duplicate
        </Menu.Item>
      </Menu.Group>
    </Menu>,
  )
  press('Story')
}

const press = (label: string) => fireEvent.press(screen.getByText(label), { stopPropagation() {} })
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds))

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
})

afterEach(() => jest.useRealTimers())

describe('on a phone', () => {
  beforeEach(() => resizeWindow(390))

  test('an item acts at once, and its menu leaves 300 ms later', () => {
    openMenu()
    press('Edit')
    expect(edit).toHaveBeenCalledTimes(1)
    wait(299)
    expect(screen.getByText('Edit')).toBeTruthy()
    wait(1)
    expect(screen.queryByText('Edit')).toBeNull()
  })

  test('an item that prevents closing leaves the menu open', () => {
    openMenu()
    press('Duplicate')
    wait(1000)
    expect(duplicate).toHaveBeenCalledTimes(1)
    expect(screen.getByText('Duplicate')).toBeTruthy()
  })

  test('an item closes the menu also where its card leaves the list at once, and comes back', () => {
    let list = (_: boolean) => {}
    function List() {
      const [isOpen, setIsOpen] = useState(true)
      const [isListed, setIsListed] = useState(true)
      list = setIsListed
      return (
        isListed && (
          <Menu trigger={<Button aria-label="Story" />} open={isOpen} onOpenChange={setIsOpen}>
            <Menu.Item onPress={edit}>Restore</Menu.Item>
          </Menu>
        )
      )
    }
    renderWithKit(<List />)
    press('Restore')
    act(() => list(false))
    act(() => list(true))
    expect(screen.getByLabelText('Story')).toBeTruthy()
    expect(screen.queryByText('Restore')).toBeNull()
  })

  test('a forced close takes the sheet away at once', () => {
    const menu = createRef<MenuHandle>()
    openMenu({ ref: menu })
    act(() => menu.current?.forceClose())
    expect(screen.queryByText('Edit')).toBeNull()
  })
})

test.each([701, 700.5, 390])('a popover closes by its item in a window %d wide', (width) => {
  resizeWindow(width)
  openMenu({ forcePopover: width < 700 })
  press('Edit')
  wait(2000)
  expect(edit).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('Edit')).toBeNull()
  expect(screen.getByText('Story')).toBeTruthy()
})
