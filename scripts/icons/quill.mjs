// The quill that writes on the mere, in a square of 24: for the icons, the splash and the notice of maintenance.

/** The left vane, the right one with the nib, and the ripple: the shapes of `drawings/quillmere.svg`. */
export const shapesIn = (/** @type {string} */ drawing) =>
  Array.from(drawing.matchAll(/ d="([^"]+)"/g), ([, shape]) => shape)

/** Where the nib touches the water. */
export const NIB = { x: 8, y: 20.6 }

/** The barbs of the feather, cut from its shaft outwards. */
export function barbs() {
  const shaft = [
    [8.5, 15.3],
    [11.1, 9.65],
    [15.35, 5.1],
    [21.4, 1.1],
  ]
  /** @param {number} t @param {0 | 1} axis */
  const at = (t, axis) =>
    shaft.reduce((sum, point, i) => sum + point[axis] * [1, 3, 3, 1][i] * (1 - t) ** (3 - i) * t ** i, 0)
  return Array.from({ length: 24 }, (_, i) => 0.02 + 0.04 * i)
    .flatMap((t) => {
      const [x, y] = [at(t, 0), at(t, 1)]
      const slope = Math.atan2(at(t + 0.01, 1) - y, at(t + 0.01, 0) - x)
      return [-1, 1].map((side) => {
        const [near, far] = [slope + side * 1.15, slope + side * (side > 0 ? 0.85 : 0.5)]
        const [bendX, bendY] = [x + 3.5 * Math.cos(near), y + 3.5 * Math.sin(near)]
        return `M${x} ${y}Q${bendX} ${bendY} ${bendX + 6 * Math.cos(far)} ${bendY + 6 * Math.sin(far)}`
      })
    })
    .join('')
}
