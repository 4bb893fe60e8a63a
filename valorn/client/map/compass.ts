const directions = ['north', 'northeast', 'east', 'southeast', 'south', 'southwest', 'west', 'northwest']

export interface Point {
  /** Kilometres east of the region's centre. */
  x: number
  /** Kilometres north of it. */
  y: number
}

/** Each name begins at its own bearing: what lies a little west of north is still "northwest". */
export function getCompassDirection(from: Point, to: Point) {
  const degrees = (Math.atan2(to.x - from.x, to.y - from.y) * 180) / Math.PI
  const bearing = Math.round(degrees < 0 ? degrees + 360 : degrees)
  return directions[Math.round((bearing - 22.5) / 45) % 8]
}
