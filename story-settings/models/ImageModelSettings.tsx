/*
 * Shows the image models as a list of cards with the cost of the current one below, and saves a
 * new choice to the person's settings. The stored version name drives both parts: it selects the
 * card and finds the version whose cost is shown.
 */
import type { AiVersion } from '../../ai-models/AiVersion'
import { useAiVersions } from '../../ai-models/useAiVersions'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { Icon, Row, Text } from '../../kit'
import { AccordionCard } from '../AccordionCard'
import { CardDiv } from '../rows/CardDiv'
import { ModelFrame, ModelList } from './ModelList'

/** Chooses the model that draws somebody's pictures, and tells what one costs. */
export function ImageModelSettings() {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  const { aiImageVersions } = useAiVersions()
  // Without a stored name the value is falsy, and the list then passes no face for its closed
  // state.
  const name = settings?.imageAiVersionName ?? ''
  const chosen = aiImageVersions.find(({ versionName }) => versionName === name)
  // If the stored name matches no version, the cost comes from the first one marked as free. The
  // card's title still uses `chosen` and stays empty then. With no free version either, no cost is
  // shown.
  const payable = chosen ?? aiImageVersions.find(({ aiSettings }) => aiSettings?.isFreeModel)

  return (
    <AccordionCard title="Image Generator" value={chosen?.aiDetails?.title}>
      <CardDiv>
        <ModelFrame>
          <ImageModelSelect
            aiVersions={aiImageVersions}
            value={name}
            onValueChange={(imageAiVersionName) => saveChoice({ imageAiVersionName })}
          />
        </ModelFrame>
      </CardDiv>
      <CardDiv>
        <Row justifyContent="space-between" alignItems="center">
          <Text>Cost</Text>
          <Row gap="$1" alignItems="center">
            <Icon name="credits" />
            <Text color="$coreA8">{payable?.aiSettings?.generationCredits?.cost}</Text>
          </Row>
        </Row>
      </CardDiv>
    </AccordionCard>
  )
}

interface ImageModelSelectProps {
  aiVersions: AiVersion[]
  /** The name of a version, or nothing. */
  value: string
  onValueChange?: (versionName: string) => void
}

function ImageModelSelect({ aiVersions, value, onValueChange }: ImageModelSelectProps) {
  // Several versions can carry the same name. The first available one is preferred, then the first
  // of any kind, so that a model that is no longer available still shows its card.
  const named = aiVersions.filter(({ versionName }) => versionName === value)
  return (
    <ModelList
      models={aiVersions.map((aiVersion) => ({
        value: aiVersion.versionName,
        label: aiVersion.aiDetails?.title || 'AI Model',
        aiVersion,
      }))}
      value={value}
      chosen={named.find(({ available }) => available) ?? named[0]}
      onValueChange={(versionName) => onValueChange?.(versionName)}
    />
  )
}
