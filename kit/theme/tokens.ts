import { createTokens } from 'tamagui'
import { Dimensions } from 'react-native'

type Digit = 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9
type Whole = `${Digit}` | `${1 | 2 | 3 | 4 | 5}${Digit}` | `6${0 | 1 | 2 | 3 | 4}`
type Step = Whole | Exclude<`${Whole}.5`, '64.5'>

/** The steps 0, 0.5, 1 … 64, each worth eight times its key, and the default `true`. */
function steps() {
  const entries = Array.from({ length: 129 }, (_, half) => [`${half / 2}`, half * 4])
  return { ...(Object.fromEntries(entries) as Record<Step, number>), true: 16 }
}

/** `primaryA0` to `primaryA9`: the family's colour at tenths of its opacity. */
function alphas<Family extends string>(family: Family, red: number, green: number, blue: number) {
  const entries = Array.from({ length: 10 }, (_, tenth) => [
    `${family}A${tenth}`,
    `rgba(${red},${green},${blue},${tenth / 10})`,
  ])
  return Object.fromEntries(entries) as Record<`${Family}A${Digit}`, string>
}

/** Decided once: the bars keep the tint of the window that the client started in. */
const startsNarrow = Dimensions.get('window').width < 700

const color = {
  primaryL2: '#FFC765',
  primaryL1: '#FFB83C',
  primary: '#F8AE2C',
  primaryD1: '#DF9616',
  primaryD2: '#C3861B',
  ...alphas('primary', 248, 174, 44),

  shadowL1: 'rgb(166,43,36)',
  shadow: 'rgb(255,62,50)',
  shadowD1: 'rgb(166,43,36)',
  ...alphas('shadow', 255, 62, 50),

  purpleL1: 'rgb(182,100,234)',
  purple: 'rgb(182,100,234)',
  purpleD1: 'rgb(182,100,234)',
  ...alphas('purple', 182, 100, 234),

  redL2: '#F65959',
  redL1: '#EF4444',
  red: '#DF3126',
  redD1: '#BF2D24',
  redD2: '#9E271F',
  ...alphas('red', 223, 49, 38),

  blueL2: '#5ECBFF',
  blueL1: '#3ABFFF',
  blue: '#0BB0FF',
  blueD1: '#0E99DC',
  blueD2: '#1F82B1',
  ...alphas('blue', 11, 176, 255),

  green: '#1FB085',

  ...alphas('black', 0, 0, 0),

  core0: '#000000',
  core1: '#1B1F22',
  core2: '#272C30',
  core3: '#2F3539',
  core4: '#3A4045',
  core5: '#4C535A',
  core6: '#586067',
  core7: '#666D75',
  core8: '#828A92',
  core9: '#FFFFFF',

  coreA0: 'rgba(199,231,255,0)',
  coreA05: 'rgba(199,231,255,0.02)',
  coreA1: 'rgba(199,231,255,0.13)',
  coreA2: 'rgba(209,234,255,0.19)',
  coreA3: 'rgba(219,241,255,0.22)',
  coreA4: 'rgba(214,236,255,0.27)',
  coreA5: 'rgba(219,239,255,0.35)',
  coreA6: 'rgba(219,238,255,0.40)',
  coreA7: 'rgba(224,239,255,0.46)',
  coreA8: 'rgba(224,240,255,0.58)',
  coreA9: '#FFFFFF',

  barTint: startsNarrow ? 'rgba(12,15,16,0.75)' : 'rgba(1,6,10,0.7)',
  barBorder: 'rgba(199,231,255,0.05)',

  contextAdventure: '#D42DC3',
  contextMemories: '#7538C2',
  contextPlotEssentials: '#317DEA',
  contextStorySummary: '#1FB085',
  contextAuthorsNote: '#F8AE2C',
  contextStoryCards: '#F85D2C',
  contextPromptInstructions: '#F3194D',
}

export type ColorName = keyof typeof color

export const tokens = createTokens({
  size: {
    ...steps(),
    desktop: 1392,
    laptop: 1040,
    tablet: 688,
    mobile: 425,
    barHeightDesktop: 80,
    barHeightMobile: 56,
  },
  space: steps(),
  radius: steps(),
  zIndex: { 0: 0, 1: 100 },
  color,
})
