import { failures, opened } from '../testing/fakeTracks'
import { MusicPlayer, type MusicState } from './MusicPlayer'

jest.mock('../openTrack', () => jest.requireActual('../testing/fakeTracks'))

let player: MusicPlayer
let state: MusicState | undefined

beforeEach(() => {
  jest.useFakeTimers()
  opened.length = failures.length = 0
  state = undefined
  player = new MusicPlayer((told) => (state = told))
})
afterEach(() => {
  player.end()
  jest.useRealTimers()
})

const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds)
const heard = () =>
  opened
    .filter((track) => track.state === 'playing')
    .map(({ address, volume }) => `${address} ${volume.toFixed(1)}`)

test('only the last of several wishes is played, and fades in', async () => {
  player.playAudio('a', 0.2)
  await pass(200)
  player.playAudio('b', 0.8)
  await pass(290)
  expect(opened).toEqual([])
  await pass(10 + 1500)
  expect(heard()).toEqual(['b 0.4'])
  expect(state).toEqual({ playingMusic: true, audioState: 'playing' })
  await pass(1600)
  expect(heard()).toEqual(['b 0.8'])

  opened[0].finish()
  expect(state).toEqual({ playingMusic: false, audioState: 'idle' })
})

test('no address changes nothing', async () => {
  player.playAudio('')
  await pass(1000)
  expect([opened, state]).toEqual([[], undefined])
})

test('tracks run into each other, however many there are', async () => {
  player.playAudio('a', 0.8)
  await pass(4000)
  player.playAudio('b', 0.8)
  await pass(300 + 1500)
  expect(heard()).toEqual(['a 0.4', 'b 0.4'])
  player.playAudio('c', 0.8)
  await pass(300 + 3100)
  expect(heard()).toEqual(['c 0.8'])
  expect(opened.map((track) => track.state)).toEqual(['released', 'released', 'playing'])
})

test('a volume set on the way is where the music arrives', async () => {
  player.playAudio('a', 0.8)
  await pass(300 + 1500)
  player.adjustVolume(0.2)
  await pass(1600)
  expect(heard()).toEqual(['a 0.2'])
  player.playAudio('b', 0.2)
  await pass(300 + 1500)
  player.adjustVolume(0.6)
  await pass(1600)
  expect(heard()).toEqual(['b 0.6'])
  player.adjustVolume(0.1)
  expect(heard()).toEqual(['b 0.1'])
})

test('music stops with a fade, and goes on from its beginning', async () => {
  player.playAudio('a', 0.8)
  await pass(4000)
  player.stopAudio()
  await pass(1000)
  expect(heard()).toEqual(['a 0.4'])
  await pass(1100)
  expect([heard(), state?.audioState]).toEqual([[], 'idle'])
  void player.resumeAudio()
  await pass(3100)
  expect([heard(), state?.audioState]).toEqual([['a 0.5'], 'playing'])
})

test('a track that fails says so and leaves the way free', async () => {
  jest.spyOn(console, 'error').mockReturnValueOnce()
  failures.push(new Error('No such file'))
  player.playAudio('a')
  await pass(400)
  expect(state).toEqual({ playingMusic: false, audioState: 'error' })
  player.playAudio('b')
  await pass(3400)
  expect(heard()).toEqual(['b 0.5'])
})

test.each([
  ['waits to be started', 100],
  ['fades in', 1000],
])('nothing is heard after the end, also of a track that %s', async (_, when) => {
  player.playAudio('a')
  await pass(when)
  player.end()
  await pass(5000)
  expect(heard()).toEqual([])
})
