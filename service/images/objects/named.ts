import type { Drawing } from '../drawing'
import { credits, emblem, mark, nightMere, scales, speechBubble, wordmark } from './brand'
import { blankPage, dice, gasMask, graveHand, magnifier, neonHelmet, swordAndShield } from './templates'
import { rewardShine, wavingHand } from './rewards'
import { runeWheel } from './runeWheel'
import { campaignMap, openBook, pegs, questChest } from './playMenu'

/** The pictures that the client asks for by name. They stand on whatever is behind them. */
export const named: Record<string, () => Drawing> = {
  wordmark,
  mark,
  emblem,
  'night-mere': nightMere,
  credits,
  scales,
  'speech-bubble': speechBubble,
  'quick-start-chest': questChest,
  'continue-book': openBook,
  'multiplayer-pegs': pegs,
  'campaign-map': campaignMap,
  'random-template': dice,
  'empty-template': blankPage,
  'fantasy-template': swordAndShield,
  'mystery-template': magnifier,
  'zombie-template': graveHand,
  'cyberpunk-template': neonHelmet,
  'apocalypse-template': gasMask,
  'adventure-rune-wheel': runeWheel,
  'reward-shine': rewardShine,
  'no-thanks': wavingHand,
}
