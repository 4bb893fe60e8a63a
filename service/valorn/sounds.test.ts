/*
 * Checks the music and the speech against a running service, which is started once for all tests
 * and closed after them. Lengths are worked out from the number of bytes, so no MP3 decoder is
 * needed. The first test needs no request: it compares the tracks that moods lead to with the
 * pieces there are.
 */
import { getMusicFromMood } from '../../valorn/engine'
import { authorization, startTestService } from '../testing/testService'
import { pieces } from './music/pieces'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

/** Each frame of an MP3 file begins with eleven bits set. Ours have the same number of bits for every second. */
function secondsOf(file: Buffer, bitrate: number) {
  // The mask keeps the upper eleven of sixteen bits: 0xfffb & 0xffe0 is 0xffe0.
  expect(file.readUInt16BE(0) & 0xffe0).toBe(0xffe0)
  // At 96,000 bits a second, 480,000 bytes are 3,840,000 bits, or 40 seconds.
  return (file.length * 8) / bitrate
}

test('every mood has music', () => {
  const moods = 'city,combat,dark,long journey,mysterious,peaceful,romantic,sad,upbeat'.split(',')
  // Forty draws for each mood, so that a mood with several tracks has the chance to show them all.
  const tracks = moods.flatMap((mood) => Array.from({ length: 40 }, () => getMusicFromMood(mood)))
  const names = [...new Set(tracks)].map((address) => address.split('/').pop())
  // Fails both for a track that has no piece and for a piece that no mood leads to.
  expect(names.sort()).toEqual(
    Object.keys(pieces)
      .map((name) => `${name}.mp3`)
      .sort(),
  )
})

test('a track is composed when somebody wants to hear it, and stays the same', async () => {
  // Both requests go out together, so the second can come while the first is still being composed.
  const [first, second] = await Promise.all(
    [1, 2].map(async () => {
      const response = await fetch(`${service.url}/music/upbeat.mp3`)
      expect(response.headers.get('content-type')).toBe('audio/mpeg')
      return Buffer.from(await response.arrayBuffer())
    }),
  )
  expect(secondsOf(first, 96_000)).toBeGreaterThan(30)
  expect(second.equals(first)).toBe(true)
  expect((await fetch(`${service.url}/music/polka.mp3`)).status).toBe(404)
})

test('a text is read aloud for as long as it takes', async () => {
  const read = async (text: string) => {
    const { data } = await service.ask(
      'mutation ($text: String!) { textToSpeech(text: $text) { success audio } }',
      authorization('firebase-mira'),
      { text },
    )
    return data.textToSpeech
  }
  // Curly quotes, dashes and the ë put toPlainText to work.
  const passage = '“The ebb won’t wait,” says Zoë — and the lamps go out, one by one… '
  const [short, long] = await Promise.all([passage, passage.repeat(20)].map(read))
  const seconds = [short, long].map(({ audio }) => secondsOf(Buffer.from(audio, 'base64'), 48_000))
  expect(seconds[0]).toBeGreaterThan(2)
  // Twenty times the text, with some leeway for pauses; a reading cut short would fail.
  expect(seconds[1]).toBeGreaterThan(15 * seconds[0])
  expect(await read('…')).toEqual({ success: false, audio: null })
})
