import { Text } from 'react-native'

import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { Show } from './Show'

const isShown = (
  condition: { when: 'media'; is: 'isMobile' | 'tablet' } | { when: 'platform'; is: 'native' },
) =>
  renderWithKit(
    <Show {...condition}>
      <Text>Story</Text>
    </Show>,
  ).queryByText('Story') !== null

test('children show in windows and on platforms of their kind', () => {
  resizeWindow(600)
  expect(isShown({ when: 'media', is: 'isMobile' })).toBe(true)
  expect(isShown({ when: 'media', is: 'tablet' })).toBe(false)
  expect(isShown({ when: 'platform', is: 'native' })).toBe(true)
})

test('a condition that mixes both kinds fails', () => {
  jest.spyOn(console, 'error').mockImplementation()
  expect(() => isShown({ when: 'platform', is: 'desktop' as 'native' })).toThrow(
    'Invalid props passed to Show component',
  )
})
