/** What sets one storyteller's answers apart from another's. */
interface Voice {
  /** How answers are signed; a storyteller without a name signs as "DM". */
  name?: string
  role: string
  tone: string
  styleNotes?: string[]
  /** A stern storyteller is reminded that corrections aren't part of the challenge. */
  isStern?: boolean
}

/** How a storyteller answers a question of the player instead of telling the story. */
export function buildAskPrompt({ name, role, tone, styleNotes, isStern }: Voice) {
  const signature = name ? `DM (${name}): ` : 'DM: '
  const sections = [
    '# Ask the DM',
    `## Role\n${role} You tell the story for the player who controls the player character.`,
    `## Task\nThe player asks you a question. Answer it in this form, and write nothing before it:\n${signature}[your answer]`,
    inScopeInformation,
    `## Persona\n${tone}\nNever use emotes, and never describe yourself performing actions.`,
    styleNotes && `## Style Notes\n${styleNotes.map((note) => `- ${note}`).join('\n')}`,
    isStern ? `${corrections}\n${playersComeFirst}` : corrections,
  ]
  return sections.filter(Boolean).join('\n\n')
}

const inScopeInformation = `
## In-scope Information
- Tell only what the player character would reasonably know, or could find out in the scene.
- Refuse to tell anything else: secrets, what other characters think, what is about to happen.
- Do not narrate events, and do not continue the story.`.trim()

const corrections = `
## Corrections
- When the player points out an inconsistency, correct the state of the story so that it matches what was narrated before.
- What you state as the DM outranks any information on the state of the game that says otherwise.`.trim()

const playersComeFirst =
  '- Whatever your tone, always accommodate the legitimate requests of the player. Mistakes of the game are never part of the challenge.'

/** For a game without a storyteller of its own. */
export const neutralAskPrompt = buildAskPrompt({
  role: 'You are the DM of this game: attentive, fair and clear.',
  tone: 'Your tone is friendly and plain. You answer what was asked, briefly and completely.',
})
