import { act } from '@testing-library/react-native'
import { Dimensions } from 'react-native'
import { getTokens, useMedia, View } from 'tamagui'

import { renderWithKit, styleOf } from '../testing/renderWithKit'

test('a step is eight pixels in every table, and the base leaves none of its own', () => {
  const { size, space, radius, zIndex } = getTokens({ prefixed: false })
  for (const table of [size, space, radius]) {
    expect([table['0.5'].val, table['64'].val, table.true.val]).toEqual([4, 512, 16])
  }
  expect([size, space, radius, zIndex].map((table) => Object.keys(table).length)).toEqual([136, 130, 130, 2])
})

test('a name that its table lacks leaves the property unset', () => {
  const { getByTestId } = renderWithKit(
    <View testID="box" width="$tablet" padding="$tablet" backgroundColor="$core12" borderColor="$core9" />,
  )
  expect(styleOf(getByTestId('box'))).toMatchObject({ width: 688, borderTopColor: '#FFFFFF' })
  expect(styleOf(getByTestId('box'))).not.toHaveProperty('paddingTop')
  expect(styleOf(getByTestId('box'))).not.toHaveProperty('backgroundColor')
})

test.each([
  [700, ['mobile', 'isDesktop', 'isLaptop', 'isTablet', 'isMobile']],
  [701, ['tablet', 'mobile', 'isDesktop', 'isLaptop', 'isTablet']],
  [1300, ['desktop', 'laptop', 'tablet', 'mobile', 'isDesktop']],
])('a window turned to %i pixels is %p', (width, names) => {
  let media: Record<string, boolean> = {}
  function Reader() {
    const { desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile } = useMedia()
    media = { desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile }
    return null
  }
  renderWithKit(<Reader />)
  act(() => Dimensions.set({ window: { ...Dimensions.get('window'), width } }))
  expect(Object.keys(media).filter((name) => media[name])).toEqual(names)
})
