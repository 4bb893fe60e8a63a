import { act, fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit } from '../../../../kit/testing/renderWithKit'
import { CodeEditor } from './CodeEditor'

jest.mock('./editorPage.packed', () => ({ __esModule: true, default: '<p>' }))

test.each(['contentProcessDidTerminate', 'renderProcessGone'])(
  'an editor whose page the system has ended opens a new one (%s)',
  async (end) => {
    renderWithKit(<CodeEditor text="{}" onChangeText={() => {}} look={{} as never} label="World" />)
    await act(async () => {})
    const page = () => screen.UNSAFE_getByType('WebView' as never)
    const ended = page()
    fireEvent(ended, end)
    expect(page()).not.toBe(ended)
  },
)
