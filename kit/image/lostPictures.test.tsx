import { act, screen } from '@testing-library/react-native'
import { Image as PlatformImage } from 'expo-image'

import { renderWithKit } from '../testing/renderWithKit'
import { Image } from './Image'
import { reloadLostPictures } from './lostPictures'

jest.mock('expo-image', () => ({ Image: jest.fn(() => null) }))

test('only a picture that was lost is asked for again', () => {
  renderWithKit(
    <>
      <Image src="https://pictures.test/goat" />
      <Image src="https://pictures.test/inn" />
    </>,
  )
  const pictures = () => screen.UNSAFE_getAllByType(PlatformImage)
  const [goat, inn] = pictures()
  void act(() => goat.props.onError())
  act(reloadLostPictures)
  expect(pictures().map((picture) => [goat, inn].includes(picture))).toEqual([false, true])
})
