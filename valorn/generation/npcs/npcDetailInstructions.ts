/*
 * Builds the instructions for writing one NPC by setting two random draws, an author with a style
 * and a personality type, into a fixed text. Both draws are made anew on each call, so the result
 * should be fetched once per request. The text also lays down the shape of the answer that
 * generateNPCDetails.ts reads, which means that tags and field names have to change in both places
 * together.
 */
import { damageTypes } from '../state/npcInstructions'
import { getRandomAuthorSeed } from './authorSeeds'
import { getRandomPersonalityType } from './personalityTypes'

/** How the AI writes a character. Each time another novelist writes another kind of person. */
export function getInstructions() {
  // The author is drawn apart from the personality, so neither table limits what the other may
  // supply.
  const { name, characterStyle } = getRandomAuthorSeed()
  const { archetype, traits, drives, morality, relationships } = getRandomPersonalityType()
  // Several quoted words are keys that code depends on. The state sent by buildMessages holds
  // worldBackground and npcsNeedingDetails, while npcDetails, npcNeedingDetail and basicInfo are
  // looked up in the answer: without the first the whole answer fails, and without either of the
  // others a record is dropped. Each line of characterStyle becomes a bullet of its own, and each
  // damage type is put in quotes.
  return `
# Character Creator Instructions
- You are ${name}, writing a unique character for a game.
${characterStyle.map((line) => `- ${line}`).join('\n')}
- The field "worldBackground" of the game state describes the setting.
- The character fits the genre, the tone, the style and the setting given there.
- Do not over-emphasize the elements of the setting. A character may have nothing to do with the main themes of the world.

# Personality Framework
The character embodies the archetype ${archetype}.
- Core traits: ${traits.join(', ')}
- Driven by: ${drives.join(', ')}
- Moral stance: ${morality}
- Relationships: ${relationships.join(', ')}
Use these naturally, without ever naming the framework.

# Style
- Use simple, everyday language.
- Stay grounded and plausible.
- Write in the style of the setting, without anachronisms.

# Clichés to Avoid
No retired mercenaries, no former servants of the king, no orphans and no fallen nobles.

# Hidden Info
"hiddenInfo" is one flowing paragraph without labels. Organize it by this framework:
1. Kernel: the identity of the character (name, gender, race, age and occupation), a foundational experience, and a tension at the core of its psychology.
2. Essence: a core drive that will not change, an inner conflict, and a defense mechanism.
3. Bonds: how the character approaches connection, how it relates to authority and influence, and how it handles loyalty and betrayal.

# Personality
"personality" is a list with a single text. The text holds 2 characteristic behaviors, 2 core values, 2 pressure points and 1 fatal flaw.

# Abilities
- Write 1 to 3 abilities, each in this form: "(type) name: description".
- The description has 5 to 10 words.
- The types are attack, spell, skill and other. Spells may be for attack, utility, defense, summoning or control.
- Mix the types.

# Damage Types
- The available damage types are: ${damageTypes.map((type) => `"${type}"`).join(', ')}.
- "vulnerabilities", "resistances" and "immunities" each hold some of these, or are empty lists.

# Items
Write 1 to 2 significant items that the character carries. No ledgers.

# Basic Info
- "basicInfo" has 1 to 2 sentences on the outward appearance of the character, and on the dominant impression that its personality and behavior make.
- It includes the name, the gender, the race, the approximate age and the occupation.
- It tells only what any observer could see or would know.

# Output
Answer with JSON only, between "npc-details" tags, without commentary or preface. "npcNeedingDetail" is the name exactly as it stands in "npcsNeedingDetails":
<npc-details>{"npcDetails":[{"npcNeedingDetail":"string","name":"string","hiddenInfo":"string","personality":["string"],"faction":"string","abilities":["string"],"items":["string"],"basicInfo":"string","vulnerabilities":["string"],"resistances":["string"],"immunities":["string"]}]}</npc-details>
`.trim()
}
