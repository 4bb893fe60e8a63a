import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useMemo } from 'react'

import type { Operation } from '../foundation/graphql/operations'
import { untilLoaded } from '../foundation/graphql/untilLoaded'
import { watchForAbsence } from '../foundation/saving/absences'
import { useAutosave } from '../foundation/saving/autosave'
import { requestSave } from '../foundation/saving/requestSave'
import type { SaveOutcome } from '../foundation/saving/Saver'
import { useUnsaved } from '../foundation/saving/unsaved'
import { useEvents } from '../foundation/telemetry/useEvents'
import { useEvent, useToastController } from '../kit'
import { whileBusy } from './busyFlag'
import { adventureFields, detailNames, pick } from './editFields'
import type { Adventure, AdventureFields } from './editFields'
import { adventureSaver, adventureGroups } from './savers'
import type { AdventureGroup } from './savers'
import { GET_ADVENTURE, GET_ADVENTURE_DETAILS, useContent } from './useContent'
import { isHeldOld, useLatestRecord } from './useLatestRecord'

const UPDATE_DETAILS: Operation<'UpdateAdventureDetails'> = gql`
  mutation UpdateAdventureDetails($input: AdventureDetailsInput) {
    updateAdventureDetails(input: $input) {
      success
      message
      adventure {
        id
        title
        description
        image
        uploadId
        tags
        nsfw
        contentRating
        contentRatingLockedAt
        contentRatingLockedMessage
        allowComments
        details
        editedAt
      }
    }
  }
`

const UPDATE_PLOT: Operation<'UpdateAdventurePlot'> = gql`
  mutation UpdateAdventurePlot($input: AdventurePlotInput) {
    updateAdventurePlot(input: $input) {
      success
      message
      adventure {
        id
        thirdPerson
        memory
        authorsNote
        editedAt
      }
    }
  }
`

const UPDATE_STATE: Operation<'UpdateAdventureState'> = gql`
  mutation UpdateAdventureState($input: AdventureStateInput) {
    updateAdventureState(input: $input) {
      success
      message
      adventure {
        id
        details
        editedAt
      }
    }
  }
`

type Fields = Partial<AdventureFields>

type Save = (client: ApolloClient, input: Fields, isOutdated: () => boolean) => Promise<SaveOutcome>

const saveGroup: Record<AdventureGroup, Save> = {
  details: (client, input, isOutdated) => requestSave(client, UPDATE_DETAILS, { input }, { isOutdated }),
  plot: (client, input, isOutdated) => requestSave(client, UPDATE_PLOT, { input }, { isOutdated }),
  state: (client, { shortId = '', ...unsaved }, isOutdated) =>
    requestSave(
      client,
      UPDATE_STATE,
      { input: { shortId, details: { ...heldDetails(client, shortId), ...unsaved } } },
      { changedEntries: { details: Object.keys(unsaved) }, isOutdated },
    ),
}

/** What the editors of an adventure show: its texts with all that was changed in them. Draws its component as one types. */
export function useAdventureFields(adventure?: Adventure | null): AdventureFields | undefined {
  const shortId = adventure?.shortId ?? ''
  const described = useUnsaved<Fields>(adventureSaver('details', shortId))
  const plotted = useUnsaved<Fields>(adventureSaver('plot', shortId))
  const told = useUnsaved<Fields>(adventureSaver('state', shortId))
  const saved = useMemo(() => (adventure ? adventureFields(adventure) : undefined), [adventure])
  return useMemo(
    () => saved && { ...saved, ...described, ...plotted, ...told },
    [saved, described, plotted, told],
  )
}

/** One adventure and what changes it, however many editors of it are open. */
export function useEditAdventure(shortId = '') {
  useLatestRecord('adventure', shortId)
  return useHeldAdventure(shortId)
}

/** The same as it is held, without asking for it anew. */
export function useHeldAdventure(shortId = '') {
  const toast = useToastController()
  const { content, loading, refetch } = useContent({ contentType: 'adventure', shortId })
  const state = useQuery(GET_ADVENTURE_DETAILS, { variables: { shortId }, skip: !shortId })
  const { error } = state
  useEffect(() => {
    if (error) {
      toast.show(`Error loading adventure state: ${error.message}`, { customData: { type: 'error' } })
    }
  }, [error, toast])

  const details = state.data?.adventureState?.details
  const adventure = useMemo(() => {
    if (content === null) return null
    return content?.__typename === 'Adventure' && details ? { ...content, details } : undefined
  }, [content, details])

  const savers = {
    details: useGroup('details', shortId, adventure),
    plot: useGroup('plot', shortId, adventure),
    state: useGroup('state', shortId, adventure),
  }
  const all = Object.values(savers)

  const setAdventureFields = useEvent((changes: Fields) => {
    const { instructions } = changes
    // A choice between texts is seen by the next turn; what is typed waits until it pauses.
    const isChoice = instructions && instructions.type !== 'custom'
    for (const [name, saver] of Object.entries(savers)) {
      const own = pick(changes, adventureGroups[name as AdventureGroup])
      if (Object.keys(own).length > 0) saver.change(own, isChoice && name === 'state' ? atOnce : pause)
    }
  })

  return {
    /** Null when the service knows none. */
    adventure,
    setAdventureFields,
    /** Sends at once what waits in any group. */
    updateAdventure: () => Promise.all(all.map((saver) => saver.finish())),
    loading: loading || state.loading,
    refetch: () => Promise.all([refetch(), state.refetch()]),
  }
}

const pause = { after: 1000 }
const atOnce = { every: 200 }

function useGroup(name: AdventureGroup, shortId: string, adventure?: Adventure | null) {
  const { sendSystemEvent } = useEvents()
  return useAutosave<Fields>(adventureSaver(name, shortId), {
    refusal: 'Failed to save',
    held: () => (adventure ? adventureFields(adventure) : {}),
    isHeldOld: () => isHeldOld(shortId),
    async save(unsaved, { client, isAutomatic }) {
      const isOutdated = watchForAbsence()
      if (name === 'state') await untilLoaded(shortId)
      const result = await whileBusy<SaveOutcome>(() =>
        saveGroup[name](client, { ...unsaved, shortId }, isOutdated),
      )
      if (isAutomatic) sendSystemEvent({ eventName: `adventure_${name}_saved`, eventVariation: 'auto' })
      return result
    },
  })
}

function heldDetails(client: ApolloClient, shortId: string) {
  const variables = { shortId }
  const adventure = client.readQuery({ query: GET_ADVENTURE, variables })?.adventure
  const state = client.readQuery({ query: GET_ADVENTURE_DETAILS, variables })?.adventureState
  return adventure && state && pick(adventureFields({ ...adventure, details: state.details }), detailNames)
}
