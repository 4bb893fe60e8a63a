import type { GameState } from '../../engine/records/gameState'
import { roundHalfUp } from '../../engine/rounding'

const threats = ['medium', 'high']

/** Whether the players have been threatened for so long that no new enemies should seek them out. */
export function shouldSlowThreatPacing({ pastUpdates, gameSettings }: GameState) {
  const LongtermThreatScore = getThreatScore(pastUpdates.threatLevels.slice(-50))
  const ShortTermThreatScore = getThreatScore(pastUpdates.threatLevels.slice(-20))
  if (gameSettings.devLogging) console.log({ LongtermThreatScore, ShortTermThreatScore })
  return LongtermThreatScore > 75 || ShortTermThreatScore > 85
}

/** The share of turns with a threat, in whole percent. */
function getThreatScore(levels: string[]) {
  if (levels.length === 0) return 0
  const threatened = levels.filter((level) => threats.includes(level.toLowerCase()))
  return roundHalfUp((threatened.length / levels.length) * 100)
}
