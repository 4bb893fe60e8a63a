import { useState } from 'react'

import type { GameSettings } from '../../engine'
import { usePlayerCommand } from '../state/usePlayerCommand'
import { useGameState } from '../state/ValornState'
import { fullSettings } from './fullSettings'

/**
 * The game's settings with what was changed since they were saved. Other changes of the game leave those alone, also
 * while they wait for a running turn to be saved.
 */
export function useSettingsEdit() {
  const gameState = useGameState()
  const run = usePlayerCommand()
  const [edits, setEdits] = useState<Partial<GameSettings>>({})
  if (!gameState) return undefined
  const settings: GameSettings = { ...fullSettings(gameState.gameSettings), ...edits }

  async function save() {
    const { difficulty, selectedAIDM, devLogging, devModels, music, volume, storyModel } = settings
    const { textToSpeech, narrationVolume, masterVolume, lastNarrated = '' } = settings
    const isSaved = await run({
      type: 'UpdateSettings',
      input: '',
      update: {
        difficulty,
        selectedAIDM,
        devLogging,
        devModels,
        music,
        volume,
        storyModel,
        textToSpeech,
        textToSpeechVolume: narrationVolume,
        narrationVolume,
        masterVolume,
        lastNarrated,
      },
    })
    // Somebody may have opened the settings again meanwhile.
    if (isSaved) setEdits((current) => (current === edits ? {} : current))
  }

  return {
    settings,
    edit: (change: Partial<GameSettings>) => setEdits((before) => ({ ...before, ...change })),
    save,
  }
}
