import { useEffect, useState, type ReactNode } from 'react'
import { useStore } from 'zustand'

import { AdventureText, Box, Button, Center, CheckMark, Column, Icon, Image, Row, Text } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { getThemeUrl } from './getThemeUrl'
import { getPixelColor } from './sheetColors'
import { NineSprite, Sprite, TriSprite } from './Sprite'
import { PLAIN, useSpriteTheme, type SpriteTheme } from './useSpriteTheme'

/** That of High Contrast, which is a switch of the plain look. */
const highContrastSheet = 'f95b3f1e-2707-4a55-e2e8-2bc3530a4800'

interface ThemeSelectCardProps {
  /** The plain look when absent. */
  theme?: SpriteTheme
  /** Shown under the card while it is selected. */
  children?: ReactNode
}

/** Offers a look of the play screen, with a sample of it. */
export function ThemeSelectCard({ theme, children }: ThemeSelectCardProps) {
  const { currentTheme, setTheme, loading } = useSpriteTheme()
  const isSelected = theme
    ? currentTheme?.id === theme.id
    : !currentTheme || currentTheme.spritesheetId === highContrastSheet

  return (
    <Column>
      <Button
        theme="coreA1"
        height="auto"
        padding="$1.5"
        gap="$2"
        borderRadius={0}
        borderWidth={0}
        outlineOffset={-2}
        role="radio"
        aria-checked={isSelected}
        pointerEvents={loading ? 'none' : 'auto'}
        onPress={() => setTheme(theme?.id ?? PLAIN)}
      >
        <Column width="33%" gap="$1.5" alignItems="flex-start">
          <CheckMark size={32} isOn={isSelected} />
          <Column gap="$0.5">
            <Text margin={0}>{theme?.title ?? 'Dynamic'}</Text>
            <Text small color="$coreA8" margin={0}>
              {theme ? theme.description : 'Colors change per adventure'}
            </Text>
          </Column>
        </Column>
        <Preview theme={theme} />
      </Button>
      {/* They leave at once: what stands below moves a single time. */}
      {isSelected && children && (
        <Box transition="ease" enterStyle={{ opacity: 0, scaleY: 0.9, y: -8 }}>
          {children}
        </Box>
      )}
    </Column>
  )
}

function Preview({ theme }: { theme?: SpriteTheme }) {
  const { slices } = useSpriteTheme()
  const cover = useStore(gameDisplayState, ({ gameImageUrl }) => gameImageUrl)
  const sheet = getThemeUrl(theme?.spritesheetId)
  const [textColor, iconColor] = useSamples(sheet)

  return (
    <Box
      flex={1}
      height={112}
      borderRadius="$1"
      overflow="hidden"
      backgroundColor="$core0"
      pointerEvents="none"
      aria-hidden
    >
      {cover !== '' && (
        <Image src={`${cover}/blur200`} position="absolute" inset={0} opacity={0.3} scale={3} alt="" />
      )}
      {sheet !== '' && <Sprite url={sheet} slice={slices.backgroundImage} />}
      <Center flex={1} zIndex={2}>
        <Center padding={24}>
          {sheet !== '' && <NineSprite url={sheet} slices={slices.textInputFrame} />}
          <Row gap={16} alignItems="center" zIndex={2}>
            <AdventureText margin={0} color={textColor || '$color'}>
              Aa
            </AdventureText>
            <Center width={80} height={40} borderRadius="$1" backgroundColor={sheet ? undefined : '$coreA1'}>
              {sheet !== '' && <TriSprite url={sheet} slices={slices.primaryButton} />}
              <Box zIndex={2}>
                <Icon name="pencil" color={iconColor || '$color'} />
              </Box>
            </Center>
          </Row>
        </Center>
      </Center>
    </Box>
  )
}

/** The colours of story text and of what stands on a button. */
function useSamples(sheet: string) {
  const [samples, setSamples] = useState<(string | undefined)[]>([])
  useEffect(() => {
    let isCurrent = true
    Promise.all([getPixelColor(sheet, [16, 592]), getPixelColor(sheet, [304, 608])]).then(
      (colors) => isCurrent && setSamples(colors),
      (error) => console.warn('Reading the colors of a theme failed:', error),
    )
    return () => {
      isCurrent = false
    }
  }, [sheet])
  return samples
}
