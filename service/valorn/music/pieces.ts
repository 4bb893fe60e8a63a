/** How a mood sounds. */
export interface Piece {
  /** The note that everything comes home to, as a MIDI number. */
  home: number
  /** The scale, in semitones above home. */
  scale: number[]
  /** Beats a minute. */
  tempo: number
  /** The steps of the scale on which the chords stand, one for each bar. Played until the piece is long enough. */
  chords: number[]
  /** Which instruments play, and how loud. */
  pad?: number
  harp?: number
  flute?: number
  bells?: number
  cello?: number
  drum?: number
}

const major = [0, 2, 4, 5, 7, 9, 11]
const dorian = [0, 2, 3, 5, 7, 9, 10]
const minor = [0, 2, 3, 5, 7, 8, 10]
const phrygian = [0, 1, 3, 5, 7, 8, 10]
const lydian = [0, 2, 4, 6, 7, 9, 11]
const mixolydian = [0, 2, 4, 5, 7, 9, 10]

/** By the names of the tracks. */
export const pieces: Record<string, Piece> = {
  city: {
    home: 55,
    scale: mixolydian,
    tempo: 96,
    chords: [0, 6, 3, 0, 0, 6, 4, 0],
    harp: 1,
    flute: 0.7,
    cello: 0.5,
    drum: 0.35,
  },
  'combat-1': {
    home: 50,
    scale: phrygian,
    tempo: 112,
    chords: [0, 0, 1, 0, 5, 6, 1, 0],
    pad: 0.5,
    harp: 0.5,
    cello: 1,
    drum: 1,
  },
  'combat-2': {
    home: 48,
    scale: minor,
    tempo: 120,
    chords: [0, 0, 5, 6, 0, 3, 5, 4],
    pad: 0.4,
    flute: 0.4,
    cello: 1,
    drum: 0.9,
  },
  'dark-1': { home: 45, scale: phrygian, tempo: 52, chords: [0, 1, 0, 5], pad: 1, bells: 0.4, cello: 0.8 },
  'dark-2': { home: 47, scale: minor, tempo: 48, chords: [0, 5, 3, 0], pad: 0.9, cello: 0.9, drum: 0.4 },
  'long-journey-1': {
    home: 50,
    scale: dorian,
    tempo: 84,
    chords: [0, 3, 0, 6, 2, 3, 4, 0],
    pad: 0.4,
    harp: 0.9,
    flute: 0.8,
    drum: 0.3,
  },
  'long-journey-2': {
    home: 52,
    scale: mixolydian,
    tempo: 78,
    chords: [0, 4, 6, 3, 0, 4, 3, 0],
    pad: 0.5,
    harp: 0.8,
    cello: 0.7,
  },
  'mysterious-1': {
    home: 49,
    scale: lydian,
    tempo: 60,
    chords: [0, 1, 0, 1, 4, 1],
    pad: 0.7,
    bells: 0.9,
    flute: 0.4,
  },
  'mysterious-2': {
    home: 52,
    scale: dorian,
    tempo: 56,
    chords: [0, 6, 5, 1],
    pad: 0.7,
    harp: 0.5,
    bells: 0.8,
  },
  'peaceful-1': {
    home: 53,
    scale: major,
    tempo: 66,
    chords: [0, 3, 5, 4, 0, 3, 4, 0],
    pad: 0.5,
    harp: 0.9,
    flute: 0.5,
  },
  'peaceful-2': { home: 55, scale: lydian, tempo: 62, chords: [0, 4, 5, 3], pad: 0.6, harp: 0.7, bells: 0.5 },
  'romantic-1': {
    home: 53,
    scale: major,
    tempo: 64,
    chords: [0, 5, 3, 4, 2, 5, 1, 4],
    pad: 0.5,
    harp: 0.8,
    cello: 0.9,
  },
  'romantic-2': {
    home: 51,
    scale: major,
    tempo: 58,
    chords: [0, 2, 5, 3, 1, 4, 0, 0],
    pad: 0.6,
    flute: 0.7,
    harp: 0.7,
  },
  'sad-1': { home: 50, scale: minor, tempo: 56, chords: [0, 5, 2, 6], pad: 0.6, cello: 1, harp: 0.4 },
  'sad-2': {
    home: 48,
    scale: dorian,
    tempo: 54,
    chords: [0, 6, 3, 0, 5, 6, 0, 0],
    pad: 0.5,
    flute: 0.8,
    harp: 0.6,
  },
  upbeat: {
    home: 55,
    scale: major,
    tempo: 116,
    chords: [0, 3, 4, 0, 5, 3, 4, 0],
    harp: 1,
    flute: 0.8,
    bells: 0.3,
    drum: 0.6,
  },
}
