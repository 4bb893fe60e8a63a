import { hasGifFrames, hasWebPFrames } from './isAnimated'

const gif = (...bytes: number[]) => Uint8Array.from([0x47, 0x49, 0x46, 0x38, ...bytes])

/** Chunks by name, each with so many bytes; one of an odd length is padded. */
function webP(...chunks: [name: string, length: number][]) {
  const parts = chunks.map(([name, length]) => {
    const chunk = Buffer.alloc(8 + length + (length % 2))
    chunk.write(name)
    chunk.writeUInt32LE(length, 4)
    return chunk
  })
  return new Uint8Array(Buffer.concat([Buffer.from('RIFF0000WEBP'), ...parts]))
}

test.each([
  ['a GIF with frames', hasGifFrames(gif(1, 2, 0x21, 0xf9)), true],
  ['a GIF without them', hasGifFrames(gif(0x21, 2, 0xf9)), false],
  ['a PNG that has their mark', hasGifFrames(Uint8Array.from([0x89, 0x50, 0x21, 0xf9])), false],
  ['a WebP with frames after an odd chunk', hasWebPFrames(webP(['VP8X', 7], ['ANIM', 6])), true],
  ['a WebP without frames', hasWebPFrames(webP(['VP8X', 10], ['VP8 ', 12])), false],
  ['a RIFF file of another kind', hasWebPFrames(new Uint8Array(Buffer.from('RIFF0000WAVEANIM0000'))), false],
])('%s', (_, isAnimated, expected) => {
  expect(isAnimated).toBe(expected)
})
