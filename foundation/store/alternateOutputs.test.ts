import AsyncStorage from '@react-native-async-storage/async-storage'

import {
  getAlternateOutputs,
  getAlternateOutputsForAction,
  removeAlternateOutput,
  setAlternateOutputs,
  storeAlternateOutputs,
  updateAlternateOutputId,
} from './alternateOutputs'

const DAY = 24 * 60 * 60 * 1000
const texts = async () => (await getAlternateOutputs()).map(({ output }) => output)

const output = (text: string, age = 0) => ({
  id: '1',
  adventureId: 'a',
  createdAt: new Date(Date.now() - age),
  output: text,
})

beforeEach(() => AsyncStorage.clear())

test('outputs are kept for 30 days', async () => {
  await setAlternateOutputs([output('old', 30 * DAY + 1000), output('young', 29 * DAY)])
  expect(await texts()).toEqual(['young'])
})

test('a full list loses its oldest', async () => {
  await setAlternateOutputs(Array.from({ length: 999 }, (_, index) => output(`${index}`)))
  expect(await storeAlternateOutputs('2', 'a', ['x', 'y', 'z'])).toHaveLength(3)
  const held = await texts()
  expect([held.length, held[0], held.at(-1)]).toEqual([1000, '2', 'z'])
})

test('changes that start together all count', async () => {
  await Promise.all([
    storeAlternateOutputs('1', 'a', ['one']),
    storeAlternateOutputs('2', 'a', ['two', 'other']),
    removeAlternateOutput('2', 'two'),
    updateAlternateOutputId('2', '3'),
  ])
  expect(await texts()).toEqual(['one', 'other'])
  expect(await getAlternateOutputsForAction('3', 'a')).toMatchObject([{ output: 'other' }])
  expect(await getAlternateOutputsForAction('3', 'b')).toEqual([])
})

test('an output is removed from every adventure that has the step', async () => {
  await storeAlternateOutputs('1', 'a', ['same', 'other'])
  await storeAlternateOutputs('1', 'b', ['same'])
  await removeAlternateOutput('1', 'same')
  expect(await texts()).toEqual(['other'])
})

test.each([
  ['text', 'no JSON'],
  ['a number', '7'],
  ['an entry without a time', '[{"id":"1"}, null]'],
])('%s in the store counts as nothing', async (_, stored) => {
  await AsyncStorage.setItem('alternate-outputs', stored)
  expect(await getAlternateOutputs()).toEqual([])
})

test('a list that was stored as text twice over is read, and cleared of what is old', async () => {
  const list = JSON.stringify([output('old', 31 * DAY), output('young')])
  await AsyncStorage.setItem('alternate-outputs', JSON.stringify(list))
  expect(await texts()).toEqual(['young'])
  expect(await AsyncStorage.getItem('alternate-outputs')).not.toContain('old')
})
