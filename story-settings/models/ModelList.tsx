import type { AiVersion } from '../../ai-models/AiVersion'
import { Column, Row, Select, styled } from '../../kit'
import { MODEL_CARD_HEIGHT, ModelCard } from './ModelCard'

/** Holds a list of models, and what belongs to the chosen one. */
export const ModelFrame = styled(Column, {
  borderWidth: 1,
  borderColor: '$coreA1',
  borderRadius: '$1',
  overflow: 'hidden',
})

interface ModelListProps {
  models: { value: string; label: string; aiVersion?: AiVersion }[]
  value: string
  /** What the closed list shows. */
  chosen?: AiVersion
  onValueChange: (value: string) => void
}

/** Offers models by their cards. */
export function ModelList({ models, value, chosen, onValueChange }: ModelListProps) {
  return (
    <Select
      items={models.map(({ aiVersion, ...model }) => ({
        ...model,
        face: <ModelCard aiVersion={aiVersion} />,
      }))}
      value={value}
      face={
        value ? (
          // A model that is gone leaves its place empty.
          <Row flex={1} height={MODEL_CARD_HEIGHT}>
            <ModelCard aiVersion={chosen} />
          </Row>
        ) : undefined
      }
      placeholder="Select a model"
      rowHeight={MODEL_CARD_HEIGHT}
      onValueChange={onValueChange}
      accessibilityLabel="Select an AI model"
      listLabel="AI Model selection"
      backgroundColor="transparent"
    />
  )
}
