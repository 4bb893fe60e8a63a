import { Box, Button, Row } from '../../kit'
import { CompactTooltip } from './CompactTooltip'
import { getThemeUrl } from './getThemeUrl'
import { variantSwatch } from './slices'
import { Sprite } from './Sprite'
import { ThemeLine } from './ThemeLine'
import { ThemeSelectCard } from './ThemeSelectCard'
import { useSpriteTheme, type SpriteTheme } from './useSpriteTheme'

/** Offers the variants of one look: the card the first of them, and once that is chosen, a swatch each of them. */
export function GroupThemeCard({ themes }: { themes: SpriteTheme[] }) {
  const { currentTheme } = useSpriteTheme()
  const shown = themes.find(({ id }) => id === currentTheme?.id) ?? themes[0]
  return (
    <ThemeSelectCard theme={shown}>
      <ThemeLine>
        <Row gap="$1.5" role="radiogroup" aria-label="Variants">
          {themes
            .filter(({ variationTitle }) => variationTitle)
            .map((theme) => (
              <VariantBubble key={theme.id} theme={theme} />
            ))}
        </Row>
      </ThemeLine>
    </ThemeSelectCard>
  )
}

function VariantBubble({ theme }: { theme: SpriteTheme }) {
  const { currentTheme, setTheme } = useSpriteTheme()
  const isCurrent = currentTheme?.id === theme.id
  if (!theme.title) return null
  return (
    <CompactTooltip text={theme.title} open={false}>
      <Box borderWidth={2} borderColor={isCurrent ? '$core9' : 'transparent'} borderRadius="$4" padding={2}>
        <Button
          width="$4"
          height="$4"
          padding={0}
          borderRadius="$3"
          overflow="hidden"
          borderWidth={1}
          borderColor="$coreA3"
          backgroundColor="$core0"
          role="radio"
          aria-checked={isCurrent}
          aria-label={theme.variationTitle ?? theme.title}
          onPress={() => setTheme(theme.id)}
        >
          <Sprite url={getThemeUrl(theme.spritesheetId)} slice={variantSwatch} />
        </Button>
      </Box>
    </CompactTooltip>
  )
}
