import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useRouter } from 'expo-router'
import { useEffect, useState } from 'react'

import { putFirstInOwnLists } from '../../discovery/actions/duplicate'
import { CardFragments } from '../../discovery/card/CardSearchable'
import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { editPath } from '../../foundation/paths/storyPath'
import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { useUser } from '../../foundation/user/useUser'
import { useToastController } from '../../kit'
import type { Template } from './templates'

const CREATE_SCENARIO: Operation<'NewMenuCreateScenario'> = gql`
  mutation NewMenuCreateScenario($input: ScenarioInput) {
    createScenario(input: $input) {
      success
      message
      scenario {
        id
        shortId
        title
        prompt
        authorsNote
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

/** Whoever tried again at once might have two. */
const UNCERTAIN =
  'No answer came from Quillmere. Look among your own stories before you create this scenario again.'

/** Creates a scenario from a template, and opens its editor for whoever has waited for it. */
export function useCreateScenario() {
  const { cache } = useApolloClient()
  const router = useRouter()
  const toast = useToastController()
  const notePlace = useNotePlace()
  const username = useUser().user?.username
  const [create, isBeingMade] = useServiceChange(CREATE_SCENARIO, 'new')
  const [isOpening, setIsOpening] = useState(false)

  // The templates come back once the editor hides them.
  useEffect(() => {
    if (!isOpening) return
    const timer = setTimeout(() => setIsOpening(false), 1000)
    return () => clearTimeout(timer)
  }, [isOpening])

  async function createScenario({ title, prompt, authorsNote }: Template) {
    const isStillThere = notePlace()
    const { outcome, answer } = await create(once({ input: { title, prompt, authorsNote } }), {
      failure: null,
      concerns: ['searchNoCache'],
    })
    if (outcome === 'underway') return
    if (outcome === 'lost') return toast.show(UNCERTAIN, { customData: { type: 'error' } })
    const scenario = answer?.scenario
    if (outcome !== 'accepted' || !scenario?.shortId) {
      return toast.show('Failed to create scenario', {
        message: 'There was an error creating your new scenario. Please try again later.',
      })
    }
    if (username) putFirstInOwnLists(cache, username, scenario)
    if (!isStillThere()) return
    setIsOpening(true)
    router.push(`${editPath(scenario)}?new=true`)
  }

  return { createScenario, isCreating: isBeingMade || isOpening }
}
