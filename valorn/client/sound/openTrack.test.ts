import { appTurns } from '../../../foundation/testing/weather/appState'
import { MusicPlayer } from './music/MusicPlayer'
import { goOn, openTrack } from './openTrack'
import { phone } from './testing/phoneAudio'

beforeEach(() => {
  jest.useFakeTimers()
  phone.players.clear()
})
afterEach(() => jest.useRealTimers())

test.each([
  ['the next passage', goOn],
  [
    'coming back',
    () => {
      appTurns('background')
      appTurns('active')
    },
  ],
])('what the system has paused goes on with %s, and what was to be silent stays so', async (_, begin) => {
  const [music, voice, paused, ended] = ['music', 'voice', 'paused', 'ended'].map(openTrack)
  for (const track of [music, voice, paused, ended]) await track.start()
  paused.pause()
  ;[...phone.players].at(-1)?.finish()
  await jest.advanceTimersByTimeAsync(0)

  phone.interrupt()
  expect(phone.heard()).toEqual([])
  begin()
  expect(phone.heard()).toEqual(['music', 'voice'])
  music.release()
  voice.release()
  begin()
  expect(phone.heard()).toEqual([])
})

test('a track that is done leaves no player behind, though the music is stopped while another one rises', async () => {
  const music = new MusicPlayer(() => {})
  const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds)
  music.playAudio('a')
  await pass(4000)
  music.playAudio('b')
  await pass(300 + 2900)
  music.stopAudio()
  await pass(4000)
  expect([...phone.players].map(({ source }) => source)).toEqual(['b'])
  music.end()
  expect(phone.players.size).toBe(0)
})
