/** The button that often follows a field shows, too. */
const below = 64

/** A line of text, with some room. */
const line = 32

export interface Span {
  top: number
  bottom: number
}

interface Typing {
  /** A letter has come, and not only the focus or the keyboard. What a finger touches for these is in sight. */
  isTyping: boolean
  /** How far below the field's top a finger has chosen a line, unless somebody has typed since. */
  chosen?: number
  /** The field as it was shown last: its height, and how far above the room's foot it began. */
  last?: { height: number; rise: number }
  /** Nothing follows the caret. */
  isAtEnd: boolean
  /** The caret was moved since the last letter. */
  hasMoved: boolean
}

/**
 * How far a page scrolls, for somebody who types, to bring a field into the room that bars and the keyboard leave. It shows all
 * of the field, or in a text that is higher the line.
 */
export function wayToText(field: Span, room: Span, typing: Typing) {
  const { isTyping, chosen, last, isAtEnd, hasMoved } = typing
  const height = field.bottom - field.top
  const space = room.bottom - room.top

  function wayTo({ top, bottom }: Span) {
    if (isTyping && top + line < room.top) return top - room.top
    return Math.max(0, Math.min(bottom + below - room.bottom, top - room.top))
  }
  const wayToLine = (bottom: number) => wayTo({ top: bottom - line, bottom })

  // A field that hasn't grown may be higher than its text.
  const hasGrown = last !== undefined && height > last.height
  if (isAtEnd && hasGrown) return wayToLine(field.bottom)

  // No phone tells where in a text one types. But there it was in sight, so the text stays where it was, or comes back.
  if (last && chosen === undefined && height + below > space) {
    const scrolled = hasMoved ? 0 : field.top - (room.bottom - last.rise)
    const hidden = field.bottom - scrolled + below - room.bottom
    return scrolled + Math.max(0, Math.min(height - last.height, hidden))
  }
  return height <= space ? wayTo(field) : wayToLine(field.top + (chosen ?? height))
}

/** A dialog that gives way to the keyboard has none for a moment. */
export const hasRoom = ({ top, bottom }: Span) => bottom - top >= below
