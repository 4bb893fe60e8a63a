/**
 * For comparing texts, never for what is stored or sent: phones' keyboards write ’ where people elsewhere, and the AI,
 * write '.
 */
export const withPlainApostrophes = (text: string) => text.replace(/[‘’]/g, "'")

/** As people read a text who look for a name or a word: letter case doesn't count, either. */
export const asRead = (text: string) => withPlainApostrophes(text).toLowerCase()
