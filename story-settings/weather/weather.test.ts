import type { Chance } from '../../foundation/testing/weather/chance'
import { inventWeather } from '../../foundation/testing/weather/inventWeather'
import { tryPlans } from '../../foundation/testing/weather/tryPlans'
import type { Plan } from '../../foundation/testing/weather/tryPlans'
import { models, openStory } from './openStory'

type StoryPlan = Plan<ReturnType<typeof openStory>['deeds']>

const known: Record<string, StoryPlan> = {
  'a story is left and entered again before its Top K is saved': [
    ['wait', 300],
    ['trip', 'SaveStoryVersionSettings', { back: 1500 }],
    ['tune', 'topK'],
    ['leave'],
    ['enter'],
  ],
  'the model of a story is chosen once more': [
    ['wait', 300],
    ['tune', 'topK'],
    ['chooseModel', 'barnaby'],
  ],
  'a model is refused after its Top K was set': [
    ['wait', 300],
    ['trip', 'useSettingsSaveSettings', { back: 3000, fate: 'refused' }],
    ['chooseModel', 'thorne'],
    ['wait', 300],
    ['tune', 'topK'],
  ],
  'a model is refused while a later choice is on its way': [
    ['wait', 300],
    ['trip', 'useSettingsSaveSettings', { fate: 'refused' }],
    ['trip', 'useSettingsSaveSettings', { fate: 'swallowedAfter' }],
    ['chooseModel', 'thorne'],
    ['wait', 10],
    ['choose', 'themeId'],
    ['wait', 2000],
    ['tune', 'topK'],
  ],
  'nobody answers to the choice of a model, and its Top K was set': [
    ['wait', 300],
    ['trip', 'useSettingsSaveSettings', { fate: 'swallowedBefore' }],
    ['chooseModel', 'thorne'],
    ['wait', 2000],
    ['tune', 'topK'],
  ],
  'a Top K is refused, and another model chosen after leaving the story': [
    ['wait', 300],
    ['trip', 'SaveStoryVersionSettings', { fate: 'refused' }],
    ['trip', 'SaveStoryVersionSettings', { fate: 'refused' }],
    ['tune', 'topK'],
    ['wait', 2000],
    ['leave'],
    ['wait', 300],
    ['chooseModel', 'thorne'],
    ['wait', 300],
    ['enter'],
  ],
  'a story is left while its Top K is being saved, and its next model gets a temperature': [
    ['wait', 300],
    ['tune', 'topK'],
    ['wait', 1010],
    ['leave'],
    ['chooseModel', 'thorne'],
    ['enter'],
    ['tune', 'temperature'],
  ],
  'a safety mode is changed once more before it arrives': [
    ['wait', 300],
    ['trip', 'useSettingsSaveSettings', { fate: 'droppedBefore' }],
    ['choose', 'safeModeSetting'],
    ['wait', 10],
    ['choose', 'safeModeSetting'],
    ['wait', 3000],
  ],
}

const requests = [
  'useSettingsSaveSettings',
  'SaveStoryVersionSettings',
  'GetStoryVersionSettings',
  'GetAiVersions',
] as const

function invent(chance: Chance): StoryPlan {
  const { draw, pick, pickByWeight } = chance
  const { start, events } = inventWeather(chance, requests)
  const habits: [weight: number, act: () => StoryPlan][] = [
    ...events,
    [4, () => [['tune', pick(['topK', 'temperature'])]]],
    [4, () => [['choose', pick(['themeId', 'safeModeSetting'])]]],
    [1, () => [['chooseModel', pick(models)]]],
    [1, () => [['leave']]],
    [1, () => [['enter']]],
  ]
  return [...start, ...Array.from({ length: 5 + 20 * draw() }, () => pickByWeight(habits)()).flat()]
}

tryPlans({ begin: openStory, known, invent })
