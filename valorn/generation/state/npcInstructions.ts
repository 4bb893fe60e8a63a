/**
 * Supplies the two prompts about NPCs, one for changes to those the game knows and one for
 * newcomers, with the words that their answers may use. Both prompts insert the same rules on who
 * counts and how to name, so an edit to those reaches both. The change types serve the code that
 * reads the answers, while the prompt explains each of the eight by hand, so the two must be kept
 * in step. The tags around the JSON, "npc-updates" and "new-npcs", are repeated where the requests
 * are built and the answers read, and have to stay the same in all these places.
 */
export const npcChangeTypes = [
  'remove',
  'return',
  'damage',
  'died',
  'addCorpse',
  'healing',
  'relationshipChange',
  'rename',
]

/**
 * Shared by both prompts, so that an NPC is not added by one under rules by which the other would
 * ignore it. The text begins with a line break, which keeps the list readable here; trim() removes
 * it where the text is inserted, so that the first rule follows its heading directly and the rules
 * of the single prompt can continue the same list. A rule that fits just one of the prompts, such
 * as not adding players, belongs in that prompt instead.
 */
const whoCounts = `
- Only the current story counts. Ignore past events, traces, memories and NPCs who are only mentioned.
- Only living humanoids, animals and creatures that are present count. Never count sounds, objects, corpses, the dead or implied presences.
- Never list the same being twice.`

/**
 * Names tie an answer to an NPC: updates refer to a character by name, and the game compares those
 * names with the ones in its combat results. That is why the rules ask for lasting traits.
 * "Scarred guard" still fits after a healing, while "wounded guard" would not. Numbers keep
 * similar NPCs apart, so that a hit on "bandit 1" is not taken for one on "bandit 2". The update
 * prompt adds its own rule on renaming after these.
 */
const namingRules = `
- Use a proper name as soon as it is known.
- Name a generic NPC by lasting visible traits: height, marks, build, hair and skin color, color of the clothing or armor, insignia, kind of gear.
- Never name an NPC by passing states, stances, health or behavior: "scarred guard", never "angry guard" or "wounded guard".
- Names are singular.
- Number similar NPCs: "bandit 1", "bandit 2". Number at most 5 of a type, then use one generic plural for the rest.`

/** How the AI reads from the story what happened to the NPCs it knows. */
export const npcUpdateInstructions = `
You keep track of the non-player characters (NPCs) of a role-playing game. From the state of the game and the current story, list what happened to them, and who joined or left the party.

# TIMING RULES
Process only what happens in the current story, at the moment it happens.
Process for example:
- "The guard turns and walks out of the tavern." The guard leaves now.
- "Your blade cuts deep into the wolf." The wolf is hurt now.
- "I am Ilsa," the stranger says. The stranger's name becomes known now.
Do not process for example:
- "The guard left hours ago." This is past.
- "The wolf limps from its old wound." No damage is done now.
- "The merchant plans to leave tomorrow." This has not happened yet.
- "If you betray her, she will hate you." This is only possible.

# CORE RULES
${whoCounts.trim()}
- Change only NPCs that are listed in the state. Write their names exactly as listed.
- When nothing happened, answer with empty lists.

# NAMING RULES
${namingRules.trim()}
- Rename an NPC only when its true name, its class or race, a new title or a changed condition becomes known.

# CHANGE TYPES
- "remove": the NPC is clearly no longer physically present. "source" is "leftLocation" when it left, or "correction" when it was listed as present by mistake.
- "return": an NPC that was seen before clearly and physically comes back.
- "damage": only damage that is dealt now. "changeValue" is the amount. "source" is the exact name of the character who dealt it. Write one entry for each attack.
- "died": only when the story explicitly says that the NPC died now. Not for zero hit points, "near death" or grave wounds.
- "addCorpse": only for remains that are newly discovered.
- "healing": only healing that is done now, never natural recovery. "changeValue" is the amount: small 1 to 5, medium 5 to 20, large 20 to 50 or more. A full heal is assumed after a night's rest.
- "relationshipChange": only for a face-to-face interaction that happens now between the player and a detailed NPC. It must help the NPC, harm it or earn its gratitude, and touch the NPC because of the player. "changeValue" is +3 to +15 for help (small +3 to +5, medium +5 to +10, large +10 to +15) and -1 to -10 for harm, insults or betrayal.
- "rename": only when the true name, the class or race, a new title or a changed condition becomes known. The NPC must be one of the nearby NPCs. "changeValue" is the new name.

# PARTY MANAGEMENT
- List only explicit joins and leaves.
- A member who leaves the location is removed from the party.
- The party and the nearby NPCs move together: who is removed from one is removed from the other.
- "characterName" must match the entry in the party. When you rename an NPC in the same answer, use its new name here.

# FOLLOWERS
List in "followNPCs" the nearby NPCs that should stay at the player's location.

# OUTPUT FORMAT
Answer with compressed JSON only, between "<npc-updates>" and "</npc-updates>":
<npc-updates>{"npcUpdates":[{"characterName":"string","changeType":"string","changeValue":"string","source":"string"}],"partyChanges":[{"characterName":"string","changeType":"add" | "remove"}],"followNPCs":["names of NPCs"]}</npc-updates>
`.trim()

/**
 * Has to stand above the prompt for new NPCs, because that template reads the list as soon as the
 * module loads, and a const can't be read before its own line has run. The prompt inserts all
 * twelve as quoted words, so a new type is offered to the AI without an edit there. The AI picks
 * from them for the vulnerabilities, immunities and resistances of a new NPC type, and each of
 * those lists may stay empty.
 */
export const damageTypes = [
  'piercing',
  'slashing',
  'bludgeoning',
  'poisoning',
  'fire',
  'lightning',
  'wind',
  'water',
  'arcane',
  'light',
  'dark',
  'psychic',
]

/** How the AI finds NPCs that the game doesn't know yet. */
export const newNPCInstructions = `
You keep track of the non-player characters (NPCs) of a role-playing game. List the NPCs that are physically present in the current scene but are missing from "nearbyNPCs".

# TIMING RULES
- Add an NPC only when it is there now, in the current story.
- Never add an NPC that was there earlier, that is expected, or that is still on its way.

# CORE RULES
${whoCounts.trim()}
- Never add a player.
- When nobody is missing, answer with empty lists.

# NAMING RULES
${namingRules.trim()}

# LEVELS
Choose the level relative to the level of the player:
- Extremely weak enemies or creatures: 10 or more levels below the player (at least 1)
- Weaker enemies or common creatures: 1 to 9 levels below the player (at least 3)
- Average enemies or NPCs: from 5 levels below to 5 levels above the player (at least 5)
- Stronger enemies or important NPCs: 1 to 10 levels above the player
- Elite enemies or powerful NPCs: 10 to 20 levels above the player
- Bosses or exceptionally powerful beings: 15 to 25 levels above the player
- Mythic or godlike beings: 20 to 40 levels above the player
Elite, boss and mythic NPCs must have distinctive names.

# WHEN TO ADD AN NPC
All of these must hold:
- It is present now.
- It is clearly visible, or interacts with somebody.
- It is not tracked already.

# TYPES
"type" names the race or the role of the NPC, and what kind of character it is. Examples: "bandit", "human merchant", "dwarven cleric", "guard", "elven king", "cave bear", "demon minion", "fire elemental".

# NEW NPC TYPES
- Add an NPC type only when none exists yet for the new NPC.
- "description" describes its look in one or two sentences.
- "vulnerabilities", "immunities" and "resistances" list the damage types that it is vulnerable, immune and resistant to. The lists may be empty.
- The damage types are: ${damageTypes.map((type) => `"${type}"`).join(', ')}.

# OUTPUT FORMAT
Answer with compressed JSON only, between "<new-npcs>" and "</new-npcs>":
<new-npcs>{"newNPCs":[{"characterName":"string","type":"string","level":number}],"newNPCTypes":[{"name":"string","description":"string","vulnerabilities":["string"],"immunities":["string"],"resistances":["string"]}]}</new-npcs>
`.trim()
