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

/** Creates a scenario from a template and opens its editor. */
export function useCreateScenario() {
  const { cache } = useApolloClient()
  const router = useRouter()
  const toast = useToastController()
  const username = useUser().user?.username
  const [create] = useServiceChange(CREATE_SCENARIO, 'new')
  const [isCreating, setIsCreating] = useState(false)
  const [hasOpened, setHasOpened] = useState(false)

  // The templates come back once the editor hides them.
  useEffect(() => {
    if (!hasOpened) return
    const timer = setTimeout(() => {
      setIsCreating(false)
      setHasOpened(false)
    }, 1000)
    return () => clearTimeout(timer)
  }, [hasOpened])

  function fail() {
    toast.show('Failed to create scenario', {
      message: 'There was an error creating your new scenario. Please try again later.',
    })
    setIsCreating(false)
  }

  async function createScenario({ title, prompt, authorsNote }: Template) {
    setIsCreating(true)
    const { outcome, answer } = await create(once({ input: { title, prompt, authorsNote } }), {
      failure: null,
    })
    if (outcome === 'underway') return
    const scenario = answer?.scenario
    if (outcome !== 'accepted' || !scenario?.shortId) return fail()
    router.push(`${editPath(scenario)}?new=true`)
    if (username) putFirstInOwnLists(cache, username, scenario)
    setHasOpened(true)
  }

  return { createScenario, isCreating }
}
