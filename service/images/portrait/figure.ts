import { darker, lighter } from '../colour'
import type { Drawing } from '../drawing'

/** The middle of a portrait is x = 0, so that whatever comes in pairs can be mirrored. */
export const SIZE = 512

/** Draws a bust that is lit from the left: every shape gets its shaded half by itself. */
export class Figure {
  private readonly shaded: string

  constructor(readonly drawing: Drawing) {
    this.shaded = drawing.clip(`M0 -40H${SIZE}V${SIZE + 40}H0Z`)
  }

  /** A shape across the middle. */
  solid(path: string, colour: string, shade = 0.2) {
    this.drawing.path(path, colour)
    this.drawing.path(path, darker(colour, shade), this.shaded)
    return this
  }

  /** A shape on the left, and its shaded twin on the right. */
  pair(path: string, colour: string, shade = 0.2) {
    this.drawing.path(path, colour)
    this.drawing.path(path, darker(colour, shade), 'transform="scale(-1 1)"')
    return this
  }

  disc(x: number, y: number, rx: number, ry: number, colour: string, shade = 0.2) {
    const path = `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${rx * 2} 0a${rx} ${ry} 0 1 0 ${-rx * 2} 0Z`
    return x === 0 ? this.solid(path, colour, shade) : this.pair(path, colour, shade)
  }

  lines(path: string, colour: string, width: number, more = '') {
    this.drawing.stroke(path, colour, width, more)
    this.drawing.stroke(path, colour, width, `transform="scale(-1 1)" ${more}`)
    return this
  }

  line(path: string, colour: string, width: number, more = '') {
    this.drawing.stroke(path, colour, width, more)
    return this
  }

  /** Eyes that look at whoever looks at them. */
  eyes(x: number, y: number, size: number, colour = '#15161c') {
    this.drawing.circle(-x, y, size, colour).circle(x, y, size, colour)
    for (const side of [-x, x]) this.drawing.circle(side - size * 0.3, y - size * 0.35, size * 0.3, '#ffffff')
    return this
  }

  /** Eyes that burn. */
  embers(x: number, y: number, size: number, colour: string) {
    for (const side of [-x, x]) {
      this.drawing.glow(side, y, size * 4.5, colour, 0.8)
      this.drawing.ellipse(side, y, size, size * 0.62, lighter(colour, 0.6))
    }
    return this
  }

  shoulders(colour: string, y = 400, width = 215) {
    return this.solid(
      `M${-width} ${SIZE + 10}C${-width} ${y + 50} ${-width * 0.65} ${y + 14} ${-width * 0.28} ${y}H${width * 0.28}C${width * 0.65} ${y + 14} ${width} ${y + 50} ${width} ${SIZE + 10}Z`,
      colour,
    )
  }
}
