const PREFIX = 'unsent '

/** A browser has no room for a long game, and then throws. */
export const writeFile = (name: string, text: string) => localStorage.setItem(PREFIX + name, text)

export const readFile = (name: string) => localStorage.getItem(PREFIX + name) ?? ''

export const removeFile = (name: string) => localStorage.removeItem(PREFIX + name)

export const fileNames = () =>
  Object.keys(localStorage)
    .filter((key) => key.startsWith(PREFIX))
    .map((key) => key.slice(PREFIX.length))
