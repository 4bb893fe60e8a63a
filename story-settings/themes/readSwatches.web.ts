import { SHEET_SIZE, swatchBand } from './slices'

/** Undefined where the browser lets nobody read pictures. */
export async function readSwatches(address: string): Promise<Uint8ClampedArray | undefined> {
  const sheet = new Image()
  // Pixels of a picture from elsewhere can be read only if it was asked for like this.
  sheet.crossOrigin = 'anonymous'
  sheet.src = address
  await sheet.decode()
  const canvas = document.createElement('canvas')
  canvas.width = SHEET_SIZE
  canvas.height = swatchBand.height
  const context = canvas.getContext('2d')
  context?.drawImage(sheet, 0, -swatchBand.top, SHEET_SIZE, SHEET_SIZE)
  return context?.getImageData(0, 0, SHEET_SIZE, swatchBand.height).data
}
