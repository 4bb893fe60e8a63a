/*
 * Lays out the AI settings page: the story model with its version, memory, sliders and safety,
 * then the image model and the testing switches. The active version steers most of it: its name
 * triggers a reload of the story's settings, and its details feed the nested cards, which wait
 * until those settings are loaded. The context length is held here and handed down, so it outlives
 * the memory card.
 */
import { useEffect, useState } from 'react'

import { useAiVersions } from '../../ai-models/useAiVersions'
import { useOncePerList } from '../../ai-models/useOncePerList'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { Column, Text } from '../../kit'
import { AccordionCard } from '../AccordionCard'
import { CardDiv } from '../rows/CardDiv'
import { SafeModeSelect } from '../safety/SafeModeSelect'
import { safeModeOptions } from '../safety/safeModeOptions'
import { useStoryVersionSettings } from '../versionSettings/useStoryVersionSettings'
import { AdvancedModelSettings } from './AdvancedModelSettings'
import { AiVersionSelector } from './AiVersionSelector'
import { ImageModelSettings } from './ImageModelSettings'
import { MemorySettings } from './MemorySettings'
import { ModelFrame } from './ModelList'
import { engineOf, enginesOf, replacementFor } from './modelOrder'
import { ModelSelect } from './ModelSelect'
import { TestingSettings } from './TestingSettings'

/** Everything that decides how the AI writes the story being played. */
export function AiModelsTab() {
  const { settings } = useSettings()
  const { aiVersions, activeAiVersion, loading, setModelEngine, refetch } = useAiVersions()
  const { storyVersionSettings, isLoaded, refetch: reloadStorySettings } = useStoryVersionSettings()

  // Stays undefined while the settings are missing or name an unlisted mode, and the description
  // is then left out.
  const safeMode = safeModeOptions.find(({ mode }) => mode === settings?.safeModeSetting)

  const versionName = activeAiVersion?.versionName
  // Runs when the version's name first becomes known and at each later change of it. The reload
  // function is a dependency too, so it needs a stable identity, or the effect would run after
  // every render.
  useEffect(() => {
    if (versionName) reloadStorySettings()
  }, [versionName, reloadStorySettings])

  const replacement = replacementFor(activeAiVersion, aiVersions)
  // The assertion relies on the callback running only when the second argument is true.
  useOncePerList(loading, replacement !== undefined, () => setModelEngine(replacement!))

  const usualLength = activeAiVersion?.aiSettings?.contextTokens?.default || 2000
  // A stored length of 0 counts as none and gives way to the usual one. The version's name is
  // passed as well, so that a length held for one version isn't shown for another with the same
  // seed.
  const contextTokensState = useSeeded(storyVersionSettings?.contextTokens || usualLength, versionName)

  return (
    <Column gap={8} aria-label="AI settings">
      <AccordionCard defaultOpen title="Story Generator" value={activeAiVersion?.aiDetails?.title}>
        <CardDiv>
          {activeAiVersion && (
            <ModelFrame>
              <ModelSelect
                modelEngines={enginesOf(aiVersions)}
                value={engineOf(activeAiVersion)}
                onValueChange={setModelEngine}
              />
              <AiVersionSelector />
            </ModelFrame>
          )}
        </CardDiv>
        {activeAiVersion && isLoaded && (
          <>
            <MemorySettings
              activeAIVersion={activeAiVersion}
              contextTokensState={contextTokensState}
              longTermMemory={settings?.longTermMemory}
              storySummarization={settings?.storySummarization}
            />
            <AdvancedModelSettings activeAIVersion={activeAiVersion} />
          </>
        )}
        <AccordionCard inner title="Safety">
          <CardDiv gap="$2">
            <Text label>AI Safety Settings</Text>
            <SafeModeSelect />
            {safeMode && <Text>{safeMode.description}</Text>}
          </CardDiv>
        </AccordionCard>
      </AccordionCard>
      <ImageModelSettings />
      <TestingSettings reloadModels={refetch} />
    </Column>
  )
}

/** A value that starts from what is stored, and again whenever that or its subject changes. */
function useSeeded(seed: number, subject?: string) {
  // Joins subject and seed into one key, so a change of either makes a different source.
  const source = `${subject}/${seed}`
  const [held, setHeld] = useState({ value: seed, source })
  // Compares while rendering instead of resetting in an effect, so no render shows a value held
  // for another source. With a seed of 1000 and 1500 set, it gives 1500; if the subject then
  // changes, it gives 1000.
  const current = held.source === source ? held.value : seed
  return [current, (value: number) => setHeld({ value, source })] as const
}
