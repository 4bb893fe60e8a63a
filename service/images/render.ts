import sharp from 'sharp'
import type { Picture } from './pictures'

interface Variant {
  /** As wide as it was drawn when absent. */
  width?: number
  /** How far the colours run into each other. */
  blur?: number
}

export const variants: Record<string, Variant> = {
  public: {},
  foil: { width: 1440 },
  thumb: { width: 384 },
  largeIcon: { width: 256 },
  avatarLarge: { width: 320 },
  avatarMedium: { width: 160 },
  avatarSmall: { width: 96 },
  blur30: { width: 240, blur: 3 },
  blur100: { width: 240, blur: 8 },
  blur150: { width: 240, blur: 12 },
  blur250: { width: 240, blur: 20 },
}

export async function render({ drawing, isSolid }: Picture, { width = drawing.width, blur }: Variant) {
  const image = sharp(Buffer.from(drawing.toString()), { density: (72 * width) / drawing.width })
  if (blur) image.blur(blur)
  return isSolid
    ? { type: 'image/jpeg', data: await image.jpeg({ quality: 84, mozjpeg: true }).toBuffer() }
    : { type: 'image/png', data: await image.png({ effort: 4 }).toBuffer() }
}
