import type { GameSettings } from '../../engine'

const usual = {
  devLogging: false,
  devModels: false,
  textToSpeech: false,
  volume: 0.5,
  narrationVolume: 0.8,
  masterVolume: 1,
}

/** A game's settings, also of one that was saved before some of them existed. */
export const fullSettings = (settings: GameSettings): GameSettings => ({ ...usual, ...settings })
