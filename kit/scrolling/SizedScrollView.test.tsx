import { act, fireEvent, screen } from '@testing-library/react-native'
import { makeMutable } from 'react-native-reanimated'
import { Text } from 'tamagui'

import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { SizedScrollView, type SizedScrollViewProps } from './SizedScrollView'

const paginate = jest.fn()

function page(props: Partial<SizedScrollViewProps> = {}) {
  return (
    <SizedScrollView
      scrollY={makeMutable(0)}
      subBarScrollData={[makeMutable(40), makeMutable(0), makeMutable(50)]}
      paginate={paginate}
      {...props}
    >
      <Text>Story</Text>
    </SizedScrollView>
  )
}

/** Through a page 3000 high in a window of 800; the page is asked for more only after the event. */
const scroll = (y: number) =>
  act(async () => {
    fireEvent.scroll(screen.getByText('Story'), {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 390, height: 3000 },
        layoutMeasurement: { width: 390, height: 800 },
      },
    })
  })

beforeEach(() => {
  jest.clearAllMocks()
  resizeWindow(390)
})

test('a page asks for more only near its end, while more is there and none is on its way', async () => {
  const { rerender } = renderWithKit(page({ noMoreResults: false }))
  await scroll(1199)
  expect(paginate).not.toHaveBeenCalled()
  await scroll(1200)
  expect(paginate).toHaveBeenCalledTimes(1)
  rerender(page({ noMoreResults: false, loading: true }))
  await scroll(1300)
  rerender(page())
  await scroll(2200)
  expect(paginate).toHaveBeenCalledTimes(1)
})

test('the sub bar rides along on a phone and stays on a tablet', async () => {
  const band = [makeMutable(40), makeMutable(0), makeMutable(50)] as const
  renderWithKit(page({ subBarScrollData: band }))
  await scroll(500)
  expect(band.map((value) => value.get())).toEqual([40, 436, 500])
  resizeWindow(1024)
  await scroll(900)
  expect(band.map((value) => value.get())).toEqual([40, 436, 500])
})
