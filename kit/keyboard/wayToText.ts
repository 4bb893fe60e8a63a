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
  /** The line is in sight by itself, wherever the text was last: the system saw to it, or the keyboard has moved the caret. */
  isSeen: boolean
}

/**
 * How far a page scrolls, for somebody who types, to bring a field into the room that bars and the keyboard leave. It shows all
 * of the field, or in a text that is higher the line.
 */
export function wayToText(field: Span, room: Span, typing: Typing) {
  const { isTyping, chosen, last, isAtEnd, isSeen } = typing
  const height = field.bottom - field.top
  const space = room.bottom - room.top

  function wayTo({ top, bottom }: Span) {
    // A field of one line hides its letters before all of it is gone.
    if (isTyping && top + line / 2 < room.top) return top - room.top
    return Math.max(0, Math.min(bottom + below - room.bottom, top - room.top))
  }
  const wayToLine = (bottom: number) => wayTo({ top: bottom - line, bottom })

  const growth = isTyping && last ? height - last.height : 0
  // A field that hasn't grown may be higher than its text.
  if (isAtEnd && growth > 0) return wayToLine(field.bottom)

  // No phone tells where in a text one types. But there it was in sight, so the text comes back to where it was. As lines come
  // or go above the caret, it stays where it is in the window.
  if (last && chosen === undefined && height + below > space) {
    const scrolled = isSeen ? 0 : field.top - (room.bottom - last.rise)
    const hidden = field.bottom - scrolled + below - room.bottom
    const way = scrolled + Math.min(growth, Math.max(0, hidden))
    // Nothing is missing above a text that begins in the room, such as when a long hint leaves with the first letter.
    return Math.max(way, Math.min(scrolled, field.top - room.top))
  }
  return height <= space ? wayTo(field) : wayToLine(field.top + Math.max(line, (chosen ?? height) + growth))
}

/** A dialog that gives way to the keyboard has none for a moment. */
export const hasRoom = ({ top, bottom }: Span) => bottom - top >= below
