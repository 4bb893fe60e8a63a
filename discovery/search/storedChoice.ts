import { getItem, setItem } from '../../foundation/store/deviceStore'
import type { SearchFilters, SearchScreen } from './searchFilters'

/** Where a screen keeps what the person chose there; another's profile and a search keep nothing. */
function storageKey(screen: SearchScreen, isOwnProfile: boolean) {
  if (isOwnProfile) return 'profile-filters'
  return screen === 'discover' ? 'discover-filters' : undefined
}

export async function readStoredChoice(screen: SearchScreen, isOwnProfile: boolean) {
  const key = storageKey(screen, isOwnProfile)
  if (!key) return {}
  try {
    return storedFields(await getItem(key))
  } catch (error) {
    console.warn(`Reading ${key} failed:`, error)
    return {}
  }
}

export async function storeChoice(screen: SearchScreen, isOwnProfile: boolean, filters: SearchFilters) {
  const key = storageKey(screen, isOwnProfile)
  if (!key) return
  try {
    await setItem(key, storedFields(filters))
  } catch (error) {
    console.warn(`Storing ${key} failed:`, error)
  }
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
