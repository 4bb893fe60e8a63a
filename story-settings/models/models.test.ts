import type { AiVersion } from '../../ai-models/AiVersion'
import { version } from '../../ai-models/testVersions'
import {
  contextLength,
  generationSettings,
  isRiskyTemperature,
  rangeOf,
  slidersOf,
} from './generationSettings'
import { enginesOf, inOrder, replacementFor, representativeOf, siblingsOf } from './modelOrder'

const model = (...facts: Parameters<typeof version>) => version(...facts) as unknown as AiVersion
const away = { available: false }
const names = (versions: AiVersion[]) => versions.map(({ versionName }) => versionName)

test('models stand in their order, equal ones as the service lists them, those without one last', () => {
  const place = (name: string, engineOrder?: number) => model(name, {}, { aiDetails: { engineOrder } })
  const listed = [place('none'), place('second', 2), place('first', 1), place('also-second', 2)]
  expect(names(inOrder(listed, 'engineOrder'))).toEqual(['first', 'second', 'also-second', 'none'])
})

test('an engine is shown by its first version, which stands aside for one that can be used', () => {
  const versions = [model('thorne-2', {}, away), model('barnaby'), model('thorne-1')]
  expect(names(enginesOf(versions))).toEqual(['thorne-2', 'barnaby'])
  expect(representativeOf('thorne', versions)?.versionName).toBe('thorne-1')
  expect(representativeOf('hesper', versions)).toBeUndefined()
  expect(names(siblingsOf(versions[0], versions))).toEqual(['thorne-2', 'thorne-1'])
})

test.each([
  ['that can be used stays', model('barnaby'), [model('barnaby')], undefined],
  ['that is away gives way to the first engine', model('hesper', {}, away), [model('thorne')], 'thorne'],
  ['is left alone where all are away', model('hesper', {}, away), [model('thorne', {}, away)], undefined],
  [
    'that is missing is first chosen elsewhere',
    undefined,
    [model('a'), model('b', { isDefaultFree: true })],
    undefined,
  ],
  [
    'that is missing while the usual one is away',
    undefined,
    [model('usual', { isDefaultFree: true }, away), model('thorne')],
    'thorne',
  ],
])('a model %s', (_, active, versions, expected) => {
  expect(replacementFor(active, versions)).toBe(expected)
})

test.each([
  ['nothing', undefined, { min: 0, max: 2, step: 0.01, default: 0.5 }],
  ['zeros', { min: 0, max: 0, step: 0, default: 0 }, { min: 0, max: 2, step: 0.01, default: 0.5 }],
  ['a part', { max: 1, default: 0.2 }, { min: 0, max: 1, step: 0.01, default: 0.2 }],
])('a version that gives %s for a setting', (_, own, expected) => {
  expect(rangeOf(own, generationSettings.presencePenalty)).toEqual(expected)
})

test('there are sliders only for what the engine obeys, in their own order', () => {
  const engine = {
    engineName: 'x',
    available: true,
    availableSettings: ['topK', 'contextTokens', 'outputTokens'],
  }
  const sliders = slidersOf(model('x', {}, { engineNameEngine: engine } as never))
  expect(sliders.map(({ name }) => name)).toEqual(['outputTokens', 'topK'])
  expect(rangeOf(undefined, contextLength)).toEqual({ min: 100, max: 2000, step: 10, default: 1000 })
})

test.each([
  [0.69, true],
  [0.7, false],
  [1.5, false],
  [1.51, true],
])('a temperature of %d is risky: %s', (temperature, isRisky) => {
  expect(isRiskyTemperature(temperature)).toBe(isRisky)
})
