import { Button, Column, hint, Icon, pressByKey, Row, Text, useMedia } from '../../kit'
import { useGameplayUI } from '../../play-host/gameplay/useGameplayUI'
import { AdventurePage } from './AdventurePage'
import { GameplayPage } from './GameplayPage'
import { PanelScroll, type ScrollingProps } from './PanelScroll'
import { useStoredChoice } from './useStoredChoice'

/** What the settings beside or above a played story hold. */
export function SettingsContent({ onScroll }: ScrollingProps) {
  const { tablet } = useMedia()
  const { closeSettings } = useGameplayUI()
  const [tab, select] = useStoredChoice('settingsSelectedTab', (stored) =>
    stored === 'gameplay' ? stored : 'adventure',
  )

  return (
    <Column flex={1}>
      <Row borderBottomWidth={1} borderColor="$blackA5" alignItems="center">
        <Row flex={1} role="tablist">
          <Tab
            label="Adventure"
            icon="scroll"
            isSelected={tab === 'adventure'}
            select={() => select('adventure')}
          />
          <Tab
            label="Gameplay"
            icon="controller"
            isSelected={tab === 'gameplay'}
            select={() => select('gameplay')}
          />
        </Row>
        {tablet && (
          <Button
            width="$6"
            height="$6"
            padding={0}
            borderRadius={0}
            theme="coreA0"
            aria-label="Close settings"
            {...hint('press to close game settings')}
            onPress={closeSettings}
          >
            <Button.Icon name="close" />
          </Button>
        )}
      </Row>
      {tab === 'adventure' ? (
        <AdventurePage onScroll={onScroll} />
      ) : (
        <PanelScroll onScroll={onScroll}>
          <GameplayPage />
        </PanelScroll>
      )}
    </Column>
  )
}

interface TabProps {
  label: string
  icon: string
  isSelected: boolean
  select: () => void
}

function Tab({ label, icon, isSelected, select }: TabProps) {
  return (
    <Row
      flex={1}
      height="$6"
      alignItems="center"
      justifyContent="center"
      gap="$1"
      borderBottomWidth={4}
      borderColor={isSelected ? '$primary' : '$coreA0'}
      accessible
      role="tab"
      aria-selected={isSelected}
      tabIndex={0}
      cursor="pointer"
      onPress={select}
      onKeyDown={pressByKey}
    >
      <Icon name={icon} color={isSelected ? '$core9' : '$coreA8'} />
      <Text margin={0} color={isSelected ? '$core9' : '$coreA8'}>
        {label}
      </Text>
    </Row>
  )
}
