import { useEffect, useState } from 'react'

import type { LocalStoredItemSet } from './StoredItemSet'

/** Ties a control to one item's place in a stored set; `getSet` must keep its identity between renders. */
export function useLocalStorageSetMembershipHandler<Item>(
  item: Item,
  getSet: () => Promise<LocalStoredItemSet<Item>>,
) {
  const [isInLocalStorageSetState, setIsIn] = useState(false)

  useEffect(() => {
    let isCurrent = true
    const readMembership = async () => {
      const set = await getSet()
      if (isCurrent) await set.has(item, (isIn) => isCurrent && setIsIn(isIn))
    }
    void readMembership()
    return () => {
      isCurrent = false
    }
  }, [item, getSet])

  const setIsInLocalStorageSet = async (isIn: boolean) => {
    setIsIn(isIn)
    const set = await getSet()
    await (isIn ? set.add(item) : set.delete(item))
  }

  const refreshState = async () => {
    const set = await getSet()
    setIsIn(await set.has(item))
  }

  return { isInLocalStorageSetState, setIsInLocalStorageSet, refreshState }
}
