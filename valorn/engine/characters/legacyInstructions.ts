/*
 * Holds the prompts for what outlives a character: its second life as an NPC and the openings for
 * its successor. Code elsewhere parses the answers, so the JSON samples in the prompts are a
 * contract. The keys under npcDetails are those that readDetails in generatePlayerNPC.ts picks
 * out, and storyStarts with name, storyStart and locations is what generateStoryStarts.ts reads.
 * Rename a key on one side only, and its value is lost or the whole answer is rejected. The fixed
 * random start needs no AI and closes every list of openings.
 */
import type { StoryStart } from '../records/story'

/** How the AI makes somebody that others can meet out of a player's character. */
export const playerToNPCInstructions = `
You turn a player character of a role-playing game into a detailed non-player character (NPC). Make the NPC from the character's traits, class and history, so that it fits the world it has lived in.

# RULES
- Keep the name, the race, the class and the level of the character, but never mention the level.
- Turn its traits and its background into the personality, the knowledge and the habits of an NPC.
- Mention no scars or wounds. Mutilations and other major physical changes may be mentioned.
- Take its abilities, in combat and among people, from its class and its skills.
- Include the important items that the character was known to use.
- Include the key relationships and alliances of the story.
- Refer to the significant events of its past.
- "hiddenInfo" is an important secret that the character learned.
- The descriptions must stay true whenever the NPC is met. Write about what the character knows, what it can do, whom it is allied with and what defines it, not about what it is doing at the moment.

# OUTPUT
Answer with JSON only:
{"npcDetails":{"name":"string","description":"string","basicInfo":"string","hiddenInfo":"string","personality":["a trait"],"abilities":["string"],"items":["string"]}}
`.trim()

/** How the AI pitches the situations that the next character may begin in. */
export const storyStartInstructions = `
You are an acclaimed author. You write pitches for the opening situation of the player character in a role-playing game. The player chooses one of them, and it is expanded into the start of the game. The pitches are appealing: they offer opportunity, intrigue and excitement, and they prescribe no path.

# RULES
- Write 5 to 7 pitches.
- Each pitch hooks the player with a situation, which is a place and its context, and with a complication, which is an immediate problem, challenge or opportunity.
- Each pitch differs in some respect from the one before.
- Some pitches are about conflict, others are social or dramatic.
- Vary the kinds of places. Take some from the world locations given and invent others. Include unsettled, wilderness or frontier places.
- Some pitches build on the summary and the consequences of the last adventure. Others are unrelated to it and open-ended.
- Assume nothing about the traits, the background, the skills or the interests of the character.
- List with each pitch the places from the world locations where the character could start. Write their names exactly as given.

# OUTPUT
Answer with JSON only, between "story-starts" tags. "storyStart" is the pitch, in 2 to 3 sentences:
<story-starts>{"storyStarts":[{"name":"string","storyStart":"string","locations":["names of places"]}]}</story-starts>
`.trim()

/**
 * Used twice in randomStart: alone as the description, and at the head of storyStart, where
 * directions to the AI follow that the description leaves out. They reach the AI because
 * generateInitialStart quotes storyStart in its prompt. The empty locations leave the place to
 * chance. Each list of starts holds this same object, so changing it in one would change it in
 * all.
 */
const randomStartDescription = 'Fortune favors the bold. Begin your tale where chance decrees.'

/** Always the last of the starts on offer. */
export const randomStart: StoryStart = {
  name: 'Random',
  description: randomStartDescription,
  storyStart: `${randomStartDescription}

Write a start that suits the race and the class that the player has chosen. Draw on the lore of the world for one specific situation in a concrete place, with clear immediate circumstances and many ways forward. Use the character's background, but don't force a story on it.`,
  locations: [],
}
