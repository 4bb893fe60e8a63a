const rude = /\b(idiots?|morons?|stupid|dumb|loser|trash writer|shut up|hate you|pathetic)\b/i

/** Whether a comment is civil enough to be shown. */
export const isCivil = (text: string) => !rude.test(text)
