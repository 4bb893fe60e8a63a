import { shorthands } from '@tamagui/shorthands'
import { createTamagui } from 'tamagui'

import { takeFullPresses } from '../button/fullPresses'
import { inBrowser } from '../platform'
import { animations } from './animations'
import { fonts } from './fonts'
import { layOutAsOnPhones } from './nativeLayout'
import { themes } from './themes'
import { tokens } from './tokens'

// Moving elements carry a `nativeID`, which the browser only knows as `id`.
const browserNames = (inBrowser ? { ...shorthands, nativeID: 'id' } : shorthands) as typeof shorthands

layOutAsOnPhones()
if (!inBrowser) takeFullPresses()

const config = createTamagui({
  animations,
  fonts,
  media: {
    desktop: { minWidth: 1201 },
    laptop: { minWidth: 901 },
    tablet: { minWidth: 701 },
    mobile: { minWidth: 0 },
    isDesktop: { maxWidth: 1400 },
    isLaptop: { maxWidth: 1200 },
    isTablet: { maxWidth: 900 },
    isMobile: { maxWidth: 700 },
  },
  settings: {
    defaultFont: 'body',
    disableSSR: true,
    // Screens are laid out in the native toolkit's terms, also in the browser.
    styleCompat: 'react-native',
  },
  shorthands: browserNames,
  themes,
  tokens,
})

// The provider asks for the style sheet at every render, and only the first one counts.
const buildStyleSheet = config.getCSS
let styleSheet: string | undefined
config.getCSS = () => (styleSheet ??= buildStyleSheet())

type Config = typeof config

declare module 'tamagui' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- only an interface can be added to
  interface TamaguiCustomConfig extends Config {}
}

export default config
