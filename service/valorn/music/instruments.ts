import type { Random } from '../../random'
import type { Instrument, Note } from './compose'

export const SAMPLE_RATE = 32_000

interface Voice {
  /** Between the speakers, from -1 to 1. */
  side: number
  /** How much of it the room gives back. */
  echo: number
  /** Adds a note to what is there. */
  play: (sound: Float32Array, note: Note, random: Random) => void
}

const hertz = (pitch: number) => 440 * 2 ** ((pitch - 69) / 12)

interface Tone {
  /** How strong the tone is, at how many times its frequency. */
  partials: [multiple: number, strength: number][]
  /** Seconds until it is there, and until it is gone once it ends. */
  attack: number
  release: number
  /** Seconds in which a struck tone falls to a third. */
  decay?: number
  /** How far it swings around its pitch, as a share. */
  vibrato?: number
  loudness: number
}

/** A tone of partials, each a wheel that turns by the same angle with every sample. */
function tone({ partials, attack, release, decay, vibrato = 0, loudness }: Tone): Voice['play'] {
  return (sound, note, random) => {
    const begin = Math.floor(note.start * SAMPLE_RATE)
    const held = note.length + (decay ? decay * 3 : 0)
    const count = Math.min(sound.length - begin, Math.floor((held + release) * SAMPLE_RATE))
    const base = (2 * Math.PI * hertz(note.pitch)) / SAMPLE_RATE
    const phase = random.between(0, 6)
    const volume = loudness * note.loudness

    for (const [multiple, strength] of partials) {
      if (base * multiple > 2.6) continue
      let angle = phase * multiple
      for (let index = 0; index < count; index++) {
        const time = index / SAMPLE_RATE
        const swing = vibrato && time > 0.25 ? 1 + vibrato * Math.sin(time * 33) : 1
        angle += base * multiple * swing
        const rise = Math.min(1, time / attack)
        const fall = Math.min(1, Math.max(0, (held + release - time) / release))
        const struck = decay ? Math.exp((-time / decay) * Math.sqrt(multiple)) : 1
        sound[begin + index] += Math.sin(angle) * strength * volume * rise * fall * struck
      }
    }
  }
}

/** A plucked string: a burst of noise that runs round and round, and loses its edges on the way. */
const pluck: Voice['play'] = (sound, { start, pitch, loudness }, random) => {
  const begin = Math.floor(start * SAMPLE_RATE)
  const string = new Float32Array(Math.round(SAMPLE_RATE / hertz(pitch)))
  let last = 0
  for (let index = 0; index < string.length; index++) {
    last = last * 0.6 + random.between(-0.4, 0.4)
    string[index] = last
  }
  const count = Math.min(sound.length - begin, SAMPLE_RATE * 3)
  for (let index = 0; index < count; index++) {
    const place = index % string.length
    const next = (place + 1) % string.length
    const value = string[place]
    string[place] = (value * 0.5 + string[next] * 0.5) * 0.997
    sound[begin + index] += value * loudness * 0.42 * Math.min(1, (count - index) / 4000)
  }
}

/** A frame drum: its pitch falls as the skin comes to rest. */
const drum: Voice['play'] = (sound, { start, pitch, loudness }, random) => {
  const begin = Math.floor(start * SAMPLE_RATE)
  const count = Math.min(sound.length - begin, SAMPLE_RATE * 0.7)
  let angle = 0
  for (let index = 0; index < count; index++) {
    const time = index / SAMPLE_RATE
    angle += (2 * Math.PI * hertz(pitch) * (1 + 0.9 * Math.exp(-time * 28))) / SAMPLE_RATE
    const skin = Math.sin(angle) * Math.exp(-time * 8)
    const hand = random.between(-1, 1) * Math.exp(-time * 160) * 0.35
    sound[begin + index] += (skin + hand) * loudness * 0.5
  }
}

export const voices: Record<Instrument, Voice> = {
  pad: {
    side: -0.15,
    echo: 0.6,
    play: tone({
      partials: [
        [1, 1],
        [1.004, 0.8],
        [2.003, 0.35],
        [3, 0.14],
        [4.01, 0.06],
      ],
      attack: 1.1,
      release: 1.6,
      loudness: 0.045,
    }),
  },
  harp: { side: 0.3, echo: 0.35, play: pluck },
  flute: {
    side: -0.3,
    echo: 0.5,
    play: tone({
      partials: [
        [1, 1],
        [2, 0.22],
        [3, 0.09],
      ],
      attack: 0.09,
      release: 0.18,
      vibrato: 0.004,
      loudness: 0.13,
    }),
  },
  bells: {
    side: 0.4,
    echo: 0.7,
    play: tone({
      partials: [
        [1, 1],
        [2.76, 0.4],
        [5.4, 0.18],
      ],
      attack: 0.004,
      release: 0.2,
      decay: 1.1,
      loudness: 0.13,
    }),
  },
  cello: {
    side: 0.1,
    echo: 0.35,
    play: tone({
      partials: [
        [1, 1],
        [2, 0.6],
        [3, 0.4],
        [4, 0.22],
        [5, 0.12],
        [6, 0.07],
      ],
      attack: 0.12,
      release: 0.25,
      vibrato: 0.003,
      loudness: 0.1,
    }),
  },
  drum: { side: 0, echo: 0.25, play: drum },
}
