/**
 * Holds the prompts for a turn's summary and for a fold; the shared rules are trimmed so that
 * their leading line break leaves no gap.
 */
const sharedRules = `
- Leave out no key details, and use no needless words.
- Keep the tense and the person of the story. When the story is told as "you", the summary says "you" too.
- Name the important characters and places that the player deals with.`

export const recentSummaryInstructions = `
Summarize the story. The summary is 6 times shorter than the story.
${sharedRules.trim()}
`.trim()

export const pastSummaryInstructions = `
Summarize the story in 2 to 3 sentences.
${sharedRules.trim()}
`.trim()
