import type { ContextMemory, ContextRecord, ContextSection } from '../../play-host/gameplay/contextRecord'

/** What a language model would count, roughly. */
const tokensIn = (text: string) => Math.ceil(text.length / 4)

/** Without a total the whole text fitted. */
const section = (type: string, text: string, totalTokenCount = tokensIn(text)): ContextSection => ({
  type,
  text,
  usedTokenCount: tokensIn(text),
  totalTokenCount,
})

const card = (title: string, key: string, text: string, fits = 1): ContextSection => ({
  ...section('storyCard', text),
  title,
  key,
  usedTokenCount: Math.round(tokensIn(text) * fits),
})

/** The steps of the local service's lighthouse story by their place in it, which its memories are made of. */
const step = (place: number) => String(294992971900000 + place)
const steps = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => step(from + index))

interface Reminder {
  at: number
  relevance: number
  included?: boolean
  spaceBefore?: number
  text: string
}

const reminders: Reminder[] = [
  {
    at: 6,
    relevance: 0.83,
    included: true,
    spaceBefore: 1,
    text: `The log of the lighthouse names eleven keepers, all of them Tobias.
The old man on the stairs had been expecting you.`,
  },
  { at: 12, relevance: 0.31, text: 'The beam points straight down, and something answers it.' },
  { at: 36, relevance: 0.52, text: 'Down the rope, a girl of nine rings the bell so that somebody comes.' },
  { at: 48, relevance: 0.47, text: 'The town drew up a rota for the bell. You took the first watch.' },
  {
    at: 72,
    relevance: 0.76,
    included: true,
    spaceBefore: 3,
    text: 'You gave Tamsin the last word you said to somebody you would never see again.',
  },
  { at: 84, relevance: 0.44, text: 'Odile knows what you gave away, and may not tell you.' },
  {
    at: 108,
    relevance: 0.71,
    included: true,
    spaceBefore: 3,
    text: 'You quarrelled with Odile and walked ahead with the fried fish, and she had the lantern.',
  },
  { at: 120, relevance: 0.38, spaceBefore: 1, text: 'Tamsin keeps the words in a wall of small drawers.' },
  {
    at: 150,
    relevance: 0.64,
    included: true,
    spaceBefore: 4,
    text: 'You opened every drawer, and all along the street people had something come back to them.',
  },
  { at: 162, relevance: 0.2, text: 'Odile defended you in court with a tea cosy on her head.' },
  {
    at: 174,
    relevance: 0.95,
    included: true,
    spaceBefore: 1,
    text: 'Steps follow you on the road. The prints are your own, with the heel worn down on the outside.',
  },
]

const memories = reminders.map(({ at, included = false, ...memory }): ContextMemory => ({
  actionIds: steps(at, at + 5),
  included,
  ...memory,
}))

/** What the play page keeps of the AI's context after an action; here, of a story whose notes outgrew it a little. */
export const lastAction: ContextRecord = {
  contextSections: [
    section(
      'instructions',
      `You tell a story to one listener, who plays its hero. Write in the second person and the present tense, two short paragraphs at a time.
Never decide what the hero says or does. End where the hero could act.
Let people want things, and let them be funny without knowing it. What is strange is told as plainly as the weather.`,
    ),
    section(
      'plotEssentials',
      'You are Tobias, a maker of charts from Gull’s Haven. You travel with Odile, who never lets you carry the lantern. Whoever keeps the lighthouse is called Tobias.',
    ),
    section(
      'storySummary',
      'You rowed out to a lighthouse that is on no chart, and found yourself expected. Since then you and Odile have freed a town from its bell, dealt with Tamsin and undone the deal, and heard your own steps behind you on the road.',
      118,
    ),
    card(
      'Odile',
      'Odile, friend',
      'Odile is your oldest friend: quick, dry, and a bad liar. She wears a hat that she won from a ferryman, lost, and won again.',
    ),
    card(
      'Tamsin',
      'Tamsin, deal, drawers',
      'Tamsin buys what people will not miss. She has forgotten what she kept the last drawer for, and has begun to look for it. She never lies about a price.',
    ),
    card(
      'the road past the lamp',
      'lamp, road, steps',
      'Whoever goes past the last lamp alone meets himself on the way back, older and out of breath. Two who go together hear only their own steps. Nobody has drawn a chart of it: the paper comes out blank.',
      0.6,
    ),
    card(
      '',
      'ferryman, far side, coin',
      'The ferryman bites every coin twice. He has a boat for this side and, if the wind is kind, for the other.',
      0,
    ),
    section('memory', memories.flatMap(({ included, text }) => (included ? [text] : [])).join('\n')),
    section(
      'backHistory',
      `Story:
> You turn round and follow the steps instead.
It's curious how much quicker it goes, backwards. The road that took you a day takes an hour. The dragging heel's just ahead of you now, round one corner after another, and it's hurrying.
> You say "Wait!"
It waits.

There's a shape by the wall, stooped, with your coat on and a great deal of grey in its hair. It holds up one hand. Not to greet you; to keep you where you are.

"Not past the lamp," it says. "I went past the lamp."
> You ask what happened.
"I was in a rush," says the old one, simply. "I left Odile to carry the bag."
> You push the boat out.
It's heavier than it looks, and then all at once it's nothing. It goes off over the flat water, with its one small lantern, and doesn't look back. Why would it? It's a boat.
> You say "Do you think that they'll find it?"
"Somebody will," says Odile. "They'll say, what on earth's this?"
You stay until you can't tell which is the light and which is the first star. Then you stay a bit longer, so as to be sure.`,
      4610,
    ),
    section('authorsNote', 'Quiet and wry. Nobody raises their voice.'),
    section(
      'frontHistory',
      `> You go back and take the bag from Odile.
Odile's sitting on it, getting her breath. She looks at your hand on the strap, and then at you, as though you'd spoken in verse.

"It's not heavy," she lies.
> You carry it past the lamp, together.`,
    ),
  ],
  versionInfo: { maxContextTokens: 850, engineTitle: 'Old Barnaby-2' },
  percentageUsed: 52,
  historyActionIds: steps(198, 211),
  historyOnly: false,
  logId: '294992971900211',
  memories,
  numMemoriesStored: 33,
  memoryLimit: 50,
  approximateAdventureTokens: 4995,
}
