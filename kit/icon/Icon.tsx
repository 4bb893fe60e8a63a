import { styled, View } from 'tamagui'
import type { GetProps, SizeTokens } from 'tamagui'

import { Image } from '../image/Image'
import { inBrowser } from '../platform'
import { pictures } from '../settings'
import { Text } from '../text/Text'

/** Icons that are pictures of their own colours rather than glyphs. */
const pictureIcons: Record<string, string | undefined> = {
  credits: pictures.credits,
  scales: pictures.scales,
  social_reddit: pictures.reddit,
}

const InlineGlyph = styled(Text, {
  name: 'Icon',
  fontFamily: '$icons',
  marginTop: 0,
  marginBottom: 0,
  ...(!inBrowser && { includeFontPadding: false }),
  paddingVertical: '$0.5',
  'aria-hidden': true,
})

/** The text sizes trim unevenly above and below, to suit letters; a glyph has to keep its middle. */
const evenTrim = { true: { marginVertical: -4 } } as const

const Glyph = styled(InlineGlyph, {
  fontSize: '$1',
  lineHeight: '$1',

  variants: {
    extraLarge: evenTrim,
    large: evenTrim,
    small: evenTrim,
    extraSmall: evenTrim,
  } as const,
})

/** Brings the glyph onto the optical middle of the text beside it. A touch goes to what lies behind, as with texts. */
const GlyphFrame = styled(View, {
  top: 2,
  left: -0.2,
  alignItems: 'center',
  justifyContent: 'center',
  pointerEvents: 'none',
})

export interface IconProps extends Omit<GetProps<typeof Text>, 'size' | 'children'> {
  name: string
  /** Draws the glyph inside a line of text. */
  asText?: boolean
  /** The size of a picture icon; glyphs follow the text props. */
  size?: SizeTokens | number
  /** Which variant of a picture icon to load. */
  imageVariant?: string
}

export function Icon({ name, asText, size = '$2', imageVariant = 'avatarSmall', ...text }: IconProps) {
  const picture = pictureIcons[name]
  if (picture) {
    return (
      <Image
        alt={name}
        src={`${picture}/${imageVariant}`}
        width={size}
        height={size}
        zIndex={1}
        contentFit="contain"
        aria-hidden
      />
    )
  }
  if (asText) {
    return (
      <InlineGlyph {...text} margin={0}>
        {`w_${name}`}
      </InlineGlyph>
    )
  }
  return (
    <GlyphFrame>
      {/* An `undefined` would take its own colour away, and iPhones draw black then. */}
      <Glyph {...text} color={text.color ?? '$color'}>{`w_${name}`}</Glyph>
    </GlyphFrame>
  )
}
