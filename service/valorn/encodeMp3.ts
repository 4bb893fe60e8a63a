import { createMp3Encoder } from 'wasm-media-encoders'

/** An MP3 file of one channel, or of a left and a right one. */
export async function encodeMp3(channels: [Float32Array] | [Float32Array, Float32Array], sampleRate: number) {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate, channels: channels.length, bitrate: channels.length === 1 ? 48 : 96 })
  // The encoder writes over what it gave, so each part is copied at once.
  const body = Buffer.from(encoder.encode(channels as [Float32Array, Float32Array]))
  return Buffer.concat([body, Buffer.from(encoder.finalize())])
}
