/** In shares of the font's size: of the monospaced font, and of what it leaves to others, such as "↵". */
const LETTER_WIDTH = 0.6
const SIGN_WIDTH = 1

const isSign = /[\u2100-\uffff]/g

const GAP = 3
const BORDER = 1

interface Measures {
  /** Of a line, in pixels. */
  width: number
  fontSize: number
}

function widthOf(token: string) {
  const signs = token.match(isSign)?.length ?? 0
  return (token.length - signs) * LETTER_WIDTH + signs * SIGN_WIDTH
}

/** Puts the tokens into lines, so that a list can draw only those in sight: the AI's context has thousands. */
export function tokenLines(tokens: string[], { width, fontSize }: Measures) {
  const lines: string[][] = []
  let free = 0
  for (const token of tokens) {
    const needed = widthOf(token) * fontSize + BORDER + GAP
    if (needed > free) {
      lines.push([])
      free = width
    }
    lines.at(-1)!.push(token)
    free -= needed
  }
  return lines
}
