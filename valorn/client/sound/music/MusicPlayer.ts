import { openTrack } from '../openTrack'
import type { Track } from '../Track'
import { firstTouch, isUntouched } from './firstTouch'

export interface MusicState {
  /** Whether a track can be heard. */
  playingMusic: boolean
  audioState: 'idle' | 'loading' | 'playing' | 'error'
}

const PATIENCE = 300
const FADE_IN = 3000
const FADE_OUT = 2000
const USUAL_VOLUME = 0.5

interface Fade {
  /** Where a track that falls silent comes from; one that rises goes to the volume wished for. */
  from?: number
  began: number
  duration: number
  done: () => void
}

/** Plays one track at a time, and lets one run into the next. */
export class MusicPlayer {
  /** The track that plays or was played last; during a crossfade still the old one. */
  private current?: Track
  /** Those that have started, and neither ended nor been stopped. */
  private heard = new Set<Track>()
  private fades = new Map<Track, Fade>()
  private frame?: number
  private volume = USUAL_VOLUME
  private audioState: MusicState['audioState'] = 'idle'
  private request?: ReturnType<typeof setTimeout>
  /** The track that is to start next; a newer one takes its place. */
  private loading = new AbortController()

  constructor(private report: (state: MusicState) => void) {}

  playAudio = (address: string, volume = USUAL_VOLUME) => {
    clearTimeout(this.request)
    this.request = setTimeout(() => {
      if (address) void this.startTrack(address, volume)
    }, PATIENCE)
  }

  stopAudio = () => {
    const track = this.current
    if (!track) return
    this.fadeOut(track, FADE_OUT, () => {
      track.pause()
      track.rewind()
      this.leave(track)
    })
  }

  resumeAudio = async () => {
    const track = this.current
    if (!track) return
    const volume = track.volume || USUAL_VOLUME
    track.volume = 0
    try {
      await track.start()
    } catch (error) {
      if (this.current !== track) return
      console.error('Error resuming audio:', error)
      return this.tell('error')
    }
    if (this.current !== track) return
    this.volume = volume
    this.heard.add(track)
    this.tell('playing')
    this.fadeIn(track)
  }

  /** At once, or by the end of the fade that is under way. */
  adjustVolume = (volume = USUAL_VOLUME) => {
    this.volume = volume
    if (this.current && !this.fades.has(this.current)) this.current.volume = volume
  }

  /** Silence for good, also for what would still have started. */
  end() {
    clearTimeout(this.request)
    this.loading.abort()
    if (this.frame !== undefined) cancelAnimationFrame(this.frame)
    for (const track of new Set([...this.heard, this.current])) track?.release()
    this.heard.clear()
    this.fades.clear()
    this.current = undefined
  }

  private async startTrack(address: string, volume: number) {
    this.loading.abort()
    this.loading = new AbortController()
    const { signal } = this.loading
    const track = openTrack(address)
    signal.addEventListener('abort', track.release)

    this.volume = volume
    track.volume = 0
    this.tell('loading')
    try {
      await startOnceAllowed(track, signal)
    } catch (error) {
      if (signal.aborted) return
      console.error('Error playing audio:', error)
      return this.tell('error')
    }
    if (signal.aborted) return
    signal.removeEventListener('abort', track.release)

    const others = [...this.heard]
    this.heard.add(track)
    track.onEnd = () => this.leave(track)
    this.tell('playing')
    if (others.length === 0) this.replaceCurrent(track)
    for (const other of others) this.fadeOut(other, FADE_IN, () => other.pause())
    this.fadeIn(track, () => {
      for (const other of others) {
        this.heard.delete(other)
        if (other !== this.current) this.release(other)
      }
      this.replaceCurrent(track)
    })
  }

  private replaceCurrent(track: Track) {
    if (this.current && this.current !== track) this.release(this.current)
    this.current = track
  }

  /** It may have been on its way to silence. */
  private release(track: Track) {
    this.fades.delete(track)
    track.release()
  }

  /** A track has ended or been stopped. */
  private leave(track: Track) {
    this.heard.delete(track)
    if (this.heard.size === 0 && this.audioState !== 'loading') this.tell('idle')
  }

  private tell(audioState: MusicState['audioState']) {
    this.audioState = audioState
    this.report({ playingMusic: this.heard.size > 0, audioState })
  }

  private fadeIn(track: Track, done = () => {}) {
    this.fade(track, { began: performance.now(), duration: FADE_IN, done })
  }

  private fadeOut(track: Track, duration: number, done: () => void) {
    this.fade(track, { from: track.volume, began: performance.now(), duration, done })
  }

  private fade(track: Track, fade: Fade) {
    this.fades.set(track, fade)
    this.frame ??= requestAnimationFrame(this.step)
  }

  private step = () => {
    const now = performance.now()
    for (const [track, { from, began, duration, done }] of [...this.fades]) {
      const share = Math.min(1, (now - began) / duration)
      track.volume = from === undefined ? this.volume * share : from * (1 - share)
      if (share < 1) continue
      this.fades.delete(track)
      done()
    }
    this.frame = this.fades.size > 0 ? requestAnimationFrame(this.step) : undefined
  }
}

/** A browser lets a page sound only after its first touch. */
async function startOnceAllowed(track: Track, signal: AbortSignal) {
  while (!signal.aborted) {
    try {
      return await track.start()
    } catch (error) {
      if (!isUntouched(error)) throw error
      await firstTouch(signal)
    }
  }
}
