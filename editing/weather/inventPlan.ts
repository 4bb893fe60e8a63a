import type { Chance } from '../../foundation/testing/weather/chance'
import { inventWeather } from '../../foundation/testing/weather/inventWeather'
import type { Plan } from '../../foundation/testing/weather/tryPlans'
import type { openDesk } from './openDesk'

export type DeskPlan = Plan<ReturnType<typeof openDesk>['deeds']>

const cardRequests = ['UseAutoSaveStoryCard', 'UseUpdateStoryCard', 'UseDeleteStoryCard'] as const

/** What somebody works on: a scenario with its choices, or an adventure. */
const works = [
  {
    stories: ['inn', 'door', 'cellar'],
    cards: ['maud', 'nina'],
    editors: ['inn', 'door', 'cellar', 'another door', 'door/maud', 'door/nina'],
    removable: ['choice cellar', 'card maud', 'card nina'],
    requests: [
      'GetScenario',
      'GetScenario',
      'UpdateScenario',
      'UpdateScenario',
      'UpdateOptionTitle',
      'MainMenuViewCreateOptions',
      'MainMenuViewDeleteScenario',
      'VisibilitySwitchScenarioVisibility',
      ...cardRequests,
    ],
  },
  {
    stories: ['lamp'],
    cards: ['wick', 'tar'],
    editors: ['lamp', 'lamp', 'another lamp', 'lamp/wick', 'lamp/tar'],
    removable: ['card tar'],
    requests: [
      'GetAdventure',
      'GetAdventureDetails',
      'UpdateAdventureDetails',
      'UpdateAdventurePlot',
      'UpdateAdventureState',
      'VisibilitySwitchAdventureVisibility',
      ...cardRequests,
    ],
  },
] as const

/** Twenty or so things that somebody does in the editors, and what the line does meanwhile. */
export function inventPlan(chance: Chance): DeskPlan {
  const { draw, pick, pickByWeight } = chance
  const { stories, cards, editors, removable, requests } = pick(works)
  const { start, events, wait } = inventWeather(chance, requests)
  const isCard = (name: string) => (cards as readonly string[]).includes(name)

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
  function endApp(): DeskPlan {
    pages.clear()
    const meanwhile: DeskPlan = draw() < 0.5 ? [wait(), ['rewriteElsewhere']] : []
    return [['endApp', pick(['background', 'inactive', 'failure'])], ...meanwhile, ...open(editors[0])]
  }
  function writeElsewhere(): DeskPlan {
    const record = pick([...stories, ...cards])
    const fields = isCard(record) ? ['description'] : ['description', 'authorsNote', 'storyCardInstructions']
    return [['writeElsewhere', record, pick(fields)]]
  }

  const habits: [weight: number, act: () => DeskPlan][] = [
    ...events,
    [7, write],
    [3, () => open(pick(editors))],
    [2, () => [['close', pick(editors)]]],
    [2, () => [['finish', pick([...pages])]]],
    [2, () => [['back']]],
    [1, () => [['away'], wait(), ['back']]],
    [2, () => [['away'], wait(), ['rewriteElsewhere', draw() < 0.5], ['back']]],
    // Back at their desk, people go on at once.
    [2, () => [['away'], wait(), ['back'], ...write(), ['publish', pick(stories)]]],
    [1, () => [['publish', pick(stories)], ['away'], wait(), ['back']]],
    [1, () => [['glance']]],
    [2, endApp],
    [1, () => [['choose', draw() < 0.5]]],
    [2, writeElsewhere],
    [2, () => [['offer', pick(cards), draw() < 0.5]]],
    [1, () => [['share', pick(stories), draw() < 0.5]]],
    [1, () => [['remove', pick(removable)]]],
    [1, () => [['addChoice']]],
  ]
  const plan = [...open(editors[0]), ...start]
  for (let left = 5 + 30 * draw(); left > 0; left--) plan.push(...pickByWeight(habits)())
  return plan
}
