/** A player's input on one line, without the mark that sets it apart in the story's text. */
export const inputLine = (text: string | null) =>
  (text ?? '')
    .replace(/\r\n|\r|\n/g, ' ')
    .replace(/^ > /, '')
    .replace(/^>/, '')
