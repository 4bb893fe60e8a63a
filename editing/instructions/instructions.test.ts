import { chosenType, firstType, offersExample, shownText } from './instructions'

const adventure = { isCreateScenario: false, modelText: 'Be brief.' }
const scenario = { isCreateScenario: true, modelText: 'Be brief.' }

test.each([
  ['a stored choice stays', { type: 'none' as const, scenario: 'Rhyme.' }, adventure, undefined],
  ['the scenario comes before the model', { scenario: 'Rhyme.' }, adventure, 'scenario'],
  ['the scenario needs no model', { scenario: 'Rhyme.' }, { isCreateScenario: false }, 'scenario'],
  ['else it is the model', {}, adventure, 'default'],
  ['a model without instructions', {}, { ...adventure, modelText: '' }, 'none'],
  ['no model', {}, { isCreateScenario: false }, undefined],
  ['a scenario decides nothing for its adventures', {}, scenario, undefined],
  ['a scenario whose model has nothing to offer', {}, { ...scenario, modelText: '' }, 'none'],
] as const)('%s', (_, instructions, situation, type) => {
  expect(firstType(instructions, situation)).toBe(type)
})

test.each([
  ['the model’s', { type: 'default' as const, custom: 'Rhyme.' }, adventure, 'Be brief.'],
  ['one’s own', { type: 'custom' as const, custom: 'Rhyme.' }, adventure, 'Rhyme.'],
  ['none', { type: 'none' as const, custom: 'Rhyme.' }, adventure, ''],
  ['a scenario’s, chosen or not', { scenario: 'Rhyme.' }, scenario, 'Rhyme.'],
])('the text that is shown is %s', (_, instructions, situation, text) => {
  expect(shownText(instructions, situation)).toBe(text)
})

test('choosing a text that was emptied means none; one that never was stays a choice', () => {
  expect(chosenType('custom', { custom: '' })).toBe('none')
  expect(chosenType('custom', {})).toBe('custom')
})

test('an example is offered where a text of one’s own is missing', () => {
  expect(offersExample({ type: 'none' }, false)).toBe(true)
  expect(offersExample({ type: 'custom', custom: 'Rhyme.' }, false)).toBe(false)
  expect(offersExample({ type: 'default' }, false)).toBe(false)
  expect(offersExample({}, true)).toBe(true)
  expect(offersExample({ type: 'none', scenario: 'Rhyme.' }, true)).toBe(false)
})
