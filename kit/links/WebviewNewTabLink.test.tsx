import { fireEvent } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Linking } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { WebviewNewTabLink } from './WebviewNewTabLink'

const leaveApp = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
const push = jest.spyOn(router, 'push').mockImplementation()

beforeEach(() => jest.clearAllMocks())

const follow = (href: string, onPress?: () => void) => {
  const { getByRole } = renderWithKit(
    <WebviewNewTabLink href={href} onPress={onPress}>
      {null}
    </WebviewNewTabLink>,
  )
  fireEvent.press(getByRole('link'))
}

test('a web address leaves the app', () => {
  follow('https://help.quillmere.test')
  expect(leaveApp).toHaveBeenCalledWith('https://help.quillmere.test')
  expect(push).not.toHaveBeenCalled()
})

test.each(['/profile', '/profile/httpanda'])('the route %s opens inside it', (route) => {
  follow(route)
  expect(push).toHaveBeenCalledWith(route)
  expect(leaveApp).not.toHaveBeenCalled()
})

test('a press handler takes the place of both', () => {
  const onPress = jest.fn()
  follow('https://help.quillmere.test', onPress)
  expect(onPress).toHaveBeenCalled()
  expect(leaveApp).not.toHaveBeenCalled()
})
