/** In dollars, as text. "other" stands for an amount of one's own. */
export const presets = [
  { value: '10', label: '$10' },
  { value: '25', label: '$25' },
  { value: '50', label: '$50' },
  { value: 'other', label: 'Other' },
]

const LEAST = 5

/**
 * What the field holds once somebody has typed: an amount with at most two decimals, or else what it held. Many
 * keyboards offer a comma in place of the point.
 */
export function typedAmount(text: string, held: string) {
  const digits = text.replaceAll(',', '.').replace(/[^\d.]/g, '')
  return /^\d*(\.\d{0,2})?$/.test(digits) ? digits : held
}

/** Nothing while no amount is chosen that can be sent. */
export function centsOf(preset: string, custom: string) {
  const dollars = Number.parseFloat(preset === 'other' ? custom : preset)
  return dollars >= LEAST ? Math.round(dollars * 100) : undefined
}
