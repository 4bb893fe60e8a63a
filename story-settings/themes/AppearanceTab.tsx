import { useState } from 'react'
import { useStore } from 'zustand'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { remember } from '../../foundation/store/deviceStore'
import { Button, chosen, Column, ErrorMessage, Icon, Row, Switch, Text } from '../../kit'
import { FontSizeRange } from '../../play-host/gameplay/FontSizeRange'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { AccordionCard } from '../AccordionCard'
import { CardDiv } from '../rows/CardDiv'
import { SettingRow } from '../rows/SettingRow'
import { GroupThemeCard } from './GroupThemeCard'
import { cardsOf } from './themeCards'
import { ThemeLine } from './ThemeLine'
import { ThemeSelectCard } from './ThemeSelectCard'
import { HIGH_CONTRAST, PLAIN, useSpriteTheme } from './useSpriteTheme'

/** How the play screen looks and behaves. */
export function AppearanceTab() {
  return (
    <Column gap={8} aria-label="Display settings">
      <AccordionCard defaultOpen title="Theme">
        <ThemeChoice />
        <TextStyle />
      </AccordionCard>
      <AccordionCard title="Accessibility">
        <AccessibilitySettings />
      </AccordionCard>
      <AccordionCard title="Behavior">
        <BehaviorSettings />
      </AccordionCard>
    </Column>
  )
}

function ThemeChoice() {
  const { themes } = useSpriteTheme()
  const { alone, groups } = cardsOf(themes)
  return (
    <CardDiv gap="$1.5" role="radiogroup" aria-label="Theme">
      <Text label>Default</Text>
      <Column borderRadius="$1" overflow="hidden">
        <DynamicThemeCard />
      </Column>
      <Text label>Styled</Text>
      <Column borderRadius="$1" overflow="hidden" gap={1}>
        {alone.map((theme) => (
          <ThemeSelectCard key={theme.id} theme={theme} />
        ))}
        {groups.map((variants) => (
          <GroupThemeCard key={variants[0].themeGroup} themes={variants} />
        ))}
      </Column>
    </CardDiv>
  )
}

/** The plain look, with what can be changed about it. */
function DynamicThemeCard() {
  const { currentTheme, setTheme } = useSpriteTheme()
  const [isColorful, setColorful] = useDisplaySwitch('dynamicColor')
  return (
    <ThemeSelectCard>
      <ThemeLine label="Colorful">
        <Switch checked={isColorful} onCheckedChange={setColorful} accessibilityLabel="Colorful" />
      </ThemeLine>
      <ThemeLine label="High Contrast">
        <Switch
          checked={currentTheme?.id === HIGH_CONTRAST}
          onCheckedChange={(isOn) => setTheme(isOn ? HIGH_CONTRAST : PLAIN)}
          accessibilityLabel="High Contrast"
        />
      </ThemeLine>
    </ThemeSelectCard>
  )
}

const fonts = [
  { label: 'Print', value: '$gameplay', family: '$heading' },
  { label: 'Clean', value: '$gameplaySans', family: '$body' },
  { label: 'Hacker', value: '$gameplayMono', family: '$mono' },
] as const

function TextStyle() {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  return (
    <CardDiv gap="$1.5">
      <Text label>Text Style</Text>
      <Row backgroundColor="$blackA3" borderRadius="$1" padding="$0.5">
        {fonts.map(({ label, value, family }) => {
          const isCurrent = settings?.adventureFont === value
          return (
            <Button
              key={value}
              width="33.33%"
              theme={isCurrent ? 'coreA1' : 'coreA0'}
              {...chosen(isCurrent)}
              onPress={() => saveChoice({ adventureFont: value })}
            >
              <Button.Text fontFamily={family}>{label}</Button.Text>
            </Button>
          )
        })}
      </Row>
    </CardDiv>
  )
}

function AccessibilitySettings() {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  const { enabled: hasTheme } = useSpriteTheme()
  const size = settings?.accessibleTextSize || 'default'
  const [isChoosingSize, setChoosingSize] = useState(size !== 'default')

  function changeSizes(isOn: boolean) {
    setChoosingSize(isOn)
    if (!isOn) void saveChoice({ accessibleTextSize: 'default' })
  }

  return (
    <>
      <SettingRow label="Text Animation" explanation="Animates new text as it appears.">
        <Switch
          checked={settings?.animateText === true}
          onCheckedChange={(animateText) => saveChoice({ animateText })}
          accessibilityLabel="Text animation"
          accessibilityHint="Press to toggle text animation"
        />
      </SettingRow>
      <SettingRow
        label="Larger Accessibility Sizes"
        explanation="Enables larger text and UI sizes."
        below={
          <>
            {isChoosingSize && <FontSizeRange />}
            {hasTheme && size !== 'default' && size !== 'large' && (
              <ErrorMessage type="info">
                The theme you have selected may behave unexpectedly beyond these levels.
              </ErrorMessage>
            )}
          </>
        }
      >
        <Switch
          checked={isChoosingSize}
          onCheckedChange={changeSizes}
          accessibilityLabel="Toggle Larger Accessibility Sizes"
          accessibilityHint="Press to toggle options for larger UI sizes"
        />
      </SettingRow>
    </>
  )
}

function BehaviorSettings() {
  const [isSticky, setSticky] = useDisplaySwitch('stickyTextInput')
  const [isCompact, setCompact] = useDisplaySwitch('hideButtonLabels')

  function stick(isOn: boolean) {
    setSticky(isOn)
    if (isOn) gameDisplayState.setState({ textInputVisible: true })
  }

  return (
    <>
      <SettingRow
        label="Sticky Turn input"
        explanation={
          <>
            <Row accessible flexWrap="wrap" alignItems="center" columnGap="$0.5">
              <Text margin={0}>Keeps the</Text>
              <Row
                alignItems="center"
                gap="$0.5"
                paddingHorizontal="$0.5"
                borderWidth={1}
                borderColor="$coreA3"
                borderRadius="$0.5"
              >
                <Icon name="pencil" fontSize="$1" />
                <Text small margin={0}>
                  TAKE A TURN
                </Text>
              </Row>
              {/* Word by word, or all of it would move to the next line. */}
              {'input open even after a turn has completed.'.split(' ').map((word) => (
                <Text key={word} margin={0}>
                  {word}
                </Text>
              ))}
            </Row>
            <Text color="$coreA8" margin={0}>
              Not optimal for smaller screens with a software keyboard.
            </Text>
          </>
        }
      >
        <Switch
          checked={isSticky}
          onCheckedChange={stick}
          accessibilityLabel="Sticky turn input"
          accessibilityHint="Press to toggle sticky turn input"
        />
      </SettingRow>
      <SettingRow label="Compact Buttons" explanation="Hides the labels on the buttons in the command row.">
        <Switch
          checked={isCompact}
          onCheckedChange={setCompact}
          accessibilityLabel="Hide Button Labels"
          accessibilityHint="Press to toggle the visibility of button labels"
        />
      </SettingRow>
    </>
  )
}

/** What the play screen goes by, and the hosted play page finds on the device. */
function useDisplaySwitch(name: 'dynamicColor' | 'stickyTextInput' | 'hideButtonLabels') {
  const isOn = useStore(gameDisplayState, (display) => display[name])
  function change(next: boolean) {
    gameDisplayState.setState({ [name]: next })
    void remember(name, next ? 'on' : 'off')
  }
  return [isOn, change] as const
}
