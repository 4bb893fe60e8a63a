import { act, fireEvent, screen } from '@testing-library/react-native'

import { clearStorage, getItem, setItem } from '../../foundation/store/deviceStore'
import { renderWithKit } from '../../kit/testing/renderWithKit'
import { DiscoverTips } from './DiscoverTips'

const showTip = async (contentType?: string) => {
  renderWithKit(<DiscoverTips contentType={contentType} />)
  await act(async () => {})
}
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

beforeEach(clearStorage)

test('a tip comes back until it is ticked away', async () => {
  await showTip('scenario')
  await press('Okay')
  expect(await getItem('tip-Playable Scenarios')).toBeNull()

  await showTip('scenario')
  await press(" Don't show this tip again")
  await press('Okay')
  expect(await getItem('tip-Playable Scenarios')).toBe('hide')
})

test('each type of content has a tip of its own', async () => {
  await setItem('tip-Playable Scenarios', 'hide')
  await showTip('scenario')
  expect(screen.queryByText('Playable Scenarios')).toBeNull()
  await showTip('adventure')
  expect(screen.getByText('Readable Adventures')).toBeTruthy()
})
