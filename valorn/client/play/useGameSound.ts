import { useIsFocused } from 'expo-router'
import { useEffect, useRef } from 'react'

import { useFlag } from '../../../foundation/flags/useFlag'
import { useEvent } from '../../../kit'
import { getMusicFromMood } from '../../engine'
import type { GameState } from '../../engine'
import { fullSettings } from '../settings/fullSettings'
import { useAudioManager as useMusic } from '../sound/music/useAudioManager'
import { useAudioManager as useNarrator } from '../sound/narration/AudioManagerProvider'
import { goOn } from '../sound/openTrack'
import { soundInSilence } from '../sound/soundInSilence'
import { useValornState } from '../state/ValornState'

/** Music for the party's mood, and a voice for each new passage. */
export function useGameSound(gameState: GameState) {
  useMoodMusic(gameState)
  useNarration(gameState)
  useSoundInSilence(gameState)

  const passages = gameState.messages.length
  useEffect(() => goOn(), [passages])
}

/** Who has the story read aloud wants to hear it. Music by itself isn't worth breaking a silence. */
function useSoundInSilence({ gameSettings }: GameState) {
  const { flagVariations } = useFlag()
  const isReadAloud = fullSettings(gameSettings).textToSpeech && flagVariations.get('valorn_tts') === 'true'
  useEffect(() => {
    soundInSilence(isReadAloud)
    return () => soundInSilence(false)
  }, [isReadAloud])
}

/** A mood that changes is heard from the next track on. */
function useMoodMusic(gameState: GameState) {
  const { audioState, playAudio } = useMusic()
  useEffect(() => {
    const { music, volume, masterVolume } = fullSettings(gameState.gameSettings)
    if (music && audioState === 'idle') {
      playAudio(getMusicFromMood(gameState.partyState.musicMood), volume * masterVolume)
    }
  }, [gameState, audioState, playAudio])
}

function useNarration(gameState: GameState) {
  const { gameEngine } = useValornState()
  const { getAudioForText, adjustVolume, adjustMasterVolume } = useNarrator()
  const { narrationVolume, masterVolume } = fullSettings(gameState.gameSettings)
  /** Where the passage stood that was read last, and how it went. */
  const narrated = useRef({ index: -1, text: '' })

  useEffect(() => adjustVolume(narrationVolume), [adjustVolume, narrationVolume])
  useEffect(() => adjustMasterVolume(masterVolume), [adjustMasterVolume, masterVolume])

  const narrateNews = useEvent(({ messages, uiState, gameSettings }: GameState) => {
    // A loaded game knows what was read before it was saved.
    if (uiState.lastNarrated) narrated.current.text = uiState.lastNarrated
    if (!gameSettings.textToSpeech) return
    const index = messages.length - 1
    const text = messages[index] ?? ''
    // A turn was taken back.
    if (index < narrated.current.index) narrated.current.index = index
    if (index < 0) narrated.current.text = ''
    const isNew = index === 0 || index > narrated.current.index
    if (!text || !isNew || text === narrated.current.text) return

    narrated.current = { index, text }
    void getAudioForText(text)
    const newest = gameEngine.getGameState()
    // The screen's own note: neither a step for undo nor worth a save.
    if (newest) gameEngine.updateGameState({ uiState: { ...newest.uiState, lastNarrated: text } }, false)
  })
  // The same game may lie further down in the stack of pages, too.
  const isInFront = useIsFocused()
  useEffect(() => {
    if (isInFront) narrateNews(gameState)
  }, [gameState, isInFront, narrateNews])
}
