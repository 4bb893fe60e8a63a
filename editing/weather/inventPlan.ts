import type { Chance } from '../../foundation/testing/weather/chance'
import type { Fate } from '../../foundation/testing/weather/line'
import type { Plan } from '../../foundation/testing/weather/tryPlans'
import type { openDesk } from './openDesk'

export type DeskPlan = Plan<ReturnType<typeof openDesk>['deeds']>

const cardRequests = ['UseAutoSaveStoryCard', 'UseUpdateStoryCard', 'UseDeleteStoryCard'] as const

/** What is open at a time: the scenarios of a tree, or an adventure. */
const tree = {
  stories: ['inn', 'door', 'cellar'],
  cards: ['maud', 'nina'],
  editors: ['inn', 'door', 'cellar', 'door/maud', 'door/nina'],
  requests: [
    'GetScenario',
    'GetScenario',
    'UpdateScenario',
    'UpdateScenario',
    'UpdateOptionTitle',
    'MainMenuViewCreateOptions',
    'MainMenuViewDeleteScenario',
    ...cardRequests,
  ],
} as const
const adventure = {
  stories: ['lamp'],
  cards: ['wick', 'tar'],
  editors: ['lamp', 'lamp', 'lamp/wick', 'lamp/tar'],
  requests: [
    'GetAdventure',
    'GetAdventureDetails',
    'UpdateAdventureDetails',
    'UpdateAdventurePlot',
    'UpdateAdventureState',
    ...cardRequests,
  ],
} as const

const pauses = [10, 100, 300, 600, 990, 1010, 1100, 2500, 6000]
const ways = [10, 40, 300, 900, 1500, 3000, 6000]
const fates: readonly Fate[] = [
  'failed',
  'droppedBefore',
  'droppedAfter',
  'swallowedBefore',
  'swallowedAfter',
]

/** Twenty or so things that somebody does in the editors, over a line of a certain badness. */
export function inventPlan({ draw, pick }: Chance): DeskPlan {
  const { stories, cards, editors, requests } = draw() < 0.6 ? tree : adventure
  const isCard = (name: string) => (cards as readonly string[]).includes(name)
  const slowest = pick([1, 3, 5, ways.length])
  const badness = pick([0, 0, 0.2, 0.5])

  const pages = new Set<string>()
  function open(editor: string): DeskPlan {
    pages.add(editor.split('/').at(-1)!)
    if (editor === 'inn') pages.add('choice door').add('choice cellar')
    return [['open', editor]]
  }
  function write(): DeskPlan {
    const page = pick([...pages])
    if (isCard(page)) return [['write', page, pick(['title', 'value'])]]
    if (page.startsWith('choice')) return [['write', page, pick(['title', 'title', 'prompt'])]]
    return [['write', page, pick(['title', 'title', 'memory', 'storySummary'])]]
  }
  function writeElsewhere(): DeskPlan {
    const record = pick([...stories, ...cards])
    const fields = isCard(record) ? ['description'] : ['description', 'authorsNote', 'storyCardInstructions']
    return [['writeElsewhere', record, pick(fields)]]
  }
  function trip(): DeskPlan {
    const name = pick(requests)
    const fate =
      draw() < badness ? pick(name.startsWith('Get') ? fates : [...fates, 'refused' as const]) : undefined
    return [['trip', name, { there: pick(ways.slice(0, slowest)), back: pick(ways.slice(0, slowest)), fate }]]
  }
  const slowLine = (): DeskPlan => Array.from({ length: 3 * requests.length }, trip).flat()
  const wait = (): DeskPlan => [['wait', pick(pauses)]]

  const habits: [often: number, act: () => DeskPlan][] = [
    [7, write],
    [6, wait],
    [5, trip],
    [3, () => open(pick(editors))],
    [2, () => [['close', pick(editors)]]],
    [2, () => [['finish', pick([...pages])]]],
    [2, () => [['back']]],
    [1, () => [['away'], ...wait(), ['back']]],
    [badness * 3, () => [['tunnel'], ...wait(), ['light']]],
    [2, writeElsewhere],
    [2, () => [['offer', pick(cards), draw() < 0.5]]],
    [
      1,
      () => [
        ['remove', pick(stories.length > 1 ? ['choice cellar', 'card maud', 'card nina'] : ['card tar'])],
      ],
    ],
    [1, () => [['addChoice']]],
  ]
  const total = habits.reduce((sum, [often]) => sum + often, 0)
  function act() {
    let place = draw() * total
    return habits.find(([often]) => (place -= often) < 0)![1]()
  }
  return [
    ...open(editors[0]),
    ['wait', 300],
    ...slowLine(),
    ...Array.from({ length: 5 + 30 * draw() }, act).flat(),
  ]
}
