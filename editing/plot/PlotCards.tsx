import { AiInstructionsCard } from '../instructions/AiInstructionsCard'
import type { Adventure, Scenario } from '../../story-record/editFields'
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

/** The open plot components of an adventure or scenario. Each gets only what it shows, and is drawn when that changes. */
export function PlotCards({ plotDetails, content, fields, setFields }: PlotCardsProps) {
  return plotDetails.map((component) => {
    const { field, open, setOpen } = component
    const card = { plotDetails: component, setFields }
    if (!open) return null
    if (field === 'instructions') {
      return (
        <AiInstructionsCard
          key={field}
          adventure={content}
          instructions={fields.instructions}
          setFields={setFields}
          setOpen={setOpen}
          isCreateScenario={content.__typename === 'Scenario'}
        />
      )
    }
    if (field === 'storySummary') return <StorySummaryCard key={field} {...card} text={fields.storySummary} />
    return <PlotDetailsCard key={field} {...card} value={fields[field]} />
  })
}
