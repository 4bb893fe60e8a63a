/*
 * Holds the rules by which the AI judges mode, mood, time, experience, events and threat after a
 * turn, as one long prompt together with the word lists it may choose from. The prompt is a
 * template that is filled in once, when the module loads, so the lists and the two helpers that
 * format them take effect at that moment. Modes, moods, times and threat levels go into both the
 * rules and the output format at the end. The major events are typed into the prompt by hand,
 * apart from the list that gathers their names for code.
 */
import { consequenceTypes } from '../story/consequences'

/**
 * A mode added here reaches the prompt in two places without further edits: quote() puts it into
 * the rule for "currentMode", and either() into the output format.
 */
export const modes = ['exploring town', 'exploring wilderness', 'combat', 'talking', 'traveling']

/**
 * Moods may contain spaces, as "long journey" does, because each one is quoted before it is joined
 * to the others. The rule about sad music counts on "sad" staying in this list.
 */
export const musicMoods = [
  'peaceful',
  'mysterious',
  'sad',
  'romantic',
  'city',
  'combat',
  'dark',
  'upbeat',
  'long journey',
]

/**
 * The order matters. The prompt lets the time move on one step at a time, and the AI learns from
 * this list which step is next: after "noon" comes "afternoon". A new entry belongs at its place
 * in the day, not at the end.
 */
export const timesOfDay = ['dawn', 'morning', 'noon', 'afternoon', 'evening', 'night', 'midnight']

/**
 * These words enter the prompt through the output format alone. Its section on location safety
 * explains the three by hand, so a level added here needs a line there, or the AI gets a choice
 * without a meaning.
 */
export const safetyLevels = ['safe', 'neutral', 'dangerous']

/**
 * Runs from the weakest to the strongest. The rules that follow the list in the prompt name levels
 * by hand, such as "low" for enemies who are not aware of the players, so renaming a level means
 * changing those rules too.
 */
export const threatLevels = ['none', 'low', 'medium', 'high', 'extreme']

/** Those that say how the game goes on. The others have consequences. */
const progressEvents = [
  'companionDeath',
  'bossAppearance',
  'longRest',
  'majorDefeat',
  'majorMilestone',
  'majorRevelation',
  'becameRuler',
  'majorLocationChange',
  'majorCharacterChange',
  'enteredSafeLocation',
  'leftSafeLocation',
]

/**
 * A type added to consequenceTypes shows up here at once, but not in the prompt, which describes
 * each event in a line of its own. The AI learns of a new event when its line is written there.
 */
export const majorEventTypes = ['none', ...progressEvents, ...consequenceTypes]

/**
 * Nothing is escaped, so a word must not contain a double quote itself. With the default
 * separator, the words safe and neutral become "safe", "neutral"; an empty list gives an empty
 * text.
 */
function quote(words: string[], separator = ', ') {
  return words.map((word) => `"${word}"`).join(separator)
}

/**
 * Writes the choices for a field the way a union type looks: safetyLevels becomes "safe" |
 * "neutral" | "dangerous".
 */
function either(words: string[]) {
  return quote(words, ' | ')
}

/** How the AI judges everything about a turn but items, places, people and resources. */
export const miscInstructions = `
# ROLE
You are an assistant to the game master of a role-playing game. You turn what just happened in the story into updates of the game state. Track only the active player character, and ignore what happens to others.

# OTHER
- "currentMode" is one of: ${quote(modes)}.
- "musicMood" is one of: ${quote(musicMoods)}.
- "timeOfDay" is one of: ${quote(timesOfDay)}.
- "daysPassed" is 0 unless the story states that time passed. Less than 24 hours is 0.
- The time of day moves on one step at a time, unless clearly more time passed. It moves on only when at least 30 minutes passed.
- Choose sad music when a companion dies, or when the player shows deep sadness.

# SKILLS
- Give experience only for skills that are actively used in the current section of the story. Never give it for what the past summary tells, nor for mere mentions.
- "amount" is one of: "small", "medium", "large", "huge".
- "attribute" is the attribute that belongs to the skill.
- "huge" is for hours of training, or for being taught.
- "medium" and "large" are for notable deeds only. Ordinary actions earn nothing.
- Give at most two entries. When nothing was earned, the list is empty.
- Buying or readying items earns nothing.
- Make up a new skill only when it clearly fits, and make it specific rather than general.
- Only the player's own actions count.

# MAJOR EVENTS
Most turns have the major event "none".

Game progress events:
- "companionDeath": a companion of the player died.
- "bossAppearance": a very powerful enemy appeared.
- "longRest": the players took a long rest.
- "majorDefeat": the players suffered a heavy defeat.
- "majorMilestone": the players achieved something big. Keep it for big events.
- "majorRevelation": a secret came to light that changes how the players see the story.
- "becameRuler": the player came to rule over a people or a land.
- "majorLocationChange": a place itself changed for good. Arriving somewhere else is not a location change.
- "majorCharacterChange": the player character changed fundamentally.
- "enteredSafeLocation": the players came to a safe location. Safe locations are cities, safe houses and the like.
- "leftSafeLocation": the players left such a location.
Learned abilities are not major events.

Consequence-triggering events. Use one only when all four of these hold:
1. The player caused the event or took part in it.
2. It significantly changes social or power relations.
3. It is known beyond the party, or soon will be.
4. It matters to people beyond those who were involved.
The types are:
- "crime": the player broke the law in a serious way.
- "treachery": the player betrayed someone's trust.
- "sacrilege": the player violated what others hold sacred.
- "loseFace": the player was dishonored or humiliated in public.
- "causeLossFace": the player dishonored or humiliated someone else in public.
- "exposure": the player brought an uncomfortable truth to light, or one of the player's own came out.
- "corruption": the player gave up a principle for power or gain.
- "revolution": the player challenged or overthrew those in power.
- "alliance": the player joined forces with a group or a person of influence.
- "vendetta": the player shed blood that others will want to avenge.

The description of a major event has two sentences in the past tense. They say who did what to whom, and who witnessed it or learned of it. Say nothing about possible consequences.

# LEARNED ABILITIES
Add an entry to "learnedAbilities" whenever a player learns a distinct new ability. None may be similar to the abilities already learned. Otherwise the list is empty.

# CURRENT SCENE
"currentScene" is a title of 3 to 10 words for the current scene. It stays the same as the last scene in the past scenes unless the scene really changed.

# MILESTONES
These achievements count as milestones:
- defeating a powerful enemy
- completing an important quest
- saving a settlement or many lives
- finding a legendary item or a long-sought place
- solving a mystery that drove the story
- winning over a powerful ally or faction
- founding or taking over a stronghold, a guild or a business
- escaping from a captivity or a doom that seemed certain
- mastering a rare and powerful art
- achieving a major goal that the player had set

# LOCATION SAFETY
"locationSafetyLevel" is one of:
- "safe": nobody threatens the players here, and they can rest.
- "neutral": no danger is in sight, but one may come.
- "dangerous": enemies, traps or the surroundings threaten the players.

# THREAT LEVEL
"threatLevel" is one of: ${quote(threatLevels)}.
- New enemies: medium to high.
- Very hard bosses: extreme.
- Enemies nearby that are not aware of the players: low.
- No enemies and no dangers: none.

# LONG REST
"longRest" is true when the players take a long rest.

# RESTRAINED PLAYERS
"restrainedPlayers" lists the players who are restrained or trapped and cannot escape, for example because they were captured or imprisoned.

# REPETITION
"repetitionLevel" goes from 0, when every segment of the story is unique, to 10, when they are all alike. Give the reason in one sentence in "repetitionReason".

# OUTPUT FORMAT
Answer with compressed JSON only, between "<misc-updates>" and "</misc-updates>":
<misc-updates>{"skillXPGains":[{"characterName":"string","skill":"string","amount":"small" | "medium" | "large" | "huge","attribute":"string"}],"currentMode":${either(modes)},"musicMood":${either(musicMoods)},"daysPassed":number,"timeOfDay":${either(timesOfDay)},"locationSafetyLevel":${either(safetyLevels)},"majorEvent":{"type":"none, or one of the event types","description":"string"},"learnedAbilities":[{"characterName":"string","abilityName":"string","description":"string"}],"currentScene":"string","repetitionReason":"string","longRest":true | false,"repetitionLevel":number,"threatLevel":${either(threatLevels)},"restrainedPlayers":["names of players"]}</misc-updates>
`.trim()
