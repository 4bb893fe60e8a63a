import { gql } from '@apollo/client'
import type { ApolloCache } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useState } from 'react'

import { changeList } from '../../foundation/graphql/keepChanges'
import { once } from '../../foundation/graphql/once'
import type {
  Fragment,
  MainMenuViewCreateOptionsMutationVariables,
  Operation,
} from '../../foundation/graphql/operations'
import { perClient } from '../../foundation/graphql/perClient'
import { uniqueById } from '../../foundation/graphql/uniqueById'
import { NO_ANSWER, useServiceChange } from '../../foundation/graphql/useServiceChange'
import { dropUnsavedOf } from '../../foundation/saving/autosave'
import { useToastController } from '../../kit'
import type { Scenario } from '../../story-record/editFields'
import { scenarioSaver } from '../../story-record/savers'
import { GET_SCENARIO } from '../../story-record/useContent'
import type { ScenarioOption } from './optionTree'

const ROOT: Fragment<'UseScenarioOptionRootScenario'> = gql`
  fragment UseScenarioOptionRootScenario on Scenario {
    id
    shortId
    options {
      id
      shortId
      parentScenarioId
      deletedAt
    }
  }
`

const CREATE_OPTIONS: Operation<'MainMenuViewCreateOptions'> = gql`
  mutation MainMenuViewCreateOptions($title: String, $shortId: String, $count: Int) {
    createScenarioOptions(title: $title, shortId: $shortId, count: $count) {
      success
      message
      scenarios {
        id
        userId
        shortId
        title
        prompt
        parentScenarioId
        deletedAt
      }
    }
  }
`

const DELETE_OPTION: Operation<'MainMenuViewDeleteScenario'> = gql`
  mutation MainMenuViewDeleteScenario($shortId: String) {
    deleteScenario(shortId: $shortId) {
      success
      message
      scenario {
        id
        shortId
        title
        parentScenarioId
        deletedAt
      }
    }
  }
`

/** What names the root of a tree. */
export type Root = Pick<Scenario, '__typename' | 'id' | 'shortId'>

/** By the root's short id, how many options it had before choices were added without an answer. */
const uncertainOf = perClient(() => new Map<string, number>())

export const optionCount = (cache: ApolloCache, root: Root) =>
  cache.readFragment({ fragment: ROOT, id: cache.identify(root) })?.options?.length ?? 0

const shortened = (reason: string) => (reason.length > 100 ? `${reason.slice(0, 97)}...` : reason)

/** Adds choices to a multiple-choice scenario and takes them away. */
export function useScenarioOption({ rootScenario: root }: { rootScenario: Root }) {
  const client = useApolloClient()
  const toast = useToastController()
  const [create, isBusy] = useServiceChange(CREATE_OPTIONS, root.shortId)
  const [remove] = useServiceChange(DELETE_OPTION)
  const [loading, setLoading] = useState(false)
  const uncertain = uncertainOf({ client })

  /** The scenario with all its options, as its editors load it. */
  const changeOptions = (
    cache: ApolloCache,
    change: (options: readonly ScenarioOption[]) => ScenarioOption[],
  ) =>
    changeList(cache, { query: GET_SCENARIO, variables: { shortId: root.shortId } }, ({ scenario }) => ({
      scenario: scenario && { ...scenario, options: change(scenario.options ?? []) },
    }))

  /** Looks whether the choices whose answer was lost are there, so that they aren't added twice. */
  async function haveArrived() {
    const before = uncertain.get(root.shortId)
    // Whoever sees them already wants more.
    if (before === undefined || optionCount(client.cache, root) > before) return false
    const { data } = await client.query({
      query: GET_SCENARIO,
      variables: { shortId: root.shortId },
      fetchPolicy: 'network-only',
    })
    uncertain.delete(root.shortId)
    return (data?.scenario?.options?.length ?? 0) > before
  }

  async function add(wishes: MainMenuViewCreateOptionsMutationVariables) {
    if (await haveArrived()) return
    const before = optionCount(client.cache, root)
    const { outcome } = await create(once(wishes), {
      refusal: 'Error creating option',
      failure: (reason) => `Error creating option: ${shortened(reason)}`,
      concerns: [root],
      update: (cache, { scenarios }) =>
        changeOptions(cache, (options) => uniqueById([...options, ...(scenarios ?? [])])),
    })
    if (outcome === 'lost') uncertain.set(root.shortId, before)
  }

  return {
    /** `shortId` names whose choices they will be. */
    async createOptions(wishes: MainMenuViewCreateOptionsMutationVariables) {
      setLoading(true)
      // Where it can't even be asked what has become of the last ones, nothing is added.
      await add(wishes).catch(() => toast.show(NO_ANSWER, { customData: { type: 'error' } }))
      setLoading(false)
    },

    async deleteOption(shortId: string) {
      const { outcome } = await remove(
        { shortId },
        {
          failure: 'Error deleting option',
          concerns: [root],
          update: (cache, { scenario }) => {
            if (!scenario) return
            changeOptions(cache, (options) => options.filter(({ id }) => id !== scenario.id))
            cache.evict({ id: cache.identify(scenario) })
          },
        },
      )
      if (outcome !== 'accepted') return
      dropUnsavedOf(scenarioSaver(shortId))
      client.cache.gc()
    },

    /** Choices are being added from here. */
    loading,
    /** Choices are being added somewhere in the tree. More have to wait. */
    isBusy,
  }
}
