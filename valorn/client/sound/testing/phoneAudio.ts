import type { AudioMode, AudioStatus } from 'expo-audio'

type Listener = (status: Partial<AudioStatus>) => void

class Player {
  playing = false
  private level = 1
  private isReleased = false
  private listeners: Listener[] = []

  constructor(readonly source: string) {}

  addListener(_: string, listener: Listener) {
    this.listeners.push(listener)
  }
  get volume() {
    return this.native.level
  }
  set volume(level) {
    this.native.level = level
  }
  play() {
    this.native.tell({ playing: true })
  }
  pause() {
    this.native.tell({ playing: false })
  }
  seekTo() {}
  /** Androids keep what isn't removed, also when it is released. */
  remove() {
    kept.delete(this.native)
  }
  release() {
    this.listeners = []
    this.isReleased = true
  }

  /** For tests: the track has come to its end. */
  finish() {
    this.tell({ playing: false, didJustFinish: true })
  }

  /** Nothing is left to ask of a player that was released. */
  private get native() {
    if (this.isReleased) throw new Error('Cannot use shared object that was already released')
    return this
  }

  private tell(status: Partial<AudioStatus>) {
    this.playing = status.playing ?? false
    void Promise.resolve().then(() => this.listeners.forEach((listener) => listener(status)))
  }
}

const kept = new Set<Player>()

/** For tests: the sounds of a phone, in place of "expo-audio". */
export const phone = {
  players: kept,
  /** What iPhones were told last of the silent switch and of other apps' sounds. */
  mode: undefined as Partial<AudioMode> | undefined,
  heard: () => [...kept].filter(({ playing }) => playing).map(({ source }) => source),
  /** Somebody pulls the earphones out, or another app begins to play. The system doesn't take that back. */
  interrupt: () => kept.forEach((player) => player.playing && player.pause()),
}

export function createAudioPlayer(source: string) {
  const player = new Player(source)
  kept.add(player)
  return player
}

export async function setAudioModeAsync(mode: Partial<AudioMode>) {
  phone.mode = mode
}
