import { StyleSheet, type TextStyle } from 'react-native'

import { config } from '../../kit'

/*
 * Hundreds of cards pass by in a list. Plain views in the kit's colours and fonts take a small part of the time that
 * its themed elements need, which keeps a fling smooth on a slow phone.
 */
const { core0, core1, core2, core9, coreA1, coreA2, coreA8, primary } = config.tokens.color

export const colors = {
  black: core0.val,
  card: core1.val,
  raised: core2.val,
  bright: core9.val,
  faint: coreA1.val,
  line: coreA2.val,
  quiet: coreA8.val,
  active: primary.val,
}

const text = (font: 'body' | 'heading' | 'icons', fontSize: number, lineHeight: number): TextStyle => ({
  fontFamily: String(config.fonts[font].family),
  fontSize,
  lineHeight,
  color: colors.bright,
  userSelect: 'none',
})

export const texts = StyleSheet.create({
  title: text('heading', 22, 28),
  smallTitle: text('heading', 18, 24),
  body: text('body', 14, 20),
  small: text('body', 12, 16),
  icon: text('icons', 14, 20),
  smallIcon: text('icons', 12, 16),
  largeIcon: text('icons', 33, 40),
  quiet: { color: colors.quiet },
  active: { color: colors.active },
})
