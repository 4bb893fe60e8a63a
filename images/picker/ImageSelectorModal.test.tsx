import { screen } from '@testing-library/react-native'

import { press, renderScreen } from '../../foundation/testing/renderScreen'
import { useMediaStore } from '../../kit/media/mediaStore'
import { resizeWindow } from '../../kit/testing/renderWithKit'
import { coverAddress } from '../coverAddress'
import { shownCovers } from '../shownCovers'
import { ImageSelectorModal } from './ImageSelectorModal'

const [first] = shownCovers('all')

beforeEach(() => {
  jest.useFakeTimers()
  // Each test has a window of its own.
  useMediaStore.setState(useMediaStore.getInitialState())
})

async function openPicker(width: number) {
  const setImage = jest.fn()
  const setState = jest.fn()
  const app = await renderScreen(
    <ImageSelectorModal state={{ setImage }} setState={setState} contentType="adventure" shortId="inn" />,
    {
      width,
      answers: {
        ImageSelectorModalUploadAllowance: () => ({ uploadAllowance: null }),
        UpdateAdventureImage: () => ({ updateAdventureImage: { success: true } }),
      },
    },
  )
  return { ...app, setImage, setState }
}

test.each([
  ['phones leave it to the editor to save the cover', 390, 'Select', [[coverAddress(first)]], []],
  ['tablets save it themselves', 1024, 'select', [], [{ shortId: 'inn', image: coverAddress(first) }]],
])('%s', async (_, width, button, edits, changes) => {
  const { sent, setImage, setState } = await openPicker(width)
  await press(button)
  expect(setImage).not.toHaveBeenCalled()
  await press('Cover 1')
  await press(button)
  expect(setImage.mock.calls).toEqual(edits)
  expect(setState).toHaveBeenCalledWith(null)
  expect(sent('UpdateAdventureImage')).toEqual(changes)
})

test.each([
  ['a phone keeps', 390, 'horror', 'Select', 1],
  ['a tablet drops', 1024, 'Horror', 'select', 0],
])('%s the choice when the category changes', async (_, width, category, button, chosen) => {
  const { setImage } = await openPicker(width)
  await press('Cover 1')
  await press(screen.queryByText(category) ? category : category.toLowerCase())
  await press(button)
  expect(setImage).toHaveBeenCalledTimes(chosen)
})

test('a tablet that is turned keeps the picker and the choice', async () => {
  const { sent } = await openPicker(960)
  await press('Cover 1')
  resizeWindow(600)
  await press('select')
  expect(sent('UpdateAdventureImage')).toEqual([{ shortId: 'inn', image: coverAddress(first) }])
})
