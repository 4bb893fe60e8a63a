import { readSwatches } from './readSwatches'
import { SHEET_SIZE, swatchBand } from './slices'

type Point = readonly [x: number, y: number]

/** Where a sheet has the colour of what, in its band of swatches. */
const colorPoints = {
  storyText: [16, 592],
  inputText: [80, 592],
  actionText: [16, 656],
  actionIcon: [80, 656],
  inputSwitchText: [160, 592],
  inputSwitchTextHover: [224, 592],
  inputSwitchTextActive: [160, 656],
  toolbarText: [224, 656],
  primaryBtnText: [304, 592],
  // Out of line with the others, and so in every sheet.
  primaryBtnTextHover: [398, 592],
  primaryBtnTextActive: [304, 656],
  secondaryBtnText: [448, 592],
  secondaryBtnTextHover: [512, 592],
  secondaryBtnTextActive: [448, 656],
  iconBtn: [592, 592],
  iconBtnHover: [656, 592],
  iconBtnActive: [592, 656],
  iconBtnDisabled: [656, 656],
  menuBtnIcon: [736, 592],
  menuBtnIconHover: [800, 592],
  menuBtnIconActive: [736, 656],
  downArrowIcon: [880, 592],
  downArrowIconHover: [944, 592],
  downArrowIconActive: [880, 656],
  inputBtnIcon: [1024, 592],
  inputBtnIconHover: [1088, 592],
  inputBtnIconActive: [1024, 656],
  inputBtnIconDisabled: [1088, 656],
  highlight: [1168, 592],
  underline: [1168, 656],
  badge: [1232, 592],
  badgeText: [1232, 656],
} satisfies Record<string, Point>

export type SheetColors = Partial<Record<keyof typeof colorPoints, string>>

/** Catches the eye where a sheet has forgotten a colour. */
const MISSING = '#ff00ff'

/** The swatches lie around their points; this far to the right and down of one is its middle. */
const INSET = 16

const read = new Map<string, ReturnType<typeof readSwatches>>()

/** Each sheet is read once, however many colours are asked for. */
function swatchesOf(address: string) {
  const swatches = read.get(address) ?? readSwatches(address)
  read.set(address, swatches)
  swatches.catch(() => read.delete(address))
  return swatches
}

/** The colour that the sheet at an address has at a point. Fails when the sheet can't be loaded. */
export async function getPixelColor(address: string, [x, y]: Point) {
  if (!address) return undefined
  const pixels = await swatchesOf(address)
  if (!pixels) return MISSING
  const start = 4 * ((y + INSET - swatchBand.top) * SHEET_SIZE + x + INSET)
  const [red, green, blue, alpha] = pixels.subarray(start, start + 4)
  return alpha ? `rgba(${red}, ${green}, ${blue}, ${alpha / 255})` : MISSING
}

/** All colours of a sheet. */
export async function getSheetColors(address: string): Promise<SheetColors> {
  const named = Object.entries(colorPoints).map(async ([name, point]) => [
    name,
    await getPixelColor(address, point as Point),
  ])
  return Object.fromEntries(await Promise.all(named))
}
