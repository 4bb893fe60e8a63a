/*
 * Turns an ability that a character picked up in the story into a perk with game values. The
 * character's level selects a class tier, the AI expands the short description with the known
 * skills and recent summaries at hand, and the reader combines its words with the cooldown and
 * strength of the tier. The perk is returned for the caller to apply; it is not added to the
 * character here. Errors on the way are logged and end in undefined.
 */
import { answerText, user, type RunAITask } from '../../engine/ai/aiTask'
import { parseJsonResponse, readName, readRecord, readText } from '../../engine/ai/answers'
import { getPlayer } from '../../engine/characters/findCharacter'
import type { GameState } from '../../engine/records/gameState'
import type { LearnedAbility } from '../../engine/records/history'
import type { Perk } from '../../engine/records/perk'
import type { CustomPerkResults } from '../../engine/records/stateUpdates'
import type { ClassTier } from '../../engine/records/worldConfig'
import type { WorldState } from '../../engine/world/worldState'
import { getSkillNames } from './skillNames'

/**
 * The answer is looked up by the tag "generate-perk", so the tag here and in readPerk must change
 * together.
 */
const instructions = `
You expand an ability that a character has learned into the full description of a perk, for a role-playing game driven by AI.

# DESCRIPTION
- Take the given name and short description, and write a detailed, rich description of at least 2 to 3 sentences.
- Keep the core meaning and the function of the ability.
- Mention no specific characters, places or events.
- Scale the description to the level and the class tier of the player.

# SOURCE
- When the ability is tied to a skill that the character has, "source" is "skill" and "sourceSpecific" is the name of that skill.
- Otherwise "source" is "unique".

# OUTPUT
Answer with valid compressed JSON only, between "generate-perk" tags. "name" is the name of the ability, unchanged:
<generate-perk>{"name":"string","source":"skill" | "unique","sourceSpecific":"string","description":"string"}</generate-perk>
`.trim()

/** Makes a perk of an ability learned in the story; nothing when that fails. */
export async function generateLearnedAbility(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  learnedAbility: LearnedAbility,
): Promise<CustomPerkResults | undefined> {
  try {
    const player = getPlayer(gameState, learnedAbility.characterName)
    const { characterLevel } = player
    // Both ends of a tier are inclusive, and the first tier that fits wins should two overlap.
    const tier = Object.values(worldState.worldConfig.classSettings.classTiers).find(
      ({ startingLevel, endingLevel }) => startingLevel <= characterLevel && characterLevel <= endingLevel,
    )
    // Checked before the request, since without a tier there is no cooldown or strength to give
    // and the answer would be wasted.
    if (!tier) {
      console.log("Couldn't determine class tier for character level", characterLevel)
      return undefined
    }

    const skills = getSkillNames(worldState, [player]).join(', ')
    // Takes the summaries, not the raw messages, and only the last two; with none the story part
    // is simply empty.
    const story = gameState.summaries.slice(-2).map(({ summary }) => summary)
    const answer = await runAITask({
      task: 'generateLearnedAbility',
      instructions,
      messages: [
        user(`Here are all the possible skills that can be used as sourceSpecific: ${skills}`),
        user(`Recent Story:\n${story.join(' ')}`),
        user(
          `Write a detailed perk description of the ability that the character just learned:\nName: ${learnedAbility.abilityName}\nShort Description: ${learnedAbility.description}`,
        ),
        user('<generate-perk>'),
      ],
      devMode: gameState.gameSettings.devModels,
    })
    const newPerk = readPerk(answerText(answer), tier)
    // modelResult and newPerk are the same object, so a change made through one shows in the
    // other.
    return { modelResult: newPerk, newPerk, learnedAbility }
  } catch (error) {
    console.error('Error generating learned ability perk:', error)
    return undefined
  }
}

/** Only the words are the AI's. What the perk costs and is worth follows from the character's level. */
function readPerk(text: string, { perkCooldown, perkStrength }: ClassTier): Perk {
  const answer = readRecord(parseJsonResponse(text, 'generate-perk'))
  const name = readName(answer.name)
  const sourceSpecific = readName(answer.sourceSpecific)
  // The error is caught in generateLearnedAbility, which then returns undefined, so no nameless
  // perk gets out.
  if (!name) throw new Error('The perk has no name')
  // Spreading an empty sourceSpecific adds no key, so the perk either has a usable one or none.
  // The source is "unique" whatever the AI answered.
  return {
    name,
    description: readText(answer.description),
    ...(sourceSpecific && { sourceSpecific }),
    type: 'active',
    cost: 1,
    source: 'unique',
    requirements: [],
    cooldown: perkCooldown,
    strength: perkStrength,
  }
}
