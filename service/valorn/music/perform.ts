import { seededRandom } from '../../random'
import type { Instrument, Note } from './compose'
import { SAMPLE_RATE, voices } from './instruments'

/** Seconds in which the last note dies away. */
const END = 4

/** Plays the notes into a left and a right channel. */
export function perform(notes: Note[], length: number): [Float32Array, Float32Array] {
  const count = Math.ceil((length + END) * SAMPLE_RATE)
  const [left, right, sent] = [0, 0, 0].map(() => new Float32Array(count))
  const random = seededRandom('players')

  for (const name of Object.keys(voices) as Instrument[]) {
    const { side, echo, play } = voices[name]
    const sound = new Float32Array(count)
    for (const note of notes) if (note.instrument === name) play(sound, note, random)
    for (let index = 0; index < count; index++) {
      left[index] += sound[index] * (1 - side)
      right[index] += sound[index] * (1 + side)
      sent[index] += sound[index] * echo
    }
  }
  // Each wall is a little further away for the other ear.
  addEcho(left, sent, [1187, 1361, 1523, 1733])
  addEcho(right, sent, [1213, 1399, 1559, 1789])
  return master(left, right)
}

/** What the walls of a hall give back: the sound again and again, ever duller. */
function addEcho(ear: Float32Array, sent: Float32Array, walls: number[]) {
  for (const distance of walls) {
    const air = new Float32Array(distance)
    let dull = 0
    for (let index = 0; index < ear.length; index++) {
      const place = index % distance
      const back = air[place]
      dull = back * 0.65 + dull * 0.35
      air[place] = sent[index] + dull * 0.84
      ear[index] += back * 0.22
    }
  }
}

/** All tracks are equally loud and end in silence; what would be too loud is rounded off. */
function master(left: Float32Array, right: Float32Array): [Float32Array, Float32Array] {
  let energy = 0
  for (const ear of [left, right]) for (const value of ear) energy += value ** 2
  const gain = 0.13 / Math.sqrt(energy / (left.length * 2))
  const end = SAMPLE_RATE * 2
  for (const ear of [left, right]) {
    for (let index = 0; index < ear.length; index++) {
      ear[index] = Math.tanh(ear[index] * gain) * Math.min(1, (ear.length - index) / end)
    }
  }
  return [left, right]
}
