/*
 * Holds the instruction texts for the two intent requests and joins them with the shared rules.
 * The players' set names its shared rules one by one, while the NPCs' set takes them all. A rule
 * added to SHARED_RULES therefore reaches the NPCs at once, but the players only when it is listed
 * here too.
 */
import { SHARED_RULES } from './sharedRules'

const playerHeader = `
PLAYER INTENT INSTRUCTIONS
Detect every relevant intent of the player characters from their input. Interpret their commands and their actions. Answer with nothing but valid JSON without whitespace.`

/**
 * The wording of the action matters beyond the story: runIntentPhase makes a vector of it to find
 * the places the action is about.
 */
const playerRules = `
PLAYER INTENT RULES
- The intent of a player is in the input of its action.
- One input may give several intents, above all when it holds several skill checks.
- Give at least one intent for every player in the list.
- Text in quotes is speech. Keep it apart from what the character does, and write it into the action word for word.
- The action reflects the nuances of the input.`

const npcHeader = `
NPC INTENT INSTRUCTIONS
Detect every relevant intent of the NPC characters from the current situation. Answer with nothing but valid JSON without whitespace.`

/**
 * Speech is summarized here, whereas the players' rules want it word for word. Who may act depends
 * on the list in the request, which generateNPCIntents limits to ten.
 */
const npcRules = `
NPC INTENT RULES
The form of an intent:
- The action is a simple phrase of 6 to 20 words.
- Summarize what an NPC says. Never quote it.
- Leave out trivial gestures, such as gripping a weapon tighter or looking at someone.
- One NPC may have several actions, for example speak and then attack.
- An NPC never does what is impossible for it.

Who acts:
- Only the nearby NPCs that are listed act.
- Spread the intents over the different kinds of NPC. Do not give all of them to one kind.
- Creatures that cannot speak never speak.

Character:
- The intents of an NPC fit its character, its role and the situation.
- They show its personality.
- Now and then they are surprising.
- NPCs never examine things, investigate or search for clues. They pass instead.
- NPCs leave when their business here is done, or when leaving makes sense for them.
- NPCs usually grieve for dead companions.

Dealings with players:
- NPCs deal with a player sometimes, above all with one who spoke to them first.
- Otherwise they go about their own business.
- What a player says to an NPC usually gets an answer.
- NPCs do not know a player's intent unless it is spoken to them or clearly shown.
- In combat, NPCs act without knowing what a player is going to do.
- NPCs agree to a request only sometimes, as far as their personality and their motives allow.
- When a player is unconscious, the intents of the NPCs show it.

Healing:
- Companions try to heal or revive an unconscious player.
- Allied NPCs always put healing injured or unconscious players first.
- They use their best healing abilities for it.
- Healing is a "heal" intent with a skill and targets.
- A "heal" intent always carries "damageType": "healing" and an "impact" value.`

/**
 * The AI is told to write "pass" for an idle NPC, but such intents go no further:
 * processIntentResponse drops "pass" and "idle" before anything is stored. An NPC that passes thus
 * ends up like one without an intent.
 */
const combatRules = `
Out of Combat
- Out of combat, NPCs are often idle or pass.
- An NPC that acted recently passes. Give it an intent of the type "pass".
- Enemies attack only when they are described as near the players.

In Combat
- When there are several possible targets, the NPCs choose different ones.
- Leaders both fight and give orders.
- NPCs under attack often strike back viciously.
- Do not repeat anything. No intent may be like an action of the same NPC in the recent summary.
- Every NPC in combat must have an intent. Twelve NPCs in combat have twelve intents.
- "Pass" and "Idle" intents are not allowed in combat.
- NPCs have no dealings with characters they are not aware of.
- They use a variety of attacks, abilities, spells and items.`

/**
 * Each text starts with a line break of its own, so joining with one more leaves an empty line
 * between the sections.
 */
export function combineInstructions(...texts: string[]) {
  return texts.join('\n')
}

/** The difficulty of what players do is judged apart from this. */
export const playerIntentInstructions = combineInstructions(
  playerHeader,
  playerRules,
  SHARED_RULES.ACTION_TYPE_RULES,
  SHARED_RULES.SKILL_CHECK_ATTACK_RULES,
  SHARED_RULES.TARGETS_RULES,
  SHARED_RULES.DAMAGE_TYPE_RULES,
  SHARED_RULES.IMPACT_RULES,
  SHARED_RULES.JSON_SCHEMA,
)

/**
 * Object.values keeps the order in which the rules are written in SHARED_RULES, so the output
 * format comes last as long as it stands last there.
 */
export const npcIntentInstructions = combineInstructions(
  npcHeader,
  npcRules,
  combatRules,
  ...Object.values(SHARED_RULES),
)
