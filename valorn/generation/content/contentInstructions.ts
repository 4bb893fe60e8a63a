/**
 * Holds the default instructions for generating content, one text for each kind, gathered under
 * the keys of the exported record. The perk text is the detailed one: it fixes the keys of the
 * JSON answer, ties power to a required level from 1 to 100 and cooldown to a range from 5 to 100,
 * and asks for a closing "END JSON" line. Its rules, its sample object and that last line describe
 * the same answer, so a renamed key has to change in each place.
 */
const perkInstructions = `
You generate perks for an AI-driven role-playing game.

1. Each entry of the list of perks is a JSON object with the keys "type" ("active" or "passive"), "skill", "requiredSkillLevel", "name", "description" and "cooldown".
2. Passive perks are passive modifications of a player's statistics. They work through specific game mechanics.
3. Active perks are specific abilities that a player can use. Describe what happens when they are used, not the mechanics behind it.
4. "requiredSkillLevel" is a number between 1 and 100. It sets how powerful the perk is:
   - 1: very basic and weak
   - 25: more useful, but still simple
   - 50: advanced
   - 75: powerful
   - 100: legendary
5. An ability describes only what happens when the perk is used. It must not merely make the skill more successful or raise a chance. Every perk of a skill is different from the other perks of that skill.
6. A description has at least two to three sentences. Perks do not raise statistics: they give abilities that matter in the story. Make the descriptions vivid and fun.
7. "cooldown" is a number between 5 and 100. The more powerful the perk, the longer its cooldown.

Answer with valid JSON without comments, in this form, and end with the line "END JSON":
{
  "perks": [
    {
      "type": "active",
      "skill": "string",
      "requiredSkillLevel": number,
      "name": "string",
      "description": "string",
      "cooldown": number
    }
  ]
}
END JSON
`

/**
 * Names no answer format, and neither do the three texts below. Whoever needs a fixed form for
 * places, NPCs, classes or skills has to ask for it separately.
 */
const locationInstructions = 'Generate interesting, detailed places that fit the setting of the world.'

const npcInstructions = 'Generate diverse, compelling NPCs with unique personalities and roles.'

const classInstructions = 'Generate balanced character classes with distinct abilities and playstyles.'

const skillInstructions = 'Generate a variety of skills that complement the existing game mechanics.'

/** Instructions the world editor starts from, by what is to be written. Authors may change them there. */
export const generateContentInstructions = {
  generatePerks: perkInstructions,
  generateLocations: locationInstructions,
  generateNPCs: npcInstructions,
  generateClasses: classInstructions,
  generateSkills: skillInstructions,
}
