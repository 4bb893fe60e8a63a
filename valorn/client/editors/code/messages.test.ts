import { applyChanges } from './page/messages'

test('the changes of one edit go by the text before it', () => {
  const changes = [
    { from: 0, to: 1, insert: 'Th' },
    { from: 4, to: 4, insert: 'old ' },
    { from: 7, to: 8, insert: '' },
  ]
  expect(applyChanges('the inn.', changes)).toBe('Thhe old inn')
})
