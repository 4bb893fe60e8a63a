import { recall, remember } from '../../foundation/store/deviceStore'
import type { SearchFilters, SearchScreen } from './searchFilters'

/** Where a screen keeps what the person chose there; another's profile and a search keep nothing. */
function storageKey(screen: SearchScreen, isOwnProfile: boolean) {
  if (isOwnProfile) return 'profile-filters'
  return screen === 'discover' ? 'discover-filters' : undefined
}

export async function readStoredChoice(screen: SearchScreen, isOwnProfile: boolean) {
  const key = storageKey(screen, isOwnProfile)
  return key ? storedFields(await recall(key)) : {}
}

export async function storeChoice(screen: SearchScreen, isOwnProfile: boolean, filters: SearchFilters) {
  const key = storageKey(screen, isOwnProfile)
  if (key) await remember(key, storedFields(filters))
}

/** What the device holds may be older than this version, so only fields of the right kind are taken. */
function storedFields(record: unknown): SearchFilters {
  const { sortOrder, timeRange, thirdPerson, following } = (record ?? {}) as SearchFilters
  return {
    ...(typeof sortOrder === 'string' && { sortOrder }),
    ...(typeof timeRange === 'string' && { timeRange }),
    ...(typeof thirdPerson === 'boolean' && { thirdPerson }),
    ...(typeof following === 'boolean' && { following }),
  }
}
