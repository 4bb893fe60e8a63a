/*
 * Holds the level bands of a character's career and the classes that a new character can start
 * from. The bands meet without gap or overlap, from 1 to 100, and each names the next, so moving
 * one boundary means moving its neighbour: if Shore ended at 11, Shelf would have to start at 12.
 * Perk strength, cooldown and bonus skill points rise with every band, while the player's health
 * modifier stays at 1 and that of the others climbs to 3. The classes are tied to the first band
 * by its name alone.
 */
import type { CharacterClass } from '../../../valorn/engine'
import type { ClassTier } from './records'

/** Named after the sea floor, as it goes down from the beach. */
export const tiers: ClassTier[] = [
  {
    name: 'Shore',
    startingLevel: 1,
    endingLevel: 9,
    nextTier: 'Shelf',
    perkCooldown: 6,
    perkStrength: 10,
    perkDescription:
      'A trick of the trade. It helps one person, once, for a moment, and an expert would smile at it.',
    npcHealthModifier: 1,
    npcHealthVariation: 0.2,
    npcDamageTakenModifier: 1,
    npcHealingTakenModifier: 1,
    npcExperienceModifier: 1,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1,
    playerHealingTakenModifier: 1,
    bonusSkillPoints: 30,
  },
  {
    name: 'Shelf',
    startingLevel: 10,
    endingLevel: 19,
    nextTier: 'Slope',
    perkCooldown: 8,
    perkStrength: 16,
    perkDescription:
      'Something that a town would talk about for a week. It can turn a fight or a bargain, and it works on a few people at a time.',
    npcHealthModifier: 1.2,
    npcHealthVariation: 0.2,
    npcDamageTakenModifier: 1,
    npcHealingTakenModifier: 1,
    npcExperienceModifier: 1.25,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1,
    playerHealingTakenModifier: 1,
    bonusSkillPoints: 36,
  },
  {
    name: 'Slope',
    startingLevel: 20,
    endingLevel: 34,
    nextTier: 'Deep',
    perkCooldown: 10,
    perkStrength: 24,
    perkDescription:
      'A power with a name of its own. It decides an encounter, lasts as long as it is needed, and people who saw it remember where they stood.',
    npcHealthModifier: 1.5,
    npcHealthVariation: 0.25,
    npcDamageTakenModifier: 0.9,
    npcHealingTakenModifier: 1.1,
    npcExperienceModifier: 1.6,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1,
    playerHealingTakenModifier: 1.1,
    bonusSkillPoints: 42,
  },
  {
    name: 'Deep',
    startingLevel: 35,
    endingLevel: 54,
    nextTier: 'Abyss',
    perkCooldown: 12,
    perkStrength: 34,
    perkDescription:
      'The kind of thing that old songs get wrong. It changes a place or a people for good, and it has a price.',
    npcHealthModifier: 2,
    npcHealthVariation: 0.25,
    npcDamageTakenModifier: 0.85,
    npcHealingTakenModifier: 1.2,
    npcExperienceModifier: 2.1,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1.1,
    playerHealingTakenModifier: 1.2,
    bonusSkillPoints: 50,
  },
  {
    name: 'Abyss',
    startingLevel: 55,
    endingLevel: 100,
    nextTier: '',
    perkCooldown: 15,
    perkStrength: 48,
    perkDescription:
      'What the sea itself can do. One person should not be able to, and the world will want to know who let them.',
    npcHealthModifier: 3,
    npcHealthVariation: 0.3,
    npcDamageTakenModifier: 0.8,
    npcHealingTakenModifier: 1.3,
    npcExperienceModifier: 3,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1.2,
    playerHealingTakenModifier: 1.3,
    bonusSkillPoints: 60,
  },
]

/**
 * Puts every class into the first band, so the rows need not say so. The name is a bare string and
 * must stay equal to that of the first entry in the tiers above; renaming the band there does not
 * change it here, and the compiler will not notice. Skill names are open keys as well, so a typing
 * slip in a row passes as a new skill. A class for a later band would need its own tier argument
 * or a record written out in full.
 */
const starting = (
  name: string,
  description: string,
  skillBonuses: Record<string, number>,
): CharacterClass => ({
  name,
  tier: 'Shore',
  description,
  skillBonuses,
})

/**
 * Each class gets four skills, with totals kept close together: the Wreckdiver has 20 + 15 + 12 +
 * 10 = 57, the Tidecaller 54 and the Mourner 58. No bonus is above 20, which lies between the 10
 * and the 25 that the first two perks of a skill ask for. Between them the classes touch every
 * skill that has perks, some through one class only: letters belong to the Tidecaller, deception
 * to the Gullfinger. Take such a skill out of its class and nobody starts with it. The keys must
 * match the perks' skill names letter for letter.
 */
export const classes: CharacterClass[] = [
  starting(
    'Wreckdiver',
    "There is no water left to dive in, but the word stayed. You go down into ships that lie on their sides, along corridors that have become shafts, and you come up with other people's silver. You know which beams hold. So far you have been right.",
    { salvage: 20, climbing: 15, blades: 12, diving: 10 },
  ),
  starting(
    'Bellwarden',
    'Four times a day you rang the hours of a tide that never came. It taught you patience, good shoulders and the uses of a large brass shield. Wardens keep the peace in the eleven towns, more or less, and people tend to stop talking when you come in.',
    { bellringing: 20, shields: 15, spears: 12, persuasion: 10 },
  ),
  starting(
    'Tidecaller',
    'When the sea left, it left its pull behind, in some people more than in others. You can lean on it: drag a door open, hold a man at the end of an invisible rope, raise a wave in a room without water. It comes and goes twice a day, like everything used to.',
    { tidecalling: 20, navigation: 12, healing: 12, letters: 10 },
  ),
  starting(
    'Reefstalker',
    'You grew up at the edge of the dead reefs, where dinner walks on six legs and disagrees. You can follow a track across dry sand a week old, lie under a net until the wind turns, and put an arrow where the shell joins.',
    { bows: 20, tracking: 18, sneaking: 12, blades: 8 },
  ),
  starting(
    'Lampwright',
    'Lighthouses went out of business and had to be clever. You grind lenses, distil oil from things best not named, and build lanterns that show more than what is there. Your eyebrows have grown back twice.',
    { lampcraft: 20, tinkering: 18, brewing: 12, bargaining: 8 },
  ),
  starting(
    'Quayhand',
    'Somebody had to carry it all: first the cargo, then, when there was none, the debts. You can lift an anchor, throw a drunk over a wall with some kindness, and tell from a knock who is at the door and what they want with you.',
    { brawling: 20, carpentry: 15, shields: 12, climbing: 10 },
  ),
  starting(
    'Pilot',
    'Your family took ships past the rocks for nine generations. The rocks are still there, and so are you. You find ways: over quicksand, through customs, out of conversations. People follow you without asking where, which you find a great responsibility and also quite useful.',
    { navigation: 20, persuasion: 15, spears: 10, tracking: 12 },
  ),
  starting(
    'Mourner',
    'You sing the drowned to rest, all except those who would rather stay up. It is quiet work with long hours, and the dead are better company than their relatives. You mend the living, too, when they let you.',
    { singing: 18, healing: 18, deadspeech: 14, persuasion: 8 },
  ),
  starting(
    'Gullfinger',
    'Gulls take what is not held on to, look you in the eye while they do it, and laugh. Nobody has ever arrested one. You modelled your career on this, and on leaving by the roof.',
    { sneaking: 20, deception: 15, blades: 12, climbing: 10 },
  ),
]
