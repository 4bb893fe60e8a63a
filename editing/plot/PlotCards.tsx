import { AiInstructionsCard } from '../instructions/AiInstructionsCard'
import type { Adventure, Scenario } from '../record/editFields'
import type { PlotFields, SetPlotFields } from './plotComponents'
import { PlotDetailsCard } from './PlotDetailsCard'
import { StorySummaryCard } from './StorySummaryCard'
import type { PlotComponent } from './usePlotDetails'

interface PlotCardsProps {
  plotDetails: readonly PlotComponent[]
  content: Adventure | Scenario
  fields: PlotFields
  setFields: SetPlotFields
}

/** The open plot components of an adventure or scenario. */
export function PlotCards({ plotDetails, content, fields, setFields }: PlotCardsProps) {
  return plotDetails.map((component) => {
    const { field, open, setOpen } = component
    if (!open) return null
    if (field === 'instructions') {
      return (
        <AiInstructionsCard
          key={field}
          adventure={content}
          isCreateScenario={content.__typename === 'Scenario'}
          {...{ fields, setFields, setOpen }}
        />
      )
    }
    const Card = field === 'storySummary' ? StorySummaryCard : PlotDetailsCard
    return <Card key={field} plotDetails={component} fields={fields} setFields={setFields} />
  })
}
