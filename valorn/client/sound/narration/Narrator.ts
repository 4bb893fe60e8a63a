import { askInDialog } from '../../../../foundation/modals/askInDialog'
import type { Track } from '../Track'

export interface Narration {
  playing: boolean
  volume: number
}

/** Plays clips one after another, in the order in which they come. */
export class Narrator {
  private clip?: Track
  private waiting: Track[] = []
  private narrationVolume = 0.8
  private masterVolume = 1
  private isOver = false

  constructor(private report: (narration: Partial<Narration>) => void) {}

  addAudio = (clip: Track) => {
    // Its speech may arrive when nobody listens any more.
    if (this.isOver) return clip.release()
    clip.volume = this.getVolume()
    this.waiting.push(clip)
    this.playAudio(clip)
  }

  playAudio = (clip?: Track, restart = false) => {
    if (!clip || this.clip) return
    this.waiting = restart ? [] : this.waiting.filter((other) => other !== clip)
    void this.play(clip)
  }

  /** For the clips that start later. */
  setVolume = (volume: number) => {
    this.narrationVolume = volume
  }

  adjustVolume = (volume: number) => {
    this.narrationVolume = volume
    this.applyVolume()
  }

  adjustMasterVolume = (volume: number) => {
    this.masterVolume = volume
    this.applyVolume()
  }

  begin() {
    this.isOver = false
  }

  /** Silence, until it begins anew. */
  end() {
    this.isOver = true
    for (const clip of [this.clip, ...this.waiting]) clip?.release()
    this.clip = undefined
    this.waiting = []
    this.report({ playing: false })
  }

  private async play(clip: Track) {
    this.clip = clip
    this.report({ playing: true })
    clip.volume = this.getVolume()
    clip.onEnd = () => this.goOn(clip)
    if (!(await this.start(clip))) this.goOn(clip)
  }

  /** Whether the clip has started. Where a browser forbids it, the listener's answer is the touch that it waits for. */
  private async start(clip: Track) {
    if (await hasStarted(clip)) return true
    if (this.clip !== clip) return false
    const isWanted = await askInDialog({
      title: 'Autoplay Blocked by Browser',
      description: 'Would you like to continue playing audio?',
    })
    if (!isWanted || this.clip !== clip) return false
    if (await hasStarted(clip)) return true
    if (this.clip !== clip) return false
    await askInDialog({
      title: 'Failed to Play Audio',
      description: 'Please check your browser settings to allow audio playback.',
    })
    return false
  }

  private goOn(clip: Track) {
    if (this.clip !== clip) return
    clip.release()
    this.clip = undefined
    const next = this.waiting.shift()
    if (next) void this.play(next)
    else this.report({ playing: false })
  }

  private applyVolume() {
    const volume = this.getVolume()
    if (this.clip) this.clip.volume = volume
    this.report({ volume })
  }

  private getVolume() {
    return this.narrationVolume * this.masterVolume
  }
}

const hasStarted = (clip: Track) =>
  clip.start().then(
    () => true,
    () => false,
  )
