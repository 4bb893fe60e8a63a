import { useFlag } from '../../../foundation/flags/useFlag'
import { dmConfigs, dmPersonalities, getEntry } from '../../engine'
import type { GameSettings } from '../../engine'
import { GameSheet } from '../sheet/GameSheet'
import { useAudioManager as useMusic } from '../sound/music/useAudioManager'
import { useAudioManager as useNarrator } from '../sound/narration/AudioManagerProvider'
import { SettingItem } from './SettingItem'
import { useSettingsEdit } from './useSettingsEdit'
import { VolumeItem } from './VolumeItem'

interface SettingsModalProps {
  open: boolean
  onClose: () => void
}

/** How this game is told and how it sounds. Volumes are heard at once; all of it is saved on closing. */
export function SettingsModal({ open, onClose }: SettingsModalProps) {
  const draft = useSettingsEdit()
  if (!draft) return null

  function close() {
    void draft?.save()
    onClose()
  }
  return (
    <GameSheet open={open} setOpen={close} title="Settings" icon="gear" adapt={false} maxWidth={560} gap="$4">
      <Settings settings={draft.settings} edit={draft.edit} />
    </GameSheet>
  )
}

interface SettingsProps {
  settings: GameSettings
  edit: (change: Partial<GameSettings>) => void
}

function Settings({ settings, edit }: SettingsProps) {
  const { getFlagVariation } = useFlag()
  const music = useMusic()
  const narrator = useNarrator()
  const hasSpeech = getFlagVariation('valorn_tts') === 'true'
  const { difficulty, selectedAIDM, textToSpeech, devLogging, devModels } = settings
  const { volume, narrationVolume, masterVolume } = settings

  function changeMaster(masterVolume: number) {
    edit({ masterVolume })
    music.adjustVolume(volume * masterVolume)
    narrator.adjustMasterVolume(masterVolume)
  }
  function changeMusic(volume: number) {
    edit({ volume })
    music.adjustVolume(volume * masterVolume)
  }
  function changeNarration(narrationVolume: number) {
    edit({ narrationVolume })
    narrator.adjustVolume(narrationVolume)
  }

  return (
    <>
      <SettingItem
        label="Difficulty"
        ariaLabel="Game difficulty"
        value={difficulty}
        items={difficulties}
        onValueChange={(difficulty) => edit({ difficulty })}
      />
      <SettingItem
        label="Quillmere Master"
        ariaLabel="Quillmere Master"
        description={getEntry<{ description: string }>(dmConfigs, selectedAIDM)?.description}
        value={selectedAIDM}
        items={personas}
        onValueChange={(selectedAIDM) => edit({ selectedAIDM })}
      />
      {hasSpeech && (
        <VolumeItem
          label="Master Volume"
          ariaLabel="Master volume"
          description="Controls the overall volume for both music and narration"
          volume={masterVolume}
          resetVolume={1}
          onChange={changeMaster}
        />
      )}
      <VolumeItem
        label="Music Volume"
        ariaLabel="Music volume"
        description={`Effective volume: ${percentage(volume * masterVolume)}`}
        volume={volume}
        resetVolume={0}
        onChange={changeMusic}
      />
      {hasSpeech && (
        <>
          <SettingItem
            label="Text to Speech"
            ariaLabel="Enable text to speech narration"
            description={`Enable voice narration for game text (Current: ${textToSpeech ? 'ON' : 'OFF'})`}
            value={`${textToSpeech}`}
            items={[
              { label: 'off', value: 'false' },
              { label: 'on', value: 'true' },
            ]}
            onValueChange={(isOn) => edit({ textToSpeech: isOn === 'true' })}
          />
          <VolumeItem
            label="Game Narration Volume"
            ariaLabel="Narration volume"
            description={`Controls the volume of narrated text in the game. Effective volume: ${percentage(
              narrationVolume * masterVolume,
            )}${textToSpeech ? '' : ' (TTS is disabled)'}`}
            volume={narrationVolume}
            resetVolume={0}
            onChange={changeNarration}
          />
        </>
      )}
      <SettingItem
        label="Dev Logging"
        ariaLabel="Enable developer logging"
        value={`${devLogging}`}
        items={switchItems}
        onValueChange={(isOn) => edit({ devLogging: isOn === 'true' })}
      />
      <SettingItem
        label="Dev Models"
        ariaLabel="Enable developer models"
        description="When turned on this will use the more expensive dev models to generate AI responses."
        value={`${devModels}`}
        items={switchItems}
        onValueChange={(isOn) => edit({ devModels: isOn === 'true' })}
      />
    </>
  )
}

const asItems = (values: readonly string[]) => values.map((value) => ({ label: value, value }))

const difficulties = asItems(['very easy', 'easy', 'medium', 'hard', 'very hard'])
const personas = asItems(dmPersonalities)
const switchItems = asItems(['false', 'true'])

const percentage = (share: number) => `${Math.round(share * 100)}%`
