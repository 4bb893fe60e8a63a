/*
 * Checks the reader's plain helpers against tables of inputs and expected results, without
 * rendering anything: how steps are grouped, how an input is stripped, and which sizes, flags and
 * measures follow from a text size.
 */
import { inputLine } from './inputLine'
import { separateSections } from './separateSections'
import { textSizeChoices } from './textSizeChoices'
import { gameplayStyles } from './useAccessibilityStyles'
import { textProps } from './useAccessibilityTextProps'

test.each([
  ['story story do story see story', 'story+story | do | story | see | story'],
  ['DO Say continue story', 'DO | Say | continue+story'],
  ['', ''],
])('the steps "%s" are shown as "%s"', (types, shown) => {
  // Splitting an empty string gives one empty piece, so the filter is what makes the last row a
  // page without steps.
  const steps = types
    .split(' ')
    .filter(Boolean)
    .map((type) => ({ type }))
  const sections = separateSections(steps).map((section) => section.map(({ type }) => type).join('+'))
  expect(sections.join(' | ')).toBe(shown)
})

// Line breaks become spaces before the mark is looked for, so "\n> You run." turns into " > You
// run." and then loses its first three characters.
test.each([
  ['\n> You run.', 'You run.'],
  ['>You run.', 'You run.'],
  ['You run\nand\r\nrun.', 'You run and run.'],
  [null, ''],
])('the input %j reads %j', (text, line) => {
  expect(inputLine(text)).toBe(line)
})

test.each([
  [undefined, undefined, 'large'],
  ['default', undefined, 'large'],
  ['large', 'default', 'larger'],
  ['larger', 'large', undefined],
  ['mega', 'big', undefined],
  ['gigantic', 'huge', undefined],
  ['nonsense', undefined, 'large'],
])('next to the text size %s are %s and %s', (size, smaller, larger) => {
  // toEqual overlooks keys that are undefined, so the bare { smaller: 'huge' } for "gigantic"
  // matches too.
  expect(textSizeChoices(size)).toEqual({ smaller, larger })
})

test.each([
  ['mega', true, ['gameplayMegaMobile']],
  ['mega', false, ['gameplayMega']],
  ['default', true, []],
  [undefined, false, []],
])('text in the size %s, on a phone: %s, is set as %j', (size, isMobile, active) => {
  const flags = Object.entries(textProps(size, isMobile))
  expect(flags.filter(([, isActive]) => isActive).map(([name]) => name)).toEqual(active)
  expect(flags).toHaveLength(12)
})

// "gigantic" is measured like "huge", so on a phone it gets the sixth margin, 68. Only the
// measures named in a row are compared.
test.each([
  ['huge', false, false, { commandButtonHeight: '$10.5', segmentMargin: 76, actionIconSize: 24 }],
  ['gigantic', true, false, { commandButtonHeight: '$5', segmentMargin: 68, actionIconSize: 21 }],
  ['nonsense', false, true, { commandButtonHeight: '$6', commandButtonBorderRadius: 99, segmentMargin: 40 }],
  ['mega', true, true, { commandButtonHeight: '$6', commandRowHeight: '$6', commandButtonBorderRadius: 99 }],
])(
  'the measures for %s text, on a phone: %s, without labels: %s',
  (size, isMobile, hideButtonLabels, some) => {
    expect(gameplayStyles(size, { isMobile, hideButtonLabels })).toMatchObject(some)
  },
)
