import { inBrowser } from '../platform'

/**
 * Buttons, bars and cards have heights of their own: their texts follow the system's text size only so far. What is
 * there to be read takes `growsFreely`, where it pushes nothing out of the window.
 */
export const growsLittle = inBrowser ? {} : { maxFontSizeMultiplier: 1.3 }
export const growsFreely = inBrowser ? {} : { maxFontSizeMultiplier: 0 }
