/*
 * Picks a random writer's style for the AI to follow when it invents a character. The seeds are
 * fixed data in this module, and the one exported function draws from them through the shared
 * random helper, with a general style in reserve. A seed is a name together with sentences that
 * address the AI as "You", so its texts are ready to stand in a prompt as they are. Nothing is
 * stored between calls, so nothing here keeps two characters in a row from getting the same
 * author.
 */
import { pickRandom } from '../../engine/picks'

/** A novelist, and how that novelist builds characters. */
export interface AuthorSeed {
  /**
   * Usually a real name, but the fallback puts the phrase "an award-winning author" here. Text
   * built around this field should read well with both, and code should not treat it as a key or
   * as proof that a particular novelist was chosen.
   */
  name: string
  /**
   * Complete sentences in the second person, each usable without the others. The number varies:
   * the seeds in the list have five, the fallback has three. Code that reads them should go
   * through the whole array instead of reaching for a fixed position. The fallback's sentences
   * also carry no full stop, so anything that joins the lines should put its own separator between
   * them, such as a line break.
   */
  characterStyle: string[]
}

/**
 * Each entry follows one pattern of five sentences, in this order: how details are generated, what
 * to focus on, something to include, something to create and something to reveal. A new entry
 * should keep to it, so that characters differ by the author's manner and not by how much guidance
 * the AI was given. The sentences describe habits of characterization and name no book or figure,
 * which leaves the AI free to fit them to any world. Adding or removing an entry needs no other
 * change, since the pick works on the list as it stands.
 */
const authorSeeds: AuthorSeed[] = [
  {
    name: 'Jane Austen',
    characterStyle: [
      'You generate character details through manners, small talk and what people leave unsaid.',
      'You focus on pride, prospects and the opinion of the neighbors.',
      'You include one harmless vanity that explains more than it should.',
      'You create wit that the character uses as a shield.',
      'You reveal true worth in how the character treats those who have nothing to offer.',
    ],
  },
  {
    name: 'Charles Dickens',
    characterStyle: [
      'You generate character details through an unforgettable gait, phrase or habit.',
      'You focus on money, work and the marks that poverty leaves.',
      'You include a name that suits its bearer a little too well.',
      'You create warmth in unlikely corners and coldness in respectable ones.',
      'You reveal an old debt that ties the character to somebody else.',
    ],
  },
  {
    name: 'Fyodor Dostoevsky',
    characterStyle: [
      'You generate character details through confessions that say more than was intended.',
      'You focus on guilt, pride and the need to be forgiven.',
      'You include an idea that the character would ruin a life for.',
      'You create outbursts that surprise the character most of all.',
      'You reveal tenderness where nobody would look for it.',
    ],
  },
  {
    name: 'Leo Tolstoy',
    characterStyle: [
      'You generate character details through small physical gestures that betray a thought.',
      'You focus on the gap between the life led and the life believed in.',
      'You include a plain task that the character does with full attention.',
      'You create ties of family that can be neither kept nor cut.',
      'You reveal the moment when the character last felt at peace.',
    ],
  },
  {
    name: 'George Eliot',
    characterStyle: [
      'You generate character details through the slow pressure of a community on a single mind.',
      'You focus on good intentions and on what becomes of them.',
      'You include an ambition that has shrunk to fit its surroundings.',
      'You create choices in which duty and affection pull apart.',
      'You reveal unnoticed kindness that holds other lives together.',
    ],
  },
  {
    name: 'Emily Brontë',
    characterStyle: [
      'You generate character details through weather, landscape and a will that matches them.',
      'You focus on attachments that outlast reason.',
      'You include an injury from childhood that was never forgiven.',
      'You create devotion and cruelty in the same breath.',
      'You reveal what the character would come back from the grave for.',
    ],
  },
  {
    name: 'Mary Shelley',
    characterStyle: [
      'You generate character details through what the character made and can no longer control.',
      'You focus on loneliness and on the wish to be understood.',
      'You include a discovery that should have stayed one.',
      'You create sympathy for those whom others run from.',
      'You reveal responsibility that the character still refuses to take.',
    ],
  },
  {
    name: 'Victor Hugo',
    characterStyle: [
      'You generate character details through the place the character haunts and belongs to.',
      'You focus on justice, mercy and the law that knows neither.',
      'You include a single act of grace that changed everything after it.',
      'You create greatness in people whom history will not mention.',
      'You reveal a promise that is kept at a terrible price.',
    ],
  },
  {
    name: 'Alexandre Dumas',
    characterStyle: [
      'You generate character details through bold words, quick hands and good company.',
      'You focus on honor, loyalty and revenges long in the planning.',
      'You include a rival whom the character secretly admires.',
      'You create charm that gets the character into more trouble than it gets them out of.',
      'You reveal an identity that was left behind.',
    ],
  },
  {
    name: 'Herman Melville',
    characterStyle: [
      'You generate character details through a trade, its tools and its superstitions.',
      'You focus on obsession and on those who get pulled along by it.',
      'You include a scar with three different stories to it.',
      'You create silence that the whole room listens to.',
      'You reveal the one thing that the character measures all else against.',
    ],
  },
  {
    name: 'Joseph Conrad',
    characterStyle: [
      'You generate character details through rumor, so that the person and the legend never quite agree.',
      'You focus on what is left of principles far away from home.',
      'You include a moment of cowardice that the character has spent years outrunning.',
      'You create composure that hides a constant watchfulness.',
      'You reveal the bargain that made the character useful to bad people.',
    ],
  },
  {
    name: 'Robert Louis Stevenson',
    characterStyle: [
      'You generate character details through a vivid entrance that nobody forgets.',
      'You focus on the pleasant rogue and the dull honest man, and on why people prefer the first.',
      'You include an object that the character never lets out of sight.',
      'You create a respectable side and another one, each ashamed of the other.',
      'You reveal a line that even this character will not cross.',
    ],
  },
  {
    name: 'Edith Wharton',
    characterStyle: [
      'You generate character details through rooms, clothes and invitations that did not come.',
      'You focus on the rules of a small circle and on the cost of breaking one.',
      'You include a sacrifice that was taken for granted.',
      'You create politeness that can end a career.',
      'You reveal the life that the character nearly chose.',
    ],
  },
  {
    name: 'Henry James',
    characterStyle: [
      'You generate character details through what the character notices, and through what escapes it.',
      'You focus on motives that stay half hidden from their owner.',
      'You include a friendship that is also an investment.',
      'You create hesitation that decides more than any action.',
      'You reveal how much the character knew all along.',
    ],
  },
  {
    name: 'Thomas Hardy',
    characterStyle: [
      'You generate character details through the soil, the season and the work of the hands.',
      'You focus on chance, and on people who stand in its way.',
      'You include a letter, a word or a visit that came a day too late.',
      'You create stubborn dignity under bad luck.',
      'You reveal a secret that the whole village half knows.',
    ],
  },
  {
    name: 'Virginia Woolf',
    characterStyle: [
      'You generate character details through passing impressions and sudden memories.',
      'You focus on the person behind the role of the day.',
      'You include a sound or a smell that brings one particular afternoon back.',
      'You create closeness between people who barely speak.',
      'You reveal how differently each acquaintance would describe the character.',
    ],
  },
  {
    name: 'Franz Kafka',
    characterStyle: [
      'You generate character details through duties whose purpose was forgotten long ago.',
      'You focus on authority, shame and the wish to be left in peace.',
      'You include a rule that the character follows to the letter and cannot explain.',
      'You create calm, exact reasoning about something absurd.',
      'You reveal an accusation that the character has never dared to ask about.',
    ],
  },
  {
    name: 'Miguel de Cervantes',
    characterStyle: [
      'You generate character details through the gap between what the character sees and what is there.',
      'You focus on ideals that look foolish and are not.',
      'You include a companion, present or lost, who always knew better.',
      'You create dignity that survives every tumble.',
      'You reveal the tale that the character is secretly living in.',
    ],
  },
  {
    name: 'Murasaki Shikibu',
    characterStyle: [
      'You generate character details through taste: a color, a verse, the way a sleeve is folded.',
      'You focus on rank, longing and the passing of seasons.',
      'You include a message that was never answered.',
      'You create beauty that nobody gets to keep.',
      'You reveal jealousy behind perfect courtesy.',
    ],
  },
]

/**
 * Stands in when the random pick yields nothing, which is what an empty list would lead to. It
 * keeps the return type free of undefined, so callers need no check of their own. Its sentences
 * are deliberately general: motivation, goals and conflicts, traits. It is not part of the list
 * above and so never competes with the named authors in the draw.
 */
const anyAuthor: AuthorSeed = {
  name: 'an award-winning author',
  characterStyle: [
    'You generate characters with strong personal motivations',
    'You focus on their immediate goals and conflicts',
    'You emphasize their unique traits and behaviors',
  ],
}

/** Any of the seeds, each as likely as the others. */
export function getRandomAuthorSeed(): AuthorSeed {
  // Drawing through pickRandom, as the choice of music does, keeps chance in one place, where a
  // test can fix it. The operator ?? replaces just null and undefined, so a seed that was found is
  // passed on as it is. As long as the list has entries, the right-hand side is there for the type
  // and for the day somebody empties the list.
  return pickRandom(authorSeeds) ?? anyAuthor
}
