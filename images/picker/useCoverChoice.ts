import type { TypedDocumentNode } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useState } from 'react'

import { useEvent } from '../../kit'
import { shownCovers } from '../shownCovers'
import type { FoundCover } from '../shownCovers'

export type CoversQuery = TypedDocumentNode<{ covers: FoundCover[] }, { search: string }>

/** What a picker shows, and what is chosen there. */
export function useCoverChoice(query: CoversQuery) {
  const [selectedCategory, setSelectedCategory] = useState('all')
  const [searchTerm, setTerm] = useState('')
  /** What is being searched for; absent while the catalogue shows. */
  const [sought, setSought] = useState<string>()
  const [selected, setSelected] = useState<string>()
  const { data, loading, error, refetch } = useQuery(query, {
    variables: { search: sought ?? '' },
    skip: sought === undefined,
    notifyOnNetworkStatusChange: true,
  })
  const found = sought === undefined ? undefined : data?.covers

  /** Tells also later: whoever sends a picture may look at the others meanwhile. */
  const isAtUpload = useEvent(() => selectedCategory === 'upload')

  return {
    isAtUpload,
    ...{ selectedCategory, setSelectedCategory, searchTerm, sought, selected, setSelected },
    setSearchTerm(term: string) {
      setTerm(term)
      if (!term) setSought(undefined)
    },
    startSearch() {
      if (!searchTerm) return
      setSelectedCategory('all')
      setSought(searchTerm)
      // The same words again, since they led nowhere.
      if (error && sought === searchTerm) refetch().catch(() => {})
    },
    isLoading: loading,
    failure: loading ? undefined : error?.message,
    hasNoResults: found?.length === 0,
    covers: shownCovers(selectedCategory, found),
  }
}

export type CoverChoice = ReturnType<typeof useCoverChoice>
