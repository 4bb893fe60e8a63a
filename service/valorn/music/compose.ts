import { seededRandom } from '../../random'
import type { Piece } from './pieces'

export type Instrument = 'pad' | 'harp' | 'flute' | 'bells' | 'cello' | 'drum'

export interface Note {
  instrument: Instrument
  /** Seconds from the beginning. */
  start: number
  length: number
  /** A MIDI number. */
  pitch: number
  loudness: number
}

const SHORTEST = 42
const BEATS = 4

/** Rhythms of a bar's melody, in beats. */
const rhythms = [[2, 1, 1], [1, 1, 2], [3, 1], [1.5, 0.5, 2], [1, 1, 1, 1], [4]]

/** Writes a piece: the same name gives the same notes. */
export function compose(name: string, piece: Piece) {
  const { home, scale, tempo, chords } = piece
  const random = seededRandom(name)
  const beat = 60 / tempo
  const rounds = Math.ceil(SHORTEST / (chords.length * BEATS * beat))
  const bars = rounds * chords.length
  const notes: Note[] = []

  /** A step of the scale, which goes on below and above its octave. */
  const pitchOf = (step: number) => {
    const octave = Math.floor(step / scale.length)
    return home + 12 * octave + scale[step - octave * scale.length]
  }
  const play = (instrument: Instrument, atBeat: number, beats: number, pitch: number, loudness = 1) => {
    const volume = piece[instrument]
    if (!volume) return
    // Nobody plays quite on the beat.
    const start = Math.max(0, atBeat * beat + random.between(-0.008, 0.012))
    notes.push({ instrument, start, length: beats * beat, pitch, loudness: loudness * volume })
  }

  const theme = newTheme()
  const broken = random.pick([
    [0, 2, 4, 7, 4, 2, 4, 2],
    [0, 4, 7, 9, 7, 4, 2, 4],
    [0, 2, 4, 2, 7, 4, 2, 4],
  ])

  for (let bar = 0; bar < bars; bar++) {
    const root = chords[bar % chords.length]
    const now = bar * BEATS
    const isLast = bar === bars - 1

    for (const step of [0, 2, 4]) play('pad', now, BEATS, pitchOf(root + step))
    playHarp(root, now, isLast)
    playCello(root, now, isLast)
    playDrum(now, isLast)
    // The first bars set the scene.
    if (bar >= 2) playTheme(root, now, bar, isLast)
  }
  return { notes, length: bars * BEATS * beat }

  /** Four bars that come back: steps above the chord's root, with their lengths. */
  function newTheme() {
    let step = random.pick([2, 4, 7])
    return [0, 1, 2, 3].map(() =>
      random.pick(rhythms).map((beats, index) => {
        // On the bar's first beat a note of the chord, then a walk in small steps.
        step =
          index === 0
            ? random.pick([2, 4, 7])
            : Math.min(9, Math.max(0, step + random.pick([-2, -1, -1, 1, 1, 2])))
        return { step, beats }
      }),
    )
  }

  function playTheme(root: number, now: number, bar: number, isLast: boolean) {
    const voice: Instrument = piece.flute ? 'flute' : piece.bells ? 'bells' : 'cello'
    if (isLast) return play(voice, now, BEATS, pitchOf(root + scale.length), 0.8)
    // At the end of each second round the bells answer, or nobody.
    if (bar % 8 >= 6) {
      for (const [index, step] of [9, 7, 4].entries())
        play('bells', now + index, 1, pitchOf(root + step) + 12, 0.7)
      return
    }
    let at = now
    for (const { step, beats } of theme[bar % theme.length]) {
      play(voice, at, beats, pitchOf(root + step) + (voice === 'cello' ? 0 : 12), random.between(0.75, 1))
      at += beats
    }
  }

  function playHarp(root: number, now: number, isLast: boolean) {
    if (isLast) {
      for (const [index, step] of [0, 2, 4, 7].entries())
        play('harp', now + index * 0.12, 4, pitchOf(root + step))
      return
    }
    for (const [index, step] of broken.entries()) {
      play('harp', now + index / 2, 2, pitchOf(root + step), index === 0 ? 1 : random.between(0.5, 0.8))
    }
  }

  function playCello(root: number, now: number, isLast: boolean) {
    const low = pitchOf(root) - 12
    const isDriven = tempo > 100 && !isLast
    if (!isDriven) return play('cello', now, BEATS, low, 0.8)
    for (const [index, up] of [0, 0, 12, 0, 0, 12, 0, 7].entries()) {
      play('cello', now + index / 2, 0.45, low + up, index % 4 === 0 ? 1 : 0.65)
    }
  }

  function playDrum(now: number, isLast: boolean) {
    if (isLast) return play('drum', now, 1, 40)
    const strokes = tempo > 100 ? [0, 1.5, 2, 3, 3.5] : tempo > 70 ? [0, 2, 3.5] : [0]
    for (const at of strokes) play('drum', now + at, 1, at === 0 ? 40 : 45, at === 0 ? 1 : 0.55)
  }
}
