/*
 * Defines the themes that people can choose from, as a table filled at its first use and again
 * after a reset. Each row goes through `theme`, which completes the fields it leaves out.
 */
import { Table } from '../table'

interface Theme {
  id: string
  /** Its picture, see service/images. */
  spritesheetId: string
  title: string
  description: string
  /**
   * Variations of one theme share this value and differ in `variationTitle`: High and Low both
   * belong to "tide".
   */
  themeGroup: string
  variationTitle: string
}

/**
 * The facts are spread last, so they win over the blank defaults.
 */
const theme = (id: string, facts: Partial<Theme>): Theme => ({
  id,
  spritesheetId: '',
  title: '',
  description: '',
  themeGroup: '',
  variationTitle: '',
  ...facts,
})

/** The ids are kept in people's settings. */
export const themes = new Table<Theme>('themes', () => [
  theme('0', { title: 'Dynamic', description: 'Colors change per adventure' }),
  theme('1', {
    spritesheetId: 'theme-lamplight',
    title: 'Lamplight',
    description: 'Oiled wood, brass corners, and a wick that wants trimming.',
  }),
  theme('2', {
    spritesheetId: 'theme-tide-high',
    title: 'High Tide',
    description: 'Wet slate and sea glass.',
    themeGroup: 'tide',
    variationTitle: 'High',
  }),
  theme('3', {
    spritesheetId: 'theme-tide-low',
    title: 'Low Tide',
    description: 'Warm sand, and what the water left on it.',
    themeGroup: 'tide',
    variationTitle: 'Low',
  }),
  theme('4', {
    spritesheetId: 'f95b3f1e-2707-4a55-e2e8-2bc3530a4800',
    title: 'High Contrast',
    description: 'White on black, and nothing in between.',
  }),
])
