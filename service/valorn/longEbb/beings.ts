/*
 * Builds the peoples, opponents and creatures of the setting as one list of records ready for
 * export. Each row goes through a small helper that starts with three empty damage lists and lays
 * the row's own lists over them, so a row states only what is special about it. The words in those
 * lists are plain strings, and nothing here checks their spelling. The helper runs while the
 * module loads, so it has to stand above the list that calls it.
 */
import type { NPCType } from '../../../valorn/engine'

/**
 * The part of a being that a row may leave out. A key that is absent keeps its empty list. The
 * values are open strings, so a misspelt damage word compiles; keep to words already in use below,
 * such as "poisoning" or "bludgeoning".
 */
type Against = Partial<Record<'vulnerabilities' | 'resistances' | 'immunities', string[]>>

/**
 * The spread comes last on purpose: a list given by the row replaces the empty one whole and is
 * not merged with it. The wader passes only resistances of water, so it ends with that one
 * resistance and two empty lists; shorefolk pass nothing and keep all three empty. Put the spread
 * above the defaults and every row would lose its lists. The empty arrays are made afresh on each
 * call, so no two beings share one.
 */
const being = (name: string, description: string, against: Against = {}): NPCType => ({
  name,
  description,
  vulnerabilities: [],
  resistances: [],
  immunities: [],
  imageURL: '',
  ...against,
})

/**
 * Peoples come first, then those who may stand in the way, then creatures. No being names the same
 * damage word in two of its lists; keep it so, because a word that is both a weakness and an
 * immunity has no clear meaning. Nothing is inherited between rows: the drowned sailor repeats the
 * fire, piercing, poisoning and water of the kept and adds light, slashing and dark, so a change
 * to one must be made in the other by hand. Some descriptions elsewhere lean on these lists, as
 * the lore does when it recommends a hammer or a lamp against brine crabs.
 */
export const beings: NPCType[] = [
  being('shorefolk', "Sunburnt people with big hands, in tarred coats and each other's jumpers."),
  being('kept', 'Grey-lipped, courteous and wet to the skin. They leave footprints that do not dry.', {
    vulnerabilities: ['fire'],
    resistances: ['piercing'],
    immunities: ['poisoning', 'water'],
  }),
  being('hullkin', 'No higher than a table, with round ears, a belt full of hooks and excellent teeth.', {
    vulnerabilities: ['wind'],
  }),
  being(
    'wader',
    'Tall, thin in the shin, with grey feathers for hair and a way of standing that makes others fidget.',
    {
      resistances: ['water'],
    },
  ),
  being(
    'kilnborn',
    'Broad people of red or white clay, with fine cracks at the elbows and a warm, dry handshake.',
    {
      vulnerabilities: ['bludgeoning'],
      resistances: ['fire', 'slashing'],
      immunities: ['poisoning'],
    },
  ),
  being('deepborn', 'Pale and large-eyed, with freckles that give light.', {
    vulnerabilities: ['light'],
    resistances: ['dark'],
  }),

  being('bandit', "Somebody's son or daughter in a stolen coat, with a better knife than shoes."),
  being(
    'claim guard',
    'Hired by a Salvage House: a striped sash, a whistle, a pike, and no interest in your side of it.',
    {
      resistances: ['slashing'],
    },
  ),
  being(
    'returner',
    'They have sewn shells to their coats and want the sea back. They carry buckets, and hold them as if you might be next.',
    {
      resistances: ['water'],
      vulnerabilities: ['psychic'],
    },
  ),
  being(
    'drowned sailor',
    'One of the Kept whom nobody told that the war is over. Blue coat, no eyes to speak of, excellent discipline.',
    {
      vulnerabilities: ['fire', 'light'],
      resistances: ['piercing', 'slashing'],
      immunities: ['poisoning', 'water', 'dark'],
    },
  ),

  being(
    'brine crab',
    'As big as a cart, with one claw for cutting and one for holding. It goes sideways until it wants something.',
    {
      vulnerabilities: ['bludgeoning', 'fire'],
      resistances: ['slashing'],
      immunities: ['water'],
    },
  ),
  being(
    'reef hound',
    "Six legs, no fur, a long jaw like a pike's. They hunt in threes and bark by clapping their teeth.",
    {
      vulnerabilities: ['slashing'],
      resistances: ['water'],
    },
  ),
  being('mud eel', "Grey, thick as a thigh, mostly mouth. You see the sand move, and then you don't.", {
    vulnerabilities: ['fire', 'lightning'],
    immunities: ['water'],
  }),
  being(
    'gull king',
    'A gull as tall as a man, with a following. It has learned six words, all of them demands.',
    {
      vulnerabilities: ['piercing'],
      resistances: ['wind'],
    },
  ),
  being(
    'needlewife',
    'Something that lives in the dead reefs and has covered itself with spines, buttons, pins and forks, each set in with care.',
    {
      vulnerabilities: ['bludgeoning', 'fire'],
      resistances: ['piercing'],
      immunities: ['poisoning'],
    },
  ),
  being(
    'clay hulk',
    'Several unfired people who have run together in the rain. It remembers being asked to work.',
    {
      vulnerabilities: ['water', 'lightning'],
      resistances: ['bludgeoning', 'piercing'],
      immunities: ['psychic', 'poisoning'],
    },
  ),
  being(
    'salt wraith',
    'A traveller who lay down on the flats and dried. It comes on when the wind does, and it only wants water.',
    {
      vulnerabilities: ['water', 'bludgeoning'],
      immunities: ['poisoning', 'piercing'],
    },
  ),
  being(
    'lantern eel',
    'It hangs in the dark with a small warm light before its mouth, like the window of an inn.',
    {
      vulnerabilities: ['light', 'slashing'],
      immunities: ['dark', 'water'],
    },
  ),
  being(
    'tide collector',
    'Very tall, in a long wet coat, with a measuring rod. Water stands where it has stood. It is always polite.',
    {
      vulnerabilities: ['light'],
      resistances: ['piercing', 'slashing', 'bludgeoning', 'fire'],
      immunities: ['water', 'dark', 'poisoning', 'psychic'],
    },
  ),
]
