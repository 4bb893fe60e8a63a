import { useState } from 'react'

import { Box, PillSwitch, useMedia } from '../../kit'
import { useGameplayState } from '../../play-host/gameplay/useGameplayState'
import { AiModelsTab } from '../models/AiModelsTab'
import { AppearanceTab } from '../themes/AppearanceTab'
import { useDynamicColor } from '../useDynamicColor'
import { HostModelSettingsModal } from './HostModelSettingsModal'
import { useStoredChoice } from './useStoredChoice'

/** Which AI writes the story, and how it looks. Only who hosts a game decides on the AI. */
export function GameplayPage() {
  const { isMobile } = useMedia()
  const isHost = useGameplayState().adventure?.isOwner === true
  const [stored, select] = useStoredChoice('settingsGameplaySelectedTab', (pill) => pill ?? 'ai')
  const selected = isHost ? stored : 'appearance'
  const [isNoticeOpen, setNoticeOpen] = useState(false)
  const isDynamic = useDynamicColor()
  const theme = isMobile && !isDynamic ? 'core2' : 'coreA1'

  return (
    <Box padding={isMobile ? 12 : 20}>
      <PillSwitch>
        <PillSwitch.Pill
          label="ai models"
          pillIcon="ai"
          theme={theme}
          isActive={selected === 'ai'}
          onPress={() => (isHost ? select('ai') : setNoticeOpen(true))}
        />
        <PillSwitch.Pill
          label="appearance"
          pillIcon="wide_brush"
          theme={theme}
          isActive={selected === 'appearance'}
          onPress={() => select('appearance')}
        />
      </PillSwitch>
      <Box height={16} />
      {selected === 'ai' && <AiModelsTab />}
      {selected === 'appearance' && <AppearanceTab />}
      <Box height={104} />
      <HostModelSettingsModal open={isNoticeOpen} setOpen={setNoticeOpen} />
    </Box>
  )
}
