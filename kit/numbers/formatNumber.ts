const suffixes = ['', 'k', 'M', 'B', 'T', 'P', 'E']

/** A count in few characters, such as "12k" for 12345; `decimals` asks for that many instead. */
export function formatNumber(value?: number | null, decimals?: number) {
  if (!value || !Number.isFinite(value)) return '0'

  const thousands = value < 1 ? 0 : Math.min(Math.floor(Math.log10(value) / 3), suffixes.length - 1)
  if (thousands === 0) return value.toFixed(decimals)

  const quotient = value / 1000 ** thousands
  const isShort = quotient.toFixed(1).length <= 3
  return quotient.toFixed(decimals ?? (isShort ? 1 : 0)) + suffixes[thousands]
}
