import { createContext, useContext } from 'react'

import type { SpriteThemeProviderThemesQuery } from '../../foundation/graphql/operations'
import type { AdventureText, Box, GetProps } from '../../kit'
import type { SheetColors } from './sheetColors'
import { slices } from './slices'

/** A look of the play screen. Those of one `themeGroup` are its variants. */
export type SpriteTheme = NonNullable<SpriteThemeProviderThemesQuery['themes']>[number]

/** The look whose colours follow the story, and the one that it can be changed for with a switch. */
export const PLAIN = '0'
export const HIGH_CONTRAST = '4'

export interface SpriteThemeContext {
  /** Somebody has chosen a look other than the plain one. */
  enabled: boolean
  /** All but the plain one. */
  themes: readonly SpriteTheme[]
  currentTheme?: SpriteTheme
  setTheme: (id: string) => void
  /** A change of theme is under way. */
  loading: boolean
  /** Take a control's own frame and ground away, so that the theme's shows. */
  containerStyles: GetProps<typeof Box>
  /** Story text as the person reads it. */
  textStyles: GetProps<typeof AdventureText>
  colors: SheetColors
  slices: typeof slices
}

export const ThemeContext = createContext<SpriteThemeContext>({
  enabled: false,
  themes: [],
  setTheme: () => {},
  loading: false,
  containerStyles: {},
  textStyles: {},
  colors: {},
  slices,
})

export const useSpriteTheme = () => useContext(ThemeContext)
