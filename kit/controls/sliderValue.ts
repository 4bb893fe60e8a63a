const decimal = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i

const withinRange = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max)

/**
 * The value that typed text stands for: an empty box counts as 0, and what is no number as the least value. In many
 * countries a phone offers no other decimal sign than the comma.
 */
export function typedValue(text: string, min: number, max: number) {
  const trimmed = text.trim().replace(',', '.')
  if (trimmed !== '' && !decimal.test(trimmed)) return min
  return withinRange(Number(trimmed), min, max)
}

/** The next value up or down, without the traces that fractions leave when they are added. */
export const steppedValue = (value: number, step: number, min: number, max: number) =>
  withinRange(Number((value + step).toFixed(6)), min, max)

/** The value under a finger: `place` goes from 0 to 1 along the track. */
export function valueAt(place: number, step: number, min: number, max: number) {
  const steps = Math.round((withinRange(place, 0, 1) * (max - min)) / step)
  return steppedValue(min, steps * step, min, max)
}

export const valueBoxWidth = (text: string) => 8 * Math.max(text.length, 1) + 26

/** Small steps within one whole number leave the reset button away, unless the caller wants it exact. */
export function canReset(value: number | undefined, defaultValue: number, isExact: boolean) {
  if (value === undefined) return false
  return isExact ? value !== defaultValue : Math.floor(value) !== Math.floor(defaultValue)
}
