/** A part of a theme's sheet, from its top left corner to the opposite one, in pixels of the sheet. */
export type Region = readonly [left: number, top: number, right: number, bottom: number]

/** A start, a middle that stretches, and an end. */
export type Strip = readonly Region[]

/** Three rows of three: the corners keep their size, the rest stretches. */
export type Frame = readonly Region[]

/** The width and height of every sheet. */
export const SHEET_SIZE = 1440

type Span = readonly [start: number, end: number]

const grid = (columns: readonly Span[], rows: readonly Span[]) =>
  rows.flatMap(([top, bottom]) => columns.map(([left, right]): Region => [left, top, right, bottom]))

/** From each of these edges to the next. */
const between = (...edges: number[]) => edges.slice(1).map((end, index): Span => [edges[index], end])

/** Where a theme's sheet has what. A name that ends in Hover, Active or Disabled is the look of that state. */
export const slices = {
  primaryButton: grid(between(0, 32, 240, 272), [[0, 96]]),
  primaryButtonHover: grid(between(272, 304, 512, 544), [[0, 96]]),
  primaryButtonActive: grid(between(544, 576, 784, 816), [[0, 96]]),
  secondaryButton: grid(between(0, 32, 240, 272), [[96, 192]]),
  secondaryButtonHover: grid(between(272, 304, 512, 544), [[96, 192]]),
  secondaryButtonActive: grid(between(544, 576, 784, 816), [[96, 192]]),
  iconButton: [320, 272, 400, 352],
  iconButtonActive: [480, 272, 560, 352],
  iconButtonHover: [400, 272, 480, 352],
  iconButtonDisabled: [560, 272, 640, 352],
  gameMenuButton: [0, 352, 128, 432],
  gameMenuButtonActive: [256, 352, 384, 432],
  gameMenuButtonHover: [128, 352, 256, 432],
  textInputButton: [0, 272, 80, 352],
  textInputButtonHover: [80, 272, 160, 352],
  textInputButtonActive: [160, 272, 240, 352],
  textInputButtonDisabled: [240, 272, 320, 352],
  textInputSwitchLeft: [0, 192, 80, 272],
  textInputSwitchLeftHover: [272, 192, 352, 272],
  textInputSwitchLeftActive: [544, 192, 624, 272],
  textInputSwitchMiddleOption: [112, 192, 240, 272],
  textInputSwitchMiddleOptionHover: [384, 192, 512, 272],
  textInputSwitchMiddleOptionActive: [656, 192, 784, 272],
  textInputSwitchRight: grid(between(80, 112, 240, 272), [[192, 272]]),
  textInputSwitchRightHover: grid(between(352, 384, 512, 544), [[192, 272]]),
  textInputSwitchRightActive: grid(between(624, 656, 784, 816), [[192, 272]]),
  textInputFrame: grid(between(816, 864, 1024, 1072), between(160, 208, 272, 320)),
  textInputFrameMobile: grid(between(848, 896, 992, 1040), [...between(160, 208, 256), [272, 304]]),
  editInputFrame: grid(between(384, 432, 592, 640), between(352, 400, 512, 560)),
  scrollToBottomButton: [0, 432, 128, 560],
  scrollToBottomButtonHover: [128, 432, 256, 560],
  scrollToBottomButtonActive: [256, 432, 384, 560],
  scrollToBottomUnderlay: [1216, 0, 1360, 320],
  navigationBar: grid(between(816, 869, 992, 1072), [[0, 160]]),
  // Its lower left pieces reach under the middle ones.
  navigationBarMobile: [
    ...grid([...between(816, 864, 992), [1024, 1072]], [[16, 64]]),
    ...grid(
      [
        [816, 869],
        [864, 992],
        [1024, 1072],
      ],
      between(64, 112, 160),
    ),
  ],
  // Starts a pixel to the right, clear of the bar.
  navigationBarUnderlay: [1073, 0, 1216, 320],
  backgroundImage: [0, 720, 1440, 1440],
  actionDecoration: grid([[1376, 1424]], between(0, 48, 96, 144)),
  loadingSpinnerCover: [1360, 160, 1440, 240],
  loadingSpinner: [1360, 240, 1440, 320],
} satisfies Record<string, Region | Strip>

/** Shows in small what sets a variant of a look apart from the others. */
export const variantSwatch: Region = [1360, 320, 1440, 400]

/** The rows that hold a theme's colours. */
export const swatchBand = { top: 592, height: 128 }
