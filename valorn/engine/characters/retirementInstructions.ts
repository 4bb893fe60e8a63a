/** How the AI finds what a finished story leaves behind in the world. */
export const consequenceInstructions = `
You work out the lasting consequences of what a character has done in a role-playing game. The consequences are logical and yet unexpected. They are the ground on which later stories in the same world will stand.

# WHAT A CONSEQUENCE IS
- It is specific and detailed, and shows how the actions of the character shaped the world and its people.
- It follows the principle of poetic justice: people get what their deeds have earned, in a way they did not foresee.
- The tone is generally pessimistic. Things change only to stay the same.
- It is a plot hook for future stories: it transforms an existing conflict without resolving it.
- It is written in the style of the world background, but in simple language.

# RULES
- Write 5 to 10 distinct consequences.
- Each has 2 to 4 sentences and describes one specific change: to people, to places, to the relations between people and groups, or to the world.
- Positive consequences bring complications, too.
- Refer to specific events, places and characters of the story.
- Keep consequences in proportion to the actions behind them. Small deeds don't topple kingdoms.
- Write in the past tense.
- Tie each consequence to specific actions of the character, either directly or through a chain of events.

# OUTPUT
Answer with valid JSON only, without extra whitespace or commentary. Take care with quotation marks: escape those inside a text, and never use curly ones.
<generate-consequences>{"consequences":["string","string"]}</generate-consequences>
`.trim()

/** How the AI tells a whole life in a few sentences. */
export const singleSummaryInstructions = `
You are an expert at summarizing narratives. Write one cohesive summary of the entire story below, with special weight on the early events that shaped the present.

# RULES
- Write 5 to 10 sentences.
- Include most events, and above all their effect on the world.
- Tell early and foundational events in more detail. Later events are briefer, unless they were major turning points.
- Keep the names of key characters and places, and the decisions that had a lasting impact.
- Use the same tense as the summaries you are given.
- Earlier events take roughly 60 to 70 percent of the focus.

# OUTPUT
Answer with a single text between "generate-single-summary" tags:
<generate-single-summary>The summary</generate-single-summary>
`.trim()
