import { cardsOf, categoriesOf } from './categories'

const card = (type: string, day: number, facts: object = {}) => ({
  type,
  updatedAt: `2030-01-0${day}`,
  useForCharacterCreation: true,
  deletedAt: null,
  ...facts,
})

test('authors’ own kinds follow the usual ones, the one changed last in front', () => {
  const cards = [
    card('ship', 1),
    card('Class', 2),
    card('class', 3),
    card('ship', 4),
    card('character', 5),
    card('', 6),
    card('guild', 7, { useForCharacterCreation: false }),
    card('deity', 8, { deletedAt: '2030-01-09' }),
  ]
  expect(categoriesOf(cards)).toEqual(['class', 'race', 'location', 'faction', 'ship', 'Class'])
  expect(cardsOf('ship', cards)).toEqual([cards[3], cards[0]])
})
