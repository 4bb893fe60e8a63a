/*
 * Lists the peoples a character of this world can belong to, as plain data with no logic. An entry
 * pairs prose describing a people's looks and habits with small changes to attributes. The import
 * is type-only, so it is erased on compilation and the list adds no runtime dependency on the
 * engine.
 */
import type { Race } from '../../../valorn/engine'

/**
 * The bonuses follow one of two patterns: two attributes at +1, as for Shorefolk and Wader, or one
 * at +2 paid for with another at -1, as for the remaining four. The first pattern nets +2 and the
 * second +1, so Kept gains 2 endurance, loses 1 charm and ends 1 up. An attribute left out has no
 * entry at all instead of a zero, so a reader of this map must allow for missing keys.
 */
export const races: Race[] = [
  {
    name: 'Shorefolk',
    description:
      'The people of the eleven harbours, who were sailors until there was nothing to sail on. They are stubborn, practical and fond of an argument, they still say "aboard" when they mean "indoors", and every one of them can tie a knot behind their back. Most have sunburnt necks and big hands.',
    attributeBonuses: { charm: 1, wits: 1 },
  },
  {
    name: 'Kept',
    description:
      'The drowned whom the sea kept, and left behind when it went. One morning they stood up, walked ashore and asked for their wages. They have grey lips, cold hands and wet hair that never dries; they eat out of politeness and remember nothing from before the water. They do not age, and it is rude to ask them what it was like.',
    attributeBonuses: { endurance: 2, charm: -1 },
  },
  {
    name: 'Hullkin',
    description:
      "Small folk, no higher than a table, who lived for centuries between the planks of other people's ships and thought themselves well hidden. Now the wrecks are theirs. They have quick fingers, round ears and excellent teeth, count everything twice, and can go through any gap that a cat can.",
    attributeBonuses: { agility: 2, strength: -1 },
  },
  {
    name: 'Wader',
    description:
      'Tall people of the marshes, thin in the shin, with soft grey feathers where others have hair. A Wader can stand still for an hour and then be somewhere else. They read mud, weather and faces, rarely finish a sentence that somebody else could finish for them, and never sit with their back to the Ebb.',
    attributeBonuses: { wits: 1, will: 1 },
  },
  {
    name: 'Kilnborn',
    description:
      'People of fired clay from the Downs, each with the thumbprint of whoever made them behind the left ear. They are broad, warm to the touch and slow to anger, chip rather than bruise, and ring faintly when knocked. They never learned to swim, which used to matter more.',
    attributeBonuses: { strength: 2, agility: -1 },
  },
  {
    name: 'Deepborn',
    description:
      'They came up from the trenches when the dark above them drained away, and found the sky alarming. Deepborn are pale and large-eyed, with a little light of their own under the skin, which brightens when they are moved and gives them away at cards. Daylight tires them. Nothing else seems to.',
    attributeBonuses: { will: 2, endurance: -1 },
  },
]
