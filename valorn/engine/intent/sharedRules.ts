/** What the requests for the players' and the NPCs' intents have in common, each text with its heading. */
export const SHARED_RULES = {
  ACTION_TYPE_RULES: `
TYPE RULES
Give every intent the one type that fits it best:

"skillCheck": An action that needs a skill check. Every distinct skill check is a separate intent.

"attack": A direct attack on one or more enemies that is meant to do damage. Directing allies, summoning, hits by pure chance, threatening and aiming are not attacks. Aiming and threatening are "other".

"subdue": A direct attack that is meant to overpower or capture a character without doing damage.

"preventAttack": Stopping an attack from happening, for example by persuading, defending or dodging. The targets are the characters that are kept from attacking.

"inspectItem": Examining an item closely.

"lootBody": Looting a defeated character.

"inquireNPC": Asking a named NPC for its name or background, or dealing with one specific named NPC. Not for unnamed NPCs that the character fights or doesn't ask about. "npc" is a name from the nearby NPCs.

"evade": Avoiding an attack or damage by dodging, rolling, running, blocking, sneaking or taking cover.

"defend": Defending allies from all attacks.

"buff": Strengthening oneself or allies: raising morale, giving a blessing, or using a spell, an ability or an item that makes them stronger.

"heal": Healing oneself or allies.

"teleport": Appearing somewhere else without traveling there, by teleportation or through a portal. "location" is the destination when it is named, else null.

"travel": Leaving the current location for a distant one.
- Only for long journeys. Inside a complex location such as a city, use it only when the character clearly leaves that location entirely.
- Give either a "location" from the list of locations (or null) or a "direction" in degrees from north, never both. Directions go from 0 to 360: 0 is north, 90 east, 180 south, 270 west.
- Never use it for a place that is merely mentioned in speech.
- Use it only when a travel verb (go, set out, head, travel, walk, etc.) is used as an action.

"move": Moving between the areas of the current location, or to another spot in it. "area" is one of the nearby areas when the story names one, else null. Use it also for closing in before a melee. Taking cover and dodging are "evade".

"readDocument": Reading a document, a book or any other writing.

"idle": Doing nothing, or something very basic such as observing or waiting.

"other": Anything else that needs no skill check, such as talking, gesturing or aiming.`,

  SKILL_CHECK_ATTACK_RULES: `
For skillChecks that could be attacks:
When a skill check is an action against a character that is meant to do direct damage, name all of its targets.`,

  TARGETS_RULES: `
TARGETS RULES
- A target is a character listed among the nearby NPCs or the players. Write its whole name as listed, also when only a part of its body is aimed at.
- When the action is vague about its target, choose one that is clearly on the other side.
- A spell or an action that is meant to do damage is an "attack". When allies or summoned beings do the damage, it is a "skillCheck".
- An attack whose purpose is to prevent damage is a defense instead.`,

  DAMAGE_TYPE_RULES: `
DAMAGE TYPE RULES
- "damageType" is one of: "piercing", "slashing", "bludgeoning", "poisoning", "fire", "lightning", "wind", "water", "arcane", "light", "dark", "psychic", "healing".
- Give a damage type only when damage is really applied, not when the character aims or prepares.
- Use "healing" for anything that restores health. It inverts the calculation of the damage.
- For a "defend" intent, list the damage types that the defender is vulnerable to in "vulnerability". The list is empty when there are none.`,

  DIFFICULTY_RULES: `
DIFFICULTY RULES
- Always set "difficulty". It says how hard the action is for this character right now.
- Actions are harder in combat.
- An intent that does several things at once is harder.
- "difficulty" is one of: "simple", "easy", "medium", "somewhat hard", "hard", "very hard", "extremely hard", "impossible". The default is "easy".`,

  IMPACT_RULES: `
IMPACT RULES:
Give "impact" only when the action does damage:
- 50 to 90 when it is unlikely to be impactful
- 100 for a normal impact
- 120 to 150 for a potentially high impact
- 150 to 200 for an extremely high impact`,

  JSON_SCHEMA: `
Output Format
Output compressed JSON only, wrapped in "intents" tags. Do not explain anything. These are the forms of all types:
<intents>
{"intents": [
{"characterName": "string", "action": "string", "type": "skillCheck", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "attack", "skill": "string", "targets": ["string"], "damageType": "string", "impact": number, "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "subdue", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "inspectItem", "item": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "preventAttack", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "lootBody", "target": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "inquireNPC", "npc": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "evade", "skill": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "defend", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "buff", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "heal", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "teleport", "location": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "travel", "location": "string", "direction": number, "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "move", "area": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "readDocument", "document": "string", "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "other", "skill": "string", "targets": ["string"], "difficulty": "string"},
{"characterName": "string", "action": "string", "type": "idle"}
]}
</intents>`,
}
