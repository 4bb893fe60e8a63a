import { fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Pagination } from './Pagination'

const onPageChange = jest.fn()

beforeEach(() => jest.clearAllMocks())

test.each([
  ['7', 7],
  ['4th', 4],
  [' 10', 10],
  ['0', undefined],
  ['11', undefined],
  ['x', undefined],
])('submitting %j on page 3 of 10 goes to %s', (text, page) => {
  renderWithKit(<Pagination currentPage={3} totalPages={10} onPageChange={onPageChange} />)
  const box = screen.getByLabelText('Page')
  fireEvent.changeText(box, text)
  fireEvent(box, 'submitEditing')
  expect(onPageChange.mock.calls).toEqual(page ? [[page]] : [])
  expect(box.props.value).toBe(page ? text : '3')
})

test('the buttons step from page to page and stop at the ends', () => {
  const { rerender } = renderWithKit(
    <Pagination currentPage={2} totalPages={3} onPageChange={onPageChange} />,
  )
  fireEvent.press(screen.getByLabelText('Next page'))
  fireEvent.press(screen.getByLabelText('Previous page'))
  rerender(<Pagination currentPage={3} totalPages={3} onPageChange={onPageChange} />)
  fireEvent.press(screen.getByLabelText('Next page'))
  expect(onPageChange.mock.calls).toEqual([[3], [1]])
})
