import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { decode, toRGBA8 } from 'upng-js'

import { SHEET_SIZE, swatchBand } from './slices'

/** The band of a sheet that holds its colours, as bytes of red, green, blue and alpha. */
export async function readSwatches(address: string): Promise<Uint8Array | Uint8ClampedArray | undefined> {
  const sheet = ImageManipulator.manipulate(address)
    .resize({ width: SHEET_SIZE, height: SHEET_SIZE })
    .crop({ originX: 0, originY: swatchBand.top, width: SHEET_SIZE, height: swatchBand.height })
  const picture = await sheet.renderAsync()
  const { base64 = '' } = await picture.saveAsync({ format: SaveFormat.PNG, base64: true })
  const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))
  return new Uint8Array(toRGBA8(decode(bytes.buffer))[0])
}
