import { Column } from '../../kit'
import type { Adventure, AdventureFields } from '../../story-record/editFields'
import { PlotCards } from './PlotCards'
import { PlotDetailsEmpty } from './PlotDetailsEmpty'
import { PlotDetailsMenu } from './PlotDetailsMenu'
import { usePlotDetails } from './usePlotDetails'

interface GameplayViewProps {
  adventure: Adventure
  fields: AdventureFields
  setAdventureFields: (changes: Partial<AdventureFields>) => void
}

/** What the AI is told about an adventure. */
export function GameplayView({ adventure, fields, setAdventureFields }: GameplayViewProps) {
  const plotDetails = usePlotDetails(fields)
  return (
    <Column gap="$2">
      <Column gap="$1">
        <PlotCards
          plotDetails={plotDetails}
          content={adventure}
          fields={fields}
          setFields={setAdventureFields}
        />
        {plotDetails.every(({ open }) => !open) && <PlotDetailsEmpty />}
      </Column>
      {plotDetails.some(({ open }) => !open) && <PlotDetailsMenu plotDetails={plotDetails} />}
    </Column>
  )
}
