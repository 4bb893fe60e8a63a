import { fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Linking } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { ToasterOven } from '../toasts/ToasterOven'
import { WebviewNewTabLink } from './WebviewNewTabLink'

const leaveApp = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
const push = jest.spyOn(router, 'push').mockImplementation()

beforeEach(() => jest.clearAllMocks())

const follow = (href: string, onPress?: () => void) => {
  const { getByRole } = renderWithKit(
    <ToasterOven>
      <WebviewNewTabLink href={href} onPress={onPress}>
        {null}
      </WebviewNewTabLink>
    </ToasterOven>,
  )
  fireEvent.press(getByRole('link'))
}

test('a web address leaves the app', () => {
  follow('https://help.quillmere.test')
  expect(leaveApp).toHaveBeenCalledWith('https://help.quillmere.test')
  expect(push).not.toHaveBeenCalled()
})

test('a device that refuses to leave the app says so', async () => {
  leaveApp.mockRejectedValueOnce(new Error('No Activity found to handle Intent'))
  follow('https://help.quillmere.test')
  expect(await screen.findByText("Your device can't open this link.")).toBeTruthy()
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
