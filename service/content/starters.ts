import { ago } from '../clock'
import { adventure, cover, player, scenario } from './records'
import type { Adventure, Scenario } from './records'

/** The scenarios that the client names by their short ids. */
export const starterScenarios = (): Scenario[] => [
  scenario({
    id: 'quick-start',
    shortId: '72T4U5xNzMj_',
    title: 'New Adventure',
    userId: 'ines',
    description: 'Say who you are and where you wake up. The story takes it from there.',
    image: cover('fantasy-quick-start'),
    tags: ['quick start', 'fantasy'],
    type: 'characterCreator',
    prompt:
      "You wake up. That's the first thing.\n\nThe second is that this isn't your bed, these aren't your boots, and somebody, not far away, is calling a name that you suppose must be yours.",
    adventuresPlayed: 48_210,
    voteCount: 3_904,
    saveCount: 1_120,
    publishedAt: ago({ days: 610 }),
  }),
  scenario({
    id: 'first-quick-start',
    shortId: '1r0T3TXT',
    title: 'Choose a World',
    userId: 'ines',
    description: 'A knight, a thief, a pilot or nobody at all: five worlds, one question each.',
    image: cover('fantasy-first-quick-start'),
    tags: ['quick start'],
    type: 'multipleChoice',
    prompt: 'Five doors, five coats on five hooks. Which of them fits?',
    adventuresPlayed: 130_402,
    voteCount: 8_211,
    saveCount: 2_377,
    publishedAt: ago({ days: 720 }),
  }),
  ...[
    [
      'The Knight',
      'kingdom',
      'You swore to guard this bridge until the king came back. It has been nine years. A rider is coming, and he is not the king.',
    ],
    [
      'The Thief',
      'crime',
      "The window was open. The safe was open. On the desk there's a glass of wine, poured for you, still turning.",
    ],
    [
      'The Pilot',
      'sea',
      'Engine two is gone. Engine one is thinking about it. Below you, where the chart shows only sea, there are lights.',
    ],
    [
      'The Detective',
      'paranormal',
      'She pays in advance, in old coins. She would like you to find out who killed her. She would like it done by Friday.',
    ],
    [
      'Nobody at All',
      'wholesome',
      'Nobody looks at you. Nobody ever has. So it takes you a moment to understand that the old woman on the bench is holding out half her sandwich.',
    ],
  ].map(([title, genre, prompt], index) =>
    scenario({
      id: `first-quick-start-${index}`,
      title,
      genre,
      prompt,
      userId: 'ines',
      parentScenarioId: 'first-quick-start',
      image: cover('fantasy-first-quick-start'),
    }),
  ),
  scenario({
    id: 'multiplayer-starter',
    shortId: 'efd-iKql',
    title: 'New Multiplayer Adventure',
    userId: 'ines',
    description: 'Gather round. Everybody brings a character and a reason not to trust the others.',
    image: cover('fantasy-campfire'),
    tags: ['multiplayer'],
    thirdPerson: true,
    prompt:
      "The fire is big enough for all of you, just. Nobody has given a real name yet. In the middle, where everyone can see it, lies the thing that you've each been paid to bring back.",
    adventuresPlayed: 9_077,
    voteCount: 611,
    saveCount: 204,
    publishedAt: ago({ days: 300 }),
  }),
]

/** The adventures of the people whom anybody may sign in as. */
export const starterAdventures = (): Adventure[] => [
  adventure({
    id: 'lighthouse',
    shortId: 'kX3vLw9QaT',
    title: "The Lighthouse That Wasn't There",
    userId: 'tobias',
    description: 'The charts show open water. The log shows eleven keepers, all named Tobias.',
    genre: 'sea',
    image: cover('mystery-lighthouse'),
    tags: ['mystery', 'sea'],
    createdAt: ago({ days: 12 }),
    editedAt: ago({ hours: 5 }),
    chapters: 38,
    players: [player('lighthouse', 'tobias')],
  }),
  adventure({
    id: 'salt-road',
    shortId: 'pR7mZc2HnE',
    title: 'Nine Wells on the Salt Road',
    userId: 'ines',
    description: 'A caravan, a map with one well too many, and a guide who never drinks.',
    genre: 'historical',
    image: cover('desert-salt-road'),
    tags: ['desert', 'travel'],
    createdAt: ago({ days: 40 }),
    editedAt: ago({ days: 2 }),
    chapters: 42,
    players: [player('salt-road', 'ines')],
  }),
  adventure({
    id: 'campfire',
    shortId: 'dJ5sYb8WfU',
    title: 'Four Strangers at Gallow Ford',
    userId: 'tobias',
    description: 'The bridge is out, the inn is full, and one of the four has a key to the toll house.',
    image: cover('fantasy-gallow-ford'),
    tags: ['multiplayer', 'fantasy'],
    scenarioId: 'multiplayer-starter',
    createdAt: ago({ days: 3 }),
    editedAt: ago({ hours: 20 }),
    chapters: 10,
    players: [player('campfire', 'tobias', 'Corvin'), player('campfire', 'ines', 'Sister Aude')],
    joinCode: 'GALLOWFD',
  }),
]
