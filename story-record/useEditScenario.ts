import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'
import { useMemo } from 'react'

import type { Operation, ScenarioInput } from '../foundation/graphql/operations'
import { untilLoaded } from '../foundation/graphql/untilLoaded'
import { watchForAbsence } from '../foundation/saving/absences'
import { useAutosave } from '../foundation/saving/autosave'
import { requestSave } from '../foundation/saving/requestSave'
import { useUnsaved, useUnsavedField } from '../foundation/saving/unsaved'
import { useEvents } from '../foundation/telemetry/useEvents'
import { useEvent } from '../kit'
import { detailNames, pick, scenarioFields } from './editFields'
import type { Scenario, ScenarioFields } from './editFields'
import { scenarioSaver } from './savers'
import { GET_SCENARIO, useContent } from './useContent'
import { isHeldOld, useLatestRecord } from './useLatestRecord'

const UPDATE_SCENARIO: Operation<'UpdateScenario'> = gql`
  mutation UpdateScenario($input: ScenarioInput) {
    updateScenario(input: $input) {
      success
      message
      scenario {
        id
        title
        description
        prompt
        memory
        authorsNote
        tags
        nsfw
        contentRating
        contentRatingLockedAt
        contentRatingLockedMessage
        published
        thirdPerson
        allowComments
        unlisted
        image
        uploadId
        type
        details
        editedAt
      }
    }
  }
`

const pause = { after: 1000 }

/** What the editors of a scenario show: its texts with all that was changed in them. Draws its component as one types. */
export function useScenarioFields(scenario?: Scenario | null): ScenarioFields | undefined {
  const unsaved = useUnsaved<ScenarioFields>(scenarioSaver(scenario?.shortId ?? ''))
  const saved = useMemo(() => (scenario ? scenarioFields(scenario) : undefined), [scenario])
  return useMemo(() => saved && { ...saved, ...unsaved }, [saved, unsaved])
}

/** One scenario and what changes it, however many editors of it are open. */
export function useEditScenario(shortId = '') {
  useLatestRecord('scenario', shortId)
  return useHeldScenario(shortId)
}

/** The same as it is held, without asking for it anew. */
export function useHeldScenario(shortId = '') {
  const { sendSystemEvent } = useEvents()
  const { content, loading, refetch } = useContent({ contentType: 'scenario', shortId })
  const scenario = content?.__typename === 'Adventure' ? undefined : content
  const saver = useAutosave<ScenarioFields>(scenarioSaver(shortId), {
    refusal: 'Error saving',
    held: () => (scenario ? scenarioFields(scenario) : {}),
    isHeldOld: () => isHeldOld(shortId),
    async save(unsaved, { client, isAutomatic }) {
      const result = await saveScenario(client, shortId, unsaved)
      if (isAutomatic) sendSystemEvent({ eventName: 'scenario_saved', eventVariation: 'auto' })
      return result
    },
  })

  const chosenType = useUnsavedField<ScenarioFields, 'type'>(scenarioSaver(shortId), 'type')
  const { change } = saver
  return {
    /** Null when the service knows none. */
    scenario,
    type: chosenType ?? scenario?.type ?? 'simple',
    setScenarioFields: useEvent((changes: Partial<ScenarioFields>) => change(changes, pause)),
    saving: saver.isSaving,
    /** Sends at once what waits, and tells what became of it. */
    updateScenario: saver.finish,
    /** Forgets what isn't saved. */
    dropChanges: saver.drop,
    isRootScenario: !scenario?.parentScenario?.shortId,
    loading,
    refetch,
  }
}

/** Sends only what was typed: the rest may have been changed elsewhere since it was loaded, and stays as it is. */
export async function saveScenario(client: ApolloClient, shortId: string, unsaved: Partial<ScenarioFields>) {
  const details = pick(unsaved, detailNames)
  const others = Object.keys(unsaved).filter((name) => !(name in details))
  const input: ScenarioInput = { ...pick(unsaved, others), shortId }
  const isOutdated = watchForAbsence()
  if (Object.keys(details).length > 0) {
    await untilLoaded(shortId)
    const scenario = client.readQuery({ query: GET_SCENARIO, variables: { shortId } })?.scenario
    input.details = { ...(scenario && pick(scenarioFields(scenario), detailNames)), ...details }
  }
  const changedEntries = { details: Object.keys(details) }
  return requestSave(client, UPDATE_SCENARIO, { input }, { changedEntries, isOutdated })
}
