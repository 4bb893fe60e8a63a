import { act, fireEvent, screen } from '@testing-library/react-native'
import { Profiler } from 'react'

import { Text } from '../../kit'
import { renderWithKit, resizeWindow } from '../../kit/testing/renderWithKit'
import { PageWrapper } from './PageWrapper'

const countRender = jest.fn()

const renderPage = () =>
  renderWithKit(
    <Profiler id="page" onRender={countRender}>
      <PageWrapper title="The Mere" headerLeft={null} revealTitleOnScroll={128} subHeader={<Text>Tabs</Text>}>
        <Text>Story</Text>
      </PageWrapper>
    </Profiler>,
  )

function scrollTo(y: number) {
  const size = { width: 390, height: 3000 }
  const event = { contentOffset: { x: 0, y }, contentSize: size, layoutMeasurement: { ...size, height: 800 } }
  fireEvent.scroll(screen.getByText('Story'), { nativeEvent: event })
  act(() => jest.advanceTimersByTime(32))
}

function movingViewAround(text: string) {
  let view = screen.getByText(text, { includeHiddenElements: true })
  while (!view.props.jestAnimatedStyle) view = view.parent!
  return view
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('the bar follows the page without rendering anything again', () => {
  resizeWindow(390)
  renderPage()
  const title = movingViewAround('The Mere')
  expect(title).toHaveAnimatedStyle({ opacity: 0 })

  countRender.mockClear()
  for (const y of [8, 153, 600, 570]) scrollTo(y)
  scrollTo(178)
  expect(title).toHaveAnimatedStyle({ opacity: 1 })
  expect(countRender).not.toHaveBeenCalled()
})

test('a window wider than 700 has no bar', () => {
  resizeWindow(701)
  renderPage()
  expect(screen.queryByText('Tabs')).toBeNull()
  expect(screen.getByText('Story')).toBeVisible()
})
