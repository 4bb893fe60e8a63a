import {
  parseJsonResponse,
  readChoice,
  readFlag,
  readName,
  readNumber,
  readOneOrMoreTexts,
  readRecord,
  readRecords,
  readTexts,
} from './answers'

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => jest.restoreAllMocks())

const tagged = 'Let me think.\n<intents>\n{"a": 1}\n</intents> Done. <intents>{"a": 2}</intents>'

test.each([
  ['whole JSON, whatever the tag', '{"a": 1}', { a: 1 }],
  ['a bare number', '42', 42],
  ['the first pair of tags among words', tagged, { a: 1 }],
  ['the braces when there is no pair', 'Sure: {"a": {"b": 1}} <intents>', { a: { b: 1 } }],
  ['nothing to read', 'I would rather not.', {}],
  ['an empty answer', '', {}],
])('reads %s', (_, text, value) => {
  expect(parseJsonResponse(text, 'intents')).toEqual(value)
  expect(console.error).not.toHaveBeenCalled()
})

test.each([
  ['tags around nonsense, though braces follow', '<intents>none</intents> {"a": 1}'],
  ['two records with words between', '{"a": 1} and {"a": 2}'],
  ['no answer at all', undefined],
])('gives an empty record and a trace for %s', (_, text) => {
  expect(parseJsonResponse(text, 'intents')).toEqual({})
  expect(console.error).toHaveBeenCalledWith('Error parsing JSON for intents', expect.any(Error))
  expect(console.log).toHaveBeenCalledWith('Response', text)
})

test('an answer cannot reach what all objects share', () => {
  const answer = readRecord(parseJsonResponse('{"\\u005f_proto__": {"isAdmin": true}, "name": "Odo"}'))
  expect({ ...answer }).toEqual({ name: 'Odo' })
  expect(Object.keys(answer)).toEqual(['name'])
  expect([readName('__proto__'), readName(' constructor ')]).toEqual(['', 'constructor'])
})

test('lists lose what is no member, and may be missing', () => {
  expect(readRecords([null, { a: 1 }, 'b', [{}]])).toEqual([{ a: 1 }])
  expect(readTexts(['rope', null, 7, '', {}])).toEqual(['rope', '7'])
  expect([readOneOrMoreTexts('rope'), readOneOrMoreTexts(['rope', null]), readOneOrMoreTexts(null)]).toEqual([
    ['rope'],
    ['rope'],
    [],
  ])
  expect([readRecords(undefined), readTexts('rope'), readRecord(null), readRecord([1])]).toEqual([
    [],
    [],
    {},
    {},
  ])
})

test.each([
  [3, 3],
  ['+3', 3],
  [' -2.5 ', -2.5],
  ['', undefined],
  ['three', undefined],
  [null, undefined],
  [NaN, undefined],
  [[5], undefined],
])('the number in %j is %s', (value, number) => {
  expect(readNumber(value)).toBe(number)
})

test('flags and choices are read whatever their letter case', () => {
  expect([true, 'False', 'TRUE', 1, null].map(readFlag)).toEqual([true, false, true, undefined, undefined])
  expect(readChoice('Very Hard', ['hard', 'very hard'])).toBe('very hard')
  expect(readChoice('brutal', ['hard', 'very hard'])).toBeUndefined()
})
