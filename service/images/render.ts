import sharp from 'sharp'
import type { Picture } from './pictures'

interface Variant {
  /** As wide as it was drawn when absent. */
  width?: number
  /** Covers are shown across whole screens, and need more dots. */
  coverWidth?: number
  /** How far the colours run into each other. */
  blur?: number
}

export const variants: Record<string, Variant> = {
  public: { coverWidth: 1536 },
  foil: { width: 1440 },
  theme: {},
  thumb: { width: 384, coverWidth: 768 },
  largeIcon: { width: 256 },
  avatarLarge: { width: 320 },
  avatarMedium: { width: 160 },
  avatarSmall: { width: 96 },
  blur30: { width: 240, blur: 3 },
  blur100: { width: 240, blur: 8 },
  blur150: { width: 240, blur: 12 },
  blur200: { width: 240, blur: 16 },
  blur250: { width: 240, blur: 20 },
}

export async function render({ drawing, isSolid, isCover }: Picture, variant: Variant) {
  const width = (isCover && variant.coverWidth) || variant.width || drawing.width
  const image = sharp(Buffer.from(drawing.toString()), { density: (72 * width) / drawing.width })
  if (variant.blur) image.blur(variant.blur)
  return isSolid
    ? { type: 'image/jpeg', data: await image.jpeg({ quality: 84 }).toBuffer() }
    : { type: 'image/png', data: await image.png({ effort: 4 }).toBuffer() }
}
