import { gql } from '@apollo/client'

import { createCache } from './cache'

test('an adventure that is in the trash is none to go on with, also once the trash shows it', () => {
  const cache = createCache()
  const adventure = { __typename: 'Adventure', id: 'lamp' }
  const last = gql`
    query {
      user {
        id
        continueAdventure {
          id
        }
      }
    }
  `
  cache.writeQuery({
    query: last,
    data: { user: { __typename: 'User', id: 'mira', continueAdventure: adventure } },
  })
  cache.evict({ id: cache.identify(adventure) })
  const fragment = gql`
    fragment Deleted on Adventure {
      id
      deletedAt
    }
  `
  cache.writeFragment({ fragment, data: { ...adventure, deletedAt: '2026-02-01T00:00:00Z' } })
  expect(cache.readQuery({ query: last })).toMatchObject({ user: { continueAdventure: null } })
})

const range = (from: string, count: number) =>
  Array.from({ length: count }, (_, index) => String.fromCharCode(from.charCodeAt(0) + index)).join('')

test.each([
  ['recentlyPlayed', ['ABC', 'CD'], 'CDAB'],
  ['recentlyPlayed', [range('A', 8), 'VWXYZ'], 'VWXYZABCDE'],
  ['recentlyPlayed', [range('A', 12)], range('A', 12)],
  ['searchNoCache', ['AB', 'BC'], 'BCA'],
  ['searchNoCache', [range('A', 12), 'XYZ'], `XYZ${range('A', 12)}`],
  ['searchHourCache', ['AB', 'BC'], 'BC'],
])('%s keeps of %j the stories %s', (field, answers, kept) => {
  const cache = createCache()
  const query = gql`query { ${field}(input: "mine") { id } }`
  for (const ids of answers) {
    const stories = [...ids].map((id) => ({ __typename: 'Scenario', id }))
    cache.writeQuery({ query, data: { [field]: stories } })
  }
  const stories = cache.readQuery<Record<string, { id: string }[]>>({ query })?.[field]
  expect(stories?.map(({ id }) => id).join('')).toBe(kept)
})
