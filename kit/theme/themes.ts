import { tokens, type ColorName } from './tokens'

const shadows = (family: 'black' | 'shadow') =>
  ({
    shadowColor: `${family}A2`,
    shadowColorHover: `${family}A3`,
    shadowColorPress: `${family}A1`,
    shadowColorFocus: `${family}A3`,
  }) as const

/** Colours at rest, hovered, pressed and focused; the background adds its transparent form. */
interface Look {
  background: [ColorName, ColorName, ColorName, ColorName, ColorName]
  border: [ColorName, ColorName, ColorName, ColorName]
  text: [ColorName, ColorName, ColorName, ColorName]
  shadow?: 'black' | 'shadow'
}

function theme({ background, border, text, shadow = 'black' }: Look) {
  const names = {
    background: background[0],
    backgroundHover: background[1],
    backgroundPress: background[2],
    backgroundFocus: background[3],
    backgroundTransparent: background[4],
    borderColor: border[0],
    borderColorHover: border[1],
    borderColorPress: border[2],
    borderColorFocus: border[3],
    color: text[0],
    colorHover: text[1],
    colorPress: text[2],
    colorFocus: text[3],
    ...shadows(shadow),
    placeholderColor: 'coreA8',
  } as const
  return Object.fromEntries(Object.entries(names).map(([key, name]) => [key, tokens.color[name]])) as Record<
    keyof typeof names,
    (typeof tokens.color)[ColorName]
  >
}

const quietBorder: Look['border'] = ['coreA0', 'coreA1', 'coreA2', 'coreA1']
const white: Look['text'] = ['core9', 'core9', 'core9', 'core9']
const black: Look['text'] = ['core0', 'core0', 'core0', 'core0']

const dark: Look = {
  background: ['core0', 'core2', 'core1', 'core2', 'blackA0'],
  border: ['coreA1', 'coreA3', 'coreA2', 'coreA2'],
  text: ['core9', 'core8', 'core7', 'core8'],
}

export const themes = {
  dark: theme(dark),
  dark_primary: theme({
    background: ['primary', 'primaryL1', 'primaryD1', 'primaryD1', 'primaryA5'],
    border: ['primary', 'primaryL1', 'primaryL1', 'coreA7'],
    text: black,
  }),
  dark_shadow: theme({
    background: ['shadow', 'shadowL1', 'shadowD1', 'shadowD1', 'shadowA5'],
    border: ['shadow', 'shadowL1', 'shadowL1', 'coreA7'],
    text: black,
    shadow: 'shadow',
  }),
  dark_core0: theme(dark),
  dark_core1: theme({
    background: ['core1', 'core3', 'core2', 'core3', 'blackA1'],
    border: quietBorder,
    text: white,
  }),
  dark_gameplayPrimary: theme({
    background: ['coreA2', 'coreA4', 'coreA2', 'coreA4', 'blackA1'],
    border: ['coreA0', 'coreA0', 'coreA0', 'coreA0'],
    text: ['coreA9', 'coreA9', 'coreA9', 'coreA9'],
  }),
  dark_gameplaySecondary: theme({
    background: ['coreA0', 'coreA1', 'coreA0', 'coreA0', 'blackA0'],
    border: ['coreA2', 'coreA3', 'coreA2', 'coreA3'],
    text: ['coreA9', 'coreA9', 'coreA9', 'coreA9'],
  }),
  dark_core2: theme({
    background: ['core2', 'core4', 'core3', 'core2', 'blackA1'],
    border: quietBorder,
    text: white,
  }),
  dark_core9: theme({
    background: ['core9', 'core8', 'core7', 'core8', 'blackA1'],
    border: quietBorder,
    text: ['core0', 'core9', 'core9', 'core9'],
  }),
  dark_coreA0: theme({
    background: ['coreA0', 'coreA1', 'coreA1', 'coreA1', 'blackA1'],
    border: quietBorder,
    text: white,
  }),
  dark_coreA1: theme({
    background: ['coreA1', 'coreA3', 'coreA2', 'coreA2', 'blackA1'],
    border: quietBorder,
    text: white,
  }),
  dark_primaryA: theme({
    background: ['primaryA1', 'primaryA2', 'primaryA3', 'primaryA2', 'blackA1'],
    border: ['primary', 'primaryA1', 'primaryA2', 'primaryA1'],
    text: ['primary', 'core0', 'core0', 'core0'],
  }),
  dark_redA: theme({
    background: ['redA1', 'redA2', 'redA3', 'redA2', 'blackA1'],
    border: ['red', 'redA1', 'redA2', 'redA1'],
    text: ['redL1', 'core0', 'core0', 'core0'],
  }),
  dark_purple: theme({
    background: ['purple', 'purpleL1', 'purpleD1', 'purpleD1', 'purpleA5'],
    border: ['purple', 'purpleL1', 'purpleL1', 'purpleL1'],
    text: black,
  }),
}
