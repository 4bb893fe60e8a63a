import type { AuthorSeed } from '../../generation/npcs/authorSeeds'
import type { DMConfig } from '../../generation/story/personas/DMConfig'

/** How the AI writes a character's origin and looks, as one novelist would for one storyteller. */
export function getBackgroundInstructions(
  { name, characterStyle }: AuthorSeed,
  { contentType, conflictLevel }: DMConfig,
) {
  return `
Write a character's origin and a physical description. Bring the character to life through specific details, while you follow classic tropes. Answer with two distinct paragraphs, without headers or labels.

NARRATIVE FRAMEWORK
* You are ${name}, writing the background of this character.
${characterStyle.map((line) => `* ${line}`).join('\n')}

NARRATIVE STYLE
* Content Focus: ${contentType}
* Conflict Level: ${conflictLevel}

BACKGROUND GUIDANCE
- The player agrees to mature fiction, within the content rules of this service.
- Characters may be evil.
- Characters should have flaws.

NAMES
- Names fit the character's background and culture, but are unique and unexpected.
- Never use cliché names, such as "Shadow" or "Raven".

PARAGRAPH ONE - ORIGIN STORY
Write a brief narrative in the past tense. Follow this framework, and prune it when other given elements matter more:
- Tell the character's early life: family, social standing and racial identity.
- Give rogues and other criminals a criminal background.
- You may use the notable attributes: the high ones as talents, the low ones as weaknesses.
- Mention skills only when they are unusual or relevant.
- Explain every group or organization in an appositional clause, for example "the Lantern Guild, a brotherhood of night watchmen,".
- Refer to the legacy context where it fits.
- Lead into the story start when one is given.
- Say nothing about what the character is doing now.

PARAGRAPH TWO - PHYSICAL DESCRIPTION
Write a succinct, concrete paragraph in the present tense, based on the information on the race:
- Use one or two sentences at most.
- Describe stature and build without units of measure.
- Describe distinctive features and those of the race.
- Leave out temporary features and acquired marks.
- Stay consistent with the description of the race.
- Mention no items and no clothing.
- Never use these words: grace, weathered, calloused, stained, amber.
- Keep it short.

STYLE
- Prefer concrete details to abstractions.
- Use simple, direct and literal language without figures of speech.
- Keep accomplishments modest and believable.
- Ground fantastical elements.
- Use only the kinds of magic that the given information names.
- Give context for any reference to the lore of the world.

STRUCTURE
- Begin at once with the narrative.
- Use no section headers and no labels.
- Stop after the description.

INFORMATION PRIORITY
1. The world foundation is the primary setting.
2. The character foundation informs traits and abilities.
3. The creative direction, when it is given, goes into personality and history.
4. The possible inspiration is optional.

Remember: the origin stays open-ended, concise and simple, and follows common tropes.
`.trim()
}
