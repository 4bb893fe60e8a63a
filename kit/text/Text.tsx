import { styled, Text as BaseText } from 'tamagui'

import { inBrowser } from '../platform'
import { growsLittle } from './growth'

/*
 * Each size names steps of the element's own font family. The negative margins trim the line box,
 * so that the letters, and not the empty line above them, meet the neighbour's edge.
 */
export const textSize7 = {
  fontSize: '$7',
  lineHeight: '$7',
  letterSpacing: '$7',
  marginTop: -10.7,
  marginBottom: -12.5,
} as const

export const textSize6 = {
  fontSize: '$6',
  lineHeight: '$6',
  letterSpacing: '$6',
  marginTop: -8.5,
  marginBottom: -7.5,
} as const

export const textSize5 = {
  fontSize: '$5',
  lineHeight: '$5',
  letterSpacing: '$5',
  marginTop: -8.6,
  marginBottom: -7.6,
} as const

export const textSize4 = {
  fontSize: '$4',
  lineHeight: '$4',
  letterSpacing: '$4',
  marginTop: -3,
  marginBottom: -5,
} as const

export const textSize3 = {
  fontSize: '$3',
  lineHeight: '$3',
  letterSpacing: '$3',
  marginTop: -2.35,
  marginBottom: -5.9,
} as const

export const textSize2 = {
  fontSize: '$2',
  lineHeight: '$2.5',
  letterSpacing: '$2',
  marginTop: -5,
  marginBottom: -3.2,
} as const

const textSize1 = {
  fontSize: '$1',
  lineHeight: '$1',
  letterSpacing: '$1',
  marginTop: -4.6,
  marginBottom: -3.2,
} as const

const textSize0 = {
  fontSize: '$0',
  lineHeight: '$0',
  letterSpacing: '$0',
  marginTop: -3.5,
  marginBottom: -4.4,
} as const

const gameplay = { ...textSize4, lineHeight: '$5', letterSpacing: '$5' } as const
const gameplayMobile = { ...textSize3, lineHeight: '$3', letterSpacing: '$0' } as const

/**
 * The sizes of story text, for whatever shows or edits it. Those in pixels keep the margins of the
 * size before them, which is why readers give `gameplay` first and the player's own size after it.
 */
export const gameplaySizes = {
  gameplay: { true: gameplay },
  gameplayMobile: { true: gameplayMobile },
  gameplayLarge: { true: { fontSize: 20, lineHeight: '$5', letterSpacing: '$5' } },
  gameplayLargeMobile: { true: { ...textSize4, lineHeight: '$5', letterSpacing: '$5' } },
  gameplayLarger: { true: { ...textSize5, lineHeight: '$6', letterSpacing: '$6' } },
  gameplayLargerMobile: { true: { fontSize: 20, lineHeight: '$5', letterSpacing: '$5' } },
  gameplayBig: { true: { fontSize: 24, lineHeight: '$6', letterSpacing: '$6' } },
  gameplayBigMobile: { true: { ...textSize5, lineHeight: '$6', letterSpacing: '$6' } },
  gameplayMega: { true: { fontSize: 28, lineHeight: 48, letterSpacing: '$6' } },
  gameplayMegaMobile: { true: { fontSize: 24, lineHeight: '$6', letterSpacing: '$6' } },
  gameplayHuge: { true: { ...textSize6, lineHeight: '$7', letterSpacing: '$6' } },
  gameplayHugeMobile: { true: { fontSize: 28, lineHeight: 48, letterSpacing: '$6' } },
  gameplayGigantic: { true: { fontSize: 40, lineHeight: '$7', letterSpacing: '$6' } },
  gameplayGiganticMobile: { true: { ...textSize6, lineHeight: '$7', letterSpacing: '$6' } },
} as const

/** For what people may want to copy. Browsers and phones ask for it in ways of their own. */
export const canBeSelected = {
  ...(inBrowser ? ({ userSelect: 'text' } as const) : { selectable: true }),
  pointerEvents: 'auto',
} as const

/**
 * For a title in a row, after its size. The larger sizes stand lower in their trimmed lines than a `Text`, which the icons
 * beside it are made for. With its margins they stand as it does.
 */
const inRow = { true: { marginTop: textSize2.marginTop, marginBottom: textSize2.marginBottom } } as const

/** `size="$3"` takes all four scales of the element's font family at that step. */
const StepText = styled(BaseText, {
  // Spares every text the base's own look, which none of them shows.
  unstyled: true,
  color: '$color',

  variants: {
    size: {
      '...fontSize': (step) => ({ fontSize: step, lineHeight: step, letterSpacing: step, fontWeight: step }),
    },
  } as const,
})

export const Text = styled(StepText, {
  name: 'Text',
  ...growsLittle,
  fontFamily: '$body',
  fontWeight: '500',
  ...textSize2,
  whiteSpace: 'break-spaces',
  userSelect: 'none',
  pointerEvents: 'none',

  variants: {
    extraLarge: { true: textSize4 },
    large: { true: textSize3 },
    small: { true: textSize1 },
    extraSmall: { true: textSize0 },
    inRow,
    label: { true: { ...textSize1, textTransform: 'uppercase', color: '$coreA8' } },
    code: { true: { fontFamily: '$mono', ...textSize1 } },
    icon: { true: { fontFamily: '$icons', margin: 0 } },
  } as const,
})

export const Paragraph = styled(StepText, {
  name: 'Paragraph',
  fontFamily: '$body',
  fontWeight: '400',
  ...textSize2,

  variants: {
    extraLarge: { true: textSize4 },
    large: { true: textSize3 },
    small: { true: textSize1 },
    extraSmall: { true: textSize0 },
  } as const,
})

const storyVariants = {
  extraLarge: { true: textSize7 },
  large: { true: textSize6 },
  small: { true: textSize4 },
  extraSmall: { true: textSize3 },
} as const

export const Heading = styled(StepText, {
  name: 'Heading',
  ...growsLittle,
  render: 'h1',
  role: 'heading',
  fontFamily: '$heading',
  fontWeight: '500',
  ...textSize5,
  whiteSpace: 'break-spaces',
  userSelect: 'none',

  variants: {
    ...storyVariants,
    inRow,
    gameplay: { true: { fontFamily: '$gameplay', ...gameplay } },
    gameplayMobile: { true: { fontFamily: '$gameplay', ...gameplayMobile } },
  } as const,
})

const LevelHeading = styled(StepText, {
  ...growsLittle,
  role: 'heading',
  fontFamily: '$heading',
  fontWeight: '$true',
})

export const H1 = styled(LevelHeading, { name: 'H1', render: 'h1', ...textSize7 })
export const H2 = styled(LevelHeading, { name: 'H2', render: 'h2', ...textSize6 })
export const H3 = styled(LevelHeading, { name: 'H3', render: 'h3', ...textSize5 })
export const H4 = styled(LevelHeading, { name: 'H4', render: 'h4', ...textSize4 })
export const H5 = styled(LevelHeading, { name: 'H5', render: 'h5', ...textSize3 })
export const H6 = styled(LevelHeading, { name: 'H6', render: 'h6', ...textSize2 })

export const AdventureText = styled(StepText, {
  name: 'AdventureText',
  fontFamily: '$heading',
  fontWeight: '500',
  ...textSize5,
  whiteSpace: 'break-spaces',

  variants: { ...storyVariants, ...gameplaySizes } as const,
})

/** The same element: it already hands its reference on. */
export const AnimatableAdventureText = AdventureText
