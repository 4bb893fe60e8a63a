const seconds = { year: 365 * 86_400, month: 30 * 86_400, day: 86_400, hour: 3600, minute: 60, second: 1 }

/** How far a moment (in ISO 8601) is from now, in its largest whole unit: "3 days ago", "in 1 hour". */
export function timeSince(moment: string, now = Date.now()) {
  const passed = (now - Date.parse(moment)) / 1000
  for (const [unit, length] of Object.entries(seconds)) {
    const count = Math.floor(Math.abs(passed) / length)
    if (count === 0) continue
    const distance = `${count} ${unit}${count === 1 ? '' : 's'}`
    return passed > 0 ? `${distance} ago` : `in ${distance}`
  }
  return 'just now'
}
