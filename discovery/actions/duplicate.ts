import { gql } from '@apollo/client'
import type { ApolloCache, ApolloClient } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useRouter } from 'expo-router'

import { changeList } from '../../foundation/graphql/keepChanges'
import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { uniqueById } from '../../foundation/graphql/uniqueById'
import { unlessLeft } from '../../foundation/identity/unlessLeft'
import { editPath } from '../../foundation/paths/storyPath'
import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { tellSaving } from '../../foundation/saving/tellSaving'
import { useUser } from '../../foundation/user/useUser'
import { CardFragments } from '../card/CardSearchable'
import type { CardContent } from '../card/CardSearchable'
import { askForListsAgain, isListOf } from '../search/askForListsAgain'
import { searchCaches } from '../search/searchCaches'
import { ownProfileInput } from '../search/searchInput'
import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from './recentlyPlayed'
import { saveStories } from './saveStories'

const DUPLICATE_ADVENTURE: Operation<'UseDuplicateAdventure'> = gql`
  mutation UseDuplicateAdventure($shortId: String) {
    duplicateAdventure(shortId: $shortId) {
      success
      message
      adventure {
        id
        shortId
        title
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

const DUPLICATE_SCENARIO: Operation<'UseDuplicateScenario'> = gql`
  mutation UseDuplicateScenario($shortId: String) {
    duplicateScenario(shortId: $shortId) {
      success
      message
      scenario {
        id
        shortId
        title
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

interface Duplication {
  shortId: string
  onCompleted?: () => void
}

/** Gives a function that copies one of the person's adventures and opens the copy's editor. */
export function useDuplicateAdventure({ shortId, onCompleted }: Duplication) {
  const [duplicate] = useServiceChange(DUPLICATE_ADVENTURE)
  const client = useApolloClient()
  const expectCopy = useCopy()

  return async () => {
    const showCopy = expectCopy()
    if (!(await haveSaved(client, shortId))) return
    const { outcome, answer } = await duplicate(once({ shortId }), {
      ...uncertainCopy,
      refusal: 'Failed to duplicate adventure',
      failure: 'Error duplicating adventure',
    })
    if (outcome !== 'accepted') return
    onCompleted?.()
    if (answer.adventure) showCopy(answer.adventure)
  }
}

/** Gives a function that copies one of the person's scenarios and opens the copy's editor. */
export function useDuplicateScenario({ shortId, onCompleted }: Duplication) {
  const [duplicate] = useServiceChange(DUPLICATE_SCENARIO)
  const client = useApolloClient()
  const expectCopy = useCopy()

  return async () => {
    const showCopy = expectCopy()
    if (!(await haveSaved(client, shortId))) return
    const { outcome, answer } = await duplicate(once({ shortId }), {
      ...uncertainCopy,
      refusal: 'Failed to duplicate scenario',
      failure: 'Error duplicating scenario',
    })
    if (outcome !== 'accepted') return
    onCompleted?.()
    if (answer.scenario) showCopy(answer.scenario)
  }
}

const waiting = new Set<string>()

/** The copy is to have what was typed a moment ago. Says no to whoever has asked for the same copy already. */
async function haveSaved(client: ApolloClient, shortId: string) {
  if (waiting.has(shortId)) return false
  waiting.add(shortId)
  await unlessLeft(tellSaving(saveStories(client)).finally(() => waiting.delete(shortId)))
  return true
}

/** Whoever tried again would have two. */
const uncertainCopy = {
  loss: 'No answer came from Quillmere. Look among your own stories before you duplicate this again.',
  concerns: ['searchNoCache', 'recentlyPlayed'],
}

/** Shows the copy in the lists, and its editor to whoever still waits where they asked for it. */
function useCopy() {
  const { cache } = useApolloClient()
  const router = useRouter()
  const notePlace = useNotePlace()
  const username = useUser().user?.username

  return () => {
    const isStillThere = notePlace()
    return (copy: CardContent) => {
      if (username) putFirstInOwnLists(cache, username, copy)
      if (copy.__typename === 'Adventure') putFirstInRecentlyPlayed(cache, copy)
      if (copy.shortId && isStillThere()) router.push(editPath(copy))
    }
  }
}

const first = (story: CardContent, others: readonly CardContent[]) => uniqueById([story, ...others])

/** Puts a new story in front of what its author's profile already shows; a list that nobody asked for yet will have it. */
export function putFirstInOwnLists(cache: ApolloCache, username: string, story: CardContent) {
  const contentType = story.__typename === 'Adventure' ? 'adventure' : 'scenario'
  const variables = { input: ownProfileInput(username, contentType) }
  for (const { query, key } of searchCaches) {
    changeList(cache, { query, variables }, (held) => held[key] && { [key]: first(story, held[key]) })
  }
  askForListsAgain(cache, (input) => input.includes('"screen":"search"') && isListOf(username)(input))
}

export function putFirstInRecentlyPlayed(cache: ApolloCache, story: CardContent) {
  changeList(
    cache,
    { query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED },
    ({ recentlyPlayed }) => recentlyPlayed && { recentlyPlayed: first(story, recentlyPlayed) },
  )
}
