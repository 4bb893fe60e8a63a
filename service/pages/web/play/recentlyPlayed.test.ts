/*
 * Checks that the page's query fetches every field that the client's own query needs, by passing a
 * real answer through an Apollo cache.
 */
import { InMemoryCache } from '@apollo/client'
import { GET_RECENTLY_PLAYED } from '../../../../discovery/actions/recentlyPlayed'
import { authorization, startTestService } from '../../../testing/testService'
import { RECENTLY_PLAYED } from './recentlyPlayedQuery'

test('the page tells the client all that its home screen shows of the stories played last', async () => {
  const service = await startTestService()
  const variables = { interval: 'all', limit: 10 }
  const { data } = await service.ask(RECENTLY_PLAYED, authorization('firebase-tobias'), variables)
  await service.close()

  const cache = new InMemoryCache({ possibleTypes: { Searchable: ['Adventure', 'Scenario'] } })
  cache.writeQuery({ query: GET_RECENTLY_PLAYED, data, variables })
  // `readQuery` gives null when a field is missing from the cache, so the expectation below then
  // fails on undefined.
  const shown = cache.readQuery({ query: GET_RECENTLY_PLAYED, variables })
  expect(shown?.recentlyPlayed?.length).toBeGreaterThan(1)
})
