import { tell } from '../host'
import { ask } from '../service'
import { RECENTLY_PLAYED } from './recentlyPlayedQuery'

const variables = { interval: 'all', limit: 10 }

/** Puts the story first on the client's home screen. */
export async function shareRecentlyPlayed() {
  const data = await ask(RECENTLY_PLAYED, variables)
  tell('ApolloCacheSync', { query: 'recentlyPlayed', data, variables })
}
