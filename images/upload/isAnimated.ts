import { readPicture } from './readPicture'

const text = (bytes: Uint8Array, from: number, to: number) => String.fromCharCode(...bytes.subarray(from, to))

/** A file without frames' controls is a still. A still that is transparent has them, too, and counts as animated. */
export function hasGifFrames(bytes: Uint8Array) {
  if (text(bytes, 0, 3) !== 'GIF') return false
  return bytes.some((byte, at) => byte === 0x21 && bytes[at + 1] === 0xf9)
}

/** The file is a row of chunks: a name, a length and as many bytes, padded to an even number. */
export function hasWebPFrames(bytes: Uint8Array) {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  if (view.getUint32(0) !== 0x52494646 || view.getUint32(8) !== 0x57454250) return false
  for (let at = 12; at < bytes.length;) {
    const size = view.getUint32(at + 4, true)
    if (text(bytes, at, at + 4) === 'ANIM') return true
    at += 8 + size + (size % 2)
  }
  return false
}

/** A file that can't be read is left to whoever uses it next. */
const readable = (kind: string, hasFrames: (bytes: Uint8Array) => boolean) => async (address: string) => {
  try {
    return hasFrames(await (await readPicture(address)).bytes())
  } catch (error) {
    console.error(`Error checking for animated ${kind}:`, error)
    return false
  }
}

export const isAnimatedGif = readable('GIF', hasGifFrames)
export const isAnimatedWebP = readable('WebP', hasWebPFrames)
