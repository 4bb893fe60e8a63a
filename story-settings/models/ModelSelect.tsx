/*
 * Lists one card for each engine, in engine order, and passes on the name of the chosen engine
 * unless the safety setting stands in the way. Both the cards and the check look up an engine's
 * representative in the same list of versions, so what is shown and what is tested agree.
 */
import { useState } from 'react'

import type { AiVersion } from '../../ai-models/AiVersion'
import { useAiVersions } from '../../ai-models/useAiVersions'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { ChangeSafeModeModal } from '../safety/ChangeSafeModeModal'
import { ModelList } from './ModelList'
import { engineOf, inOrder, representativeOf } from './modelOrder'

interface ModelSelectProps {
  /** One version for each engine. */
  modelEngines: AiVersion[]
  /** The name of an engine, or nothing. */
  value: string
  /**
   * Isn't called when the choice is held back by the safe mode check.
   */
  onValueChange?: (engineName: string) => void
}

/** Chooses the engine that continues somebody's stories. */
export function ModelSelect({ modelEngines, value, onValueChange }: ModelSelectProps) {
  const { settings } = useSettings()
  const { aiVersions } = useAiVersions()
  // The full list comes a moment after that of the engines.
  const versions = aiVersions.length > 0 ? aiVersions : modelEngines
  const [isChangingMode, setChangingMode] = useState(false)

  function choose(engineName: string) {
    // An engine without a representative gives undefined here and so passes the check.
    const isSafeOnly = representativeOf(engineName, versions)?.aiSettings?.isSafeModel
    // The case of the stored mode doesn't matter, and a missing mode doesn't count as mature.
    const isMature = settings?.safeModeSetting?.toLowerCase() === 'mature'
    // The modal isn't told which engine was pressed, so the choice is dropped here and `value`
    // stays as it was.
    if (engineName !== 'none' && isSafeOnly && isMature) setChangingMode(true)
    else onValueChange?.(engineName)
  }

  return (
    <>
      <ModelList
        models={inOrder(modelEngines, 'engineOrder').map((version) => ({
          value: engineOf(version),
          label: version.aiDetails?.versionTitle || version.versionName,
          aiVersion: representativeOf(engineOf(version), versions),
        }))}
        value={value}
        chosen={representativeOf(value, versions)}
        onValueChange={choose}
      />
      <ChangeSafeModeModal open={isChangingMode} setOpen={setChangingMode} />
    </>
  )
}
