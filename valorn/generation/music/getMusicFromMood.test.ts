/*
 * Checks that each known mood yields the address of an mp3 file and that other words yield none.
 */
import { fixChance } from '../../engine/testing/seedHost'
import { musicMoods } from '../state/miscInstructions'
import { getMusicFromMood } from './getMusicFromMood'

test('every mood of a story has music, most have a choice of two tracks', () => {
  const tracks = [0, 0.99].flatMap((chance) => {
    fixChance(chance)
    return musicMoods.map(getMusicFromMood)
  })
  for (const track of tracks) expect(track).toMatch(/^https?:\/\/.+\.mp3$/)
  // Seven moods with two tracks and two with one make 16.
  expect(new Set(tracks).size).toBe(16)
})

// "constructor" exists on every plain object, so it catches a lookup that accepts inherited keys.
test.each(['', 'Combat', 'long-journey', 'constructor'])('the mood "%s" has none', (mood) => {
  expect(getMusicFromMood(mood)).toBe('')
})
