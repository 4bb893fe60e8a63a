/** Of the monospaced font, in shares of its size. */
const LETTER_WIDTH = 0.6

const GAP = 3
const BORDER = 1

interface Measures {
  /** Of a line, in pixels. */
  width: number
  fontSize: number
}

/** Puts the tokens into lines, so that a list can draw only those in sight: the AI's context has thousands. */
export function tokenLines(tokens: string[], { width, fontSize }: Measures) {
  const lines: string[][] = []
  let free = 0
  for (const token of tokens) {
    const needed = token.length * LETTER_WIDTH * fontSize + BORDER + GAP
    if (needed > free) {
      lines.push([])
      free = width
    }
    lines.at(-1)!.push(token)
    free -= needed
  }
  return lines
}
