import { useEffect, useState } from 'react'
import { useStore } from 'zustand'

import { deviceStore } from '../../foundation/store/deviceStore'
import { AdventureText, Button, Column, Heading, Row, ScrollView, useMedia } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { GameplayDisplayProvider } from '../../play-host/gameplay/GameplayDisplayProvider'
import { GameplayStateProvider } from '../../play-host/gameplay/GameplayStateProvider'
import { useGameplayState } from '../../play-host/gameplay/useGameplayState'
import { useGameplayUI } from '../../play-host/gameplay/useGameplayUI'
import { MobileSettingsSidebar } from '../sheet/MobileSettingsSidebar'
import { SettingsContent } from '../sheet/SettingsContent'
import { SpriteThemeProvider } from '../themes/SpriteThemeProvider'
import { StoryVersionSettingsProvider } from '../versionSettings/StoryVersionSettingsProvider'
import { lastAction } from './lastAction'

/**
 * A story with its settings, which no page of the app opens: there the hosted play page brings its own. Builds for a
 * release leave this out (metro.config.js).
 */
export function StorySettingsTrial() {
  if (!useLastAction()) return null
  return (
    <GameplayDisplayProvider>
      <GameplayStateProvider>
        <StoryVersionSettingsProvider>
          <SpriteThemeProvider>
            <Stage />
          </SpriteThemeProvider>
        </StoryVersionSettingsProvider>
      </GameplayStateProvider>
    </GameplayDisplayProvider>
  )
}

/** Sees to it that the device remembers an action, as if somebody had played. */
function useLastAction() {
  const [isThere, setThere] = useState(false)
  useEffect(() => {
    async function remember() {
      if (!(await deviceStore.getItem('lastAction'))) await deviceStore.setItem('lastAction', lastAction)
      setThere(true)
    }
    void remember()
  }, [])
  return isThere
}

function Stage() {
  const { tablet } = useMedia()
  const { adventure, actions } = useGameplayState()
  const { openSettings, sidebarWidth } = useGameplayUI()
  const isOpen = useStore(gameDisplayState, ({ settingsVisible }) => settingsVisible)

  return (
    <Row flex={1} minHeight={0} backgroundColor="$core0">
      <ScrollView flex={1} contentContainerStyle={{ padding: 24, gap: 24 }}>
        <Row justifyContent="space-between" alignItems="center">
          <Heading flex={1}>{adventure?.title}</Heading>
          <Button circular aria-label="Settings" onPress={openSettings}>
            <Button.Icon name="gear" />
          </Button>
        </Row>
        {actions?.slice(-10).map(({ id, text }) => (
          <AdventureText key={id}>{text}</AdventureText>
        ))}
      </ScrollView>
      {!tablet && <MobileSettingsSidebar />}
      {tablet && isOpen && (
        <Column width={sidebarWidth} backgroundColor="$core1">
          <SettingsContent />
        </Column>
      )}
    </Row>
  )
}
