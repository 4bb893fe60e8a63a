/*
 * Works out how large the command row and the text input are, from the person's text size, the
 * width of the window and whether the command buttons have labels. A table holds a scale for wide
 * windows and one for phones under each measure. gameplayStyles turns the text size into a step,
 * reads each scale at that step and then adjusts buttons without labels. The hook only gathers the
 * three inputs, so the rules can be used without React.
 */
import { useStore } from 'zustand'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useMedia } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { textSizeStep } from '../../play-host/gameplay/textSizes'

/** In pixels, or one of the kit's size tokens. */
type Measure = number | `$${number}`

/** A measure at each text size, from "default" to "huge", or the same for all. */
type Scale = Measure | readonly [Measure, Measure, Measure, Measure, Measure, Measure]

const heights = { wide: ['$6', '$6', '$7', '$7', '$8.5', '$10.5'], phone: '$5' } as const
/**
 * Shared by the offsets and frame modifiers so that they stay equal: 24 at "huge" on a wide
 * window, 0 on a phone.
 */
const reach = { wide: [0, 0, 8, 8, 16, 24], phone: 0 } as const

/** The command row and the text input grow with the story around them. */
const measures = {
  commandButtonHeight: heights,
  commandButtonTextSize: { wide: [14, 14, 16, 16, 18, 20], phone: 14 },
  commandButtonPadding: { wide: [16, 16, 20, 20, 24, 32], phone: 12 },
  commandButtonIconSize: { wide: [16, 16, 18, 18, 21, 24], phone: 16 },
  commandButtonGap: { wide: 8, phone: 8 },
  commandButtonBorderRadius: { wide: 8, phone: 8 },
  commandRowHeight: heights,
  segmentMargin: { wide: [40, 40, 48, 48, 56, 76], phone: [32, 32, 40, 40, 48, 68] },
  genericBorderRadius: { wide: 8, phone: 8 },
  textInputPadding: { wide: [24, 24, 32, 32, 40, 48], phone: 24 },
  textInputOverflowOffset: reach,
  textInputVerticalOffset: reach,
  inputSwitchHeight: { wide: [32, 32, 40, 40, 48, 56], phone: 32 },
  inputSwitchOffset: reach,
  inputSwitchBorderRadius: { wide: [16, 16, 20, 20, 24, 28], phone: 16 },
  inputSwitchHorizontalPadding: { wide: [12, 12, 16, 16, 20, 24], phone: 12 },
  inputSizerOffset: reach,
  inputSubmitOffset: reach,
  editorFrameHeightModifier: reach,
  editorFrameWidthModifier: reach,
  editorFrameTopOffset: reach,
  editorFrameLeftOffset: reach,
  editorTopOffset: reach,
  actionIconSize: { wide: [14, 16, 17, 18, 21, 24], phone: [12, 14, 16, 17, 18, 21] },
  actionIconLineHeight: { wide: [32, 32, 39, 39, 48, 64], phone: [24, 32, 32, 39, 39, 48] },
  actionIconGap: { wide: [8, 8, 8, 8, 12, 16], phone: 8 },
  actionBorderWidth: { wide: 2, phone: 2 },
  buttonBorderWidth: { wide: 1, phone: 1 },
  actionEditorFrameHeightModifier: reach,
} satisfies Record<string, { wide: Scale; phone: Scale }>

type Styles = Record<keyof typeof measures, Measure>

/**
 * A token such as '$5' is a string and could be indexed as well, which would give '$', so only
 * arrays are read by step.
 */
const at = (scale: Scale, step: number) => (typeof scale === 'object' ? scale[step] : scale)

interface Surroundings {
  isMobile: boolean
  /** The command buttons are round, with their icons alone. */
  hideButtonLabels: boolean
}

export function gameplayStyles(size: string | undefined, { isMobile, hideButtonLabels }: Surroundings) {
  // The scales have six entries, so "gigantic" takes step 5 from "huge". An unknown or absent size
  // falls back to step 0.
  const step = Math.max(textSizeStep(size === 'gigantic' ? 'huge' : size), 0)
  // The object is new on each call, so the changes below don't reach the shared table.
  const styles = Object.fromEntries(
    Object.entries(measures).map(([name, { wide, phone }]) => [name, at(isMobile ? phone : wide, step)]),
  ) as Styles
  if (hideButtonLabels) {
    styles.commandButtonBorderRadius = 99
    // Row and button have to change together: on a phone both go from '$5' to '$6', while wide
    // windows keep the heights of their scale.
    if (isMobile) styles.commandButtonHeight = styles.commandRowHeight = '$6'
  }
  return styles
}

/** What the command row and the text input measure at the person's text size. */
export function useAccessibilityStyles() {
  const { isMobile } = useMedia()
  const { settings } = useSettings()
  const hideButtonLabels = useStore(gameDisplayState, (state) => state.hideButtonLabels)
  return gameplayStyles(settings?.accessibleTextSize, { isMobile, hideButtonLabels })
}
