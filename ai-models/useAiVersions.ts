import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'
import { useApolloClient, useQuery } from '@apollo/client/react'
import { useEffect } from 'react'

import type { Operation } from '../foundation/graphql/operations'
import { useSettings } from '../foundation/settings/SettingsProvider'
import type { UserSettings } from '../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../foundation/settings/useSaveChoice'
import { useEvents } from '../foundation/telemetry/useEvents'
import { useToastController } from '../kit'
import type { AiVersion } from './AiVersion'
import { dropModelSettings } from './modelSettings'
import { useOncePerList } from './useOncePerList'

const GET_AI_VERSIONS: Operation<'GetAiVersions'> = gql`
  query GetAiVersions {
    aiVisibleVersions {
      success
      message
      aiVisibleVersions {
        ...UseAiVersionsAiVersion
      }
      visibleTextVersions {
        ...UseAiVersionsAiVersion
      }
      visibleImageVersions {
        ...UseAiVersionsAiVersion
      }
    }
  }
  fragment UseAiVersionsAiVersion on AiVersion {
    id
    type
    versionName
    aiDetails
    aiSettings
    access
    release
    available
    instructions
    engineNameEngine {
      engineName
      available
      availableSettings
    }
  }
`

interface WithSafeMode {
  /** Saved together with the model. */
  safeModeSetting?: string
}

interface Choice extends WithSafeMode {
  versionName: string
}

const noneYet: AiVersion[] = []

/** Where a model is on its way to somebody who had none. */
const choosing = new WeakSet<ApolloClient>()

/** One after another all on a screen find that there is no model; the first one chooses it for all. */
async function forAll(client: ApolloClient, choose: () => Promise<unknown> | undefined) {
  if (choosing.has(client)) return
  choosing.add(client)
  await choose()
  choosing.delete(client)
}

/** The AI models on offer, loaded anew for each user of this hook, and the one that writes the person's stories. */
export function useAiVersions() {
  const client = useApolloClient()
  const toast = useToastController()
  const { sendUserEvent } = useEvents()
  const { settings, setSettings } = useSettings()
  const saveChoice = useSaveChoice()
  const { data, previousData, loading, error, refetch } = useQuery(GET_AI_VERSIONS, {
    fetchPolicy: 'network-only',
  })

  // After a failed reload the earlier list still holds.
  const lists = (data ?? previousData)?.aiVisibleVersions
  const aiVersions = (lists?.visibleTextVersions ?? noneYet) as AiVersion[]
  const aiImageVersions = (lists?.visibleImageVersions ?? noneYet) as AiVersion[]

  const chosenName = settings?.storyAiVersionName
  const activeAiVersion = aiVersions.find(({ versionName }) => versionName === chosenName)
  const marked = (mark: 'isDefaultFree' | 'isDefaultPromo' | 'isSafe') =>
    aiVersions.find(({ aiSettings }) => aiSettings?.[mark])

  useEffect(() => {
    if (error) {
      toast.show(`Error getting AI versions: ${error.message}`, { customData: { type: 'error' } })
    }
  }, [error, toast])

  function choose(
    { versionName, safeModeSetting }: Choice,
    save: (changes: UserSettings) => Promise<unknown>,
  ) {
    const version = aiVersions.find((one) => one.versionName === versionName)
    if (!versionName || !version?.available) return
    if (versionName !== chosenName) dropModelSettings()
    sendUserEvent({ eventName: 'ai_model_switched_from', metadata: { versionName: chosenName ?? '' } })
    const saved = save({ storyAiVersionName: versionName, ...(safeModeSetting && { safeModeSetting }) })
    sendUserEvent({ eventName: 'ai_model_switched_to', metadata: { versionName } })
    return saved
  }
  const setVersion = (choice: Choice) => void choose(choice, saveChoice)

  function changeTo(version: AiVersion | undefined, options?: WithSafeMode) {
    if (!version || version.versionName === activeAiVersion?.versionName) return
    setVersion({ ...options, versionName: version.versionName })
  }

  function setModelEngine(engineName: string) {
    const version = aiVersions.find(
      ({ available, engineNameEngine }) => available && engineNameEngine?.engineName === engineName,
    )
    if (version) setVersion({ versionName: version.versionName })
  }

  const isWithoutModel = aiVersions.length > 0 && !activeAiVersion
  useOncePerList(loading, isWithoutModel, () => {
    const usual = marked('isDefaultFree')
    if (usual) void forAll(client, () => choose({ versionName: usual.versionName }, setSettings))
  })

  return {
    aiVersions,
    aiImageVersions,
    activeAiVersion,
    loading,
    defaultPromoVersion: marked('isDefaultPromo'),
    defaultSafeVersion: marked('isSafe'),
    setVersion,
    setModelEngine,
    changeToDefaultSafeModel: (options?: WithSafeMode) => changeTo(marked('isSafe'), options),
    changeToDefaultPremiumModel: (options?: WithSafeMode) => changeTo(marked('isDefaultPromo'), options),
    /** Loads the lists again. */
    refetch: () => void refetch(),
  }
}
