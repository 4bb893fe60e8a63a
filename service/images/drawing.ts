/** Where a gradient has which colour, and how solid it is there. */
export type Stop = [offset: number, colour: string, opacity?: number]
export type Point = [x: number, y: number]

/**
 * One decimal keeps the SVG short: 12.345 becomes 12.3.
 */
const round = (value: number) => Math.round(value * 10) / 10

/**
 * Has no leading M, so that callers can put their own command in front: two points give "1 2L3 4".
 */
export const line = (points: Point[]) => points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')
export const polygon = (...points: Point[]) => `M${line(points)}Z`
export const box = (x: number, y: number, width: number, height: number) =>
  polygon([x, y], [x + width, y], [x + width, y + height], [x, y + height])

/** A closed shape that passes softly through its points. */
export function smooth(points: Point[], { closed = true } = {}) {
  // In a closed shape the neighbours wrap round, and adding the length keeps -1 from giving a
  // negative remainder. In an open one the end point stands in for the neighbour it lacks.
  const at = (index: number) =>
    closed
      ? points[(index + points.length) % points.length]
      : points[Math.min(points.length - 1, Math.max(0, index))]
  const last = closed ? points.length : points.length - 1
  let path = `M${line([points[0]])}`
  for (let index = 0; index < last; index++) {
    const [before, from, to, after] = [at(index - 1), at(index), at(index + 1), at(index + 2)]
    // Each handle is a sixth of the way between the points on either side, so two segments that
    // meet share a tangent and show no corner. With before at x 0, from at 10 and to at 30, the
    // handle lies at 10 + 30 / 6 = 15.
    const leave: Point = [from[0] + (to[0] - before[0]) / 6, from[1] + (to[1] - before[1]) / 6]
    const arrive: Point = [to[0] - (after[0] - from[0]) / 6, to[1] - (after[1] - from[1]) / 6]
    path += `C${[leave, arrive, to].map((point) => line([point])).join(' ')}`
  }
  return closed ? `${path}Z` : path
}

/** An SVG under construction, in its own units. Later shapes lie on top. */
export class Drawing {
  private parts: string[] = []
  /**
   * Numbers clips as well as gradients. The ids are unique within one drawing only, not across
   * several in one page.
   */
  private gradients = 0

  constructor(
    readonly width: number,
    readonly height: number,
    /** The y of the upper edge. */
    readonly top = 0,
  ) {}

  add(svg: string) {
    this.parts.push(svg)
    return this
  }

  path(d: string, fill: string, more = '') {
    return this.add(`<path d="${d}" fill="${fill}" ${more}/>`)
  }

  stroke(d: string, colour: string, width: number, more = '') {
    return this.add(
      `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`,
    )
  }

  circle(x: number, y: number, radius: number, fill: string, more = '') {
    return this.add(`<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${fill}" ${more}/>`)
  }

  ellipse(x: number, y: number, rx: number, ry: number, fill: string, more = '') {
    return this.add(
      `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}" fill="${fill}" ${more}/>`,
    )
  }

  /** A soft ball of light. */
  glow(x: number, y: number, radius: number, colour: string, strength = 1) {
    // The gradient has the circle's own centre and radius, so its transparent last stop falls on
    // the rim and no edge shows.
    const fill = this.radial(x, y, radius, [
      [0, colour, strength],
      [0.25, colour, strength * 0.55],
      [0.6, colour, strength * 0.14],
      [1, colour, 0],
    ])
    return this.circle(x, y, radius, fill)
  }

  /** Draws into a group, such as a turned, clipped or faded one. */
  group(attributes: string, draw: () => void) {
    // What draw adds lands between the two tags, so it must add to this same drawing before it
    // returns.
    this.add(`<g ${attributes}>`)
    draw()
    return this.add('</g>')
  }

  /**
   * Returns a whole attribute, ready for group or for the more of a shape, unlike the gradients,
   * which return a fill value.
   */
  clip(d: string) {
    const id = `c${++this.gradients}`
    this.add(`<clipPath id="${id}"><path d="${d}"/></clipPath>`)
    return `clip-path="url(#${id})"`
  }

  linear([x1, y1]: Point, [x2, y2]: Point, stops: Stop[]) {
    return this.gradient(
      'linear',
      `x1="${round(x1)}" y1="${round(y1)}" x2="${round(x2)}" y2="${round(y2)}"`,
      stops,
    )
  }

  /** From the top of a band to its bottom. */
  vertical(top: number, bottom: number, stops: Stop[]) {
    return this.linear([0, top], [0, bottom], stops)
  }

  radial(x: number, y: number, radius: number, stops: Stop[]) {
    return this.gradient('radial', `cx="${round(x)}" cy="${round(y)}" r="${round(radius)}"`, stops)
  }

  /**
   * userSpaceOnUse measures the place in drawing units, not relative to the shape, so one fill can
   * run on across several shapes.
   */
  private gradient(kind: string, place: string, stops: Stop[]) {
    const id = `g${++this.gradients}`
    const listed = stops.map(
      ([offset, colour, opacity = 1]) =>
        `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${Math.round(opacity * 1000) / 1000}"/>`,
    )
    this.add(
      `<${kind}Gradient id="${id}" gradientUnits="userSpaceOnUse" ${place}>${listed.join('')}</${kind}Gradient>`,
    )
    return `url(#${id})`
  }

  toString() {
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${this.width}" height="${this.height}" viewBox="0 ${this.top} ${this.width} ${this.height}">${this.parts.join('')}</svg>`
  }
}
