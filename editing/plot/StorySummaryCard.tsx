import { memo } from 'react'
import { useStore } from 'zustand'

import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { PlotCard } from './PlotCard'
import type { SetPlotFields } from './plotComponents'
import { useRemoval } from './PlotDetailsCard'
import { PlotTextArea } from './PlotTextArea'
import type { PlotComponent } from './usePlotDetails'

interface StorySummaryCardProps {
  plotDetails: PlotComponent
  text: string
  setFields: SetPlotFields
}

/** Edits the summary, which the service may also write by itself while the story goes on. */
export const StorySummaryCard = memo(function StorySummaryCard({
  plotDetails,
  text,
  setFields,
}: StorySummaryCardProps) {
  const { title, placeholder } = plotDetails
  const isBusy = useStore(gameDisplayState, ({ actionLoading }) => actionLoading)
  const removal = useRemoval(plotDetails)
  const remove = () =>
    removal({
      title: `Delete ${title}`,
      description: `Are you sure you want to delete ${title}? If the Auto Summarization setting is on it will be regenerated after a few actions.`,
      clear: () => setFields({ storySummary: '' }),
    })
  return (
    <PlotCard title={title} isBusy={isBusy} remove={remove}>
      <PlotTextArea
        text={text}
        setText={(storySummary) => setFields({ storySummary })}
        placeholder={placeholder}
        maxLength={10_000}
        disabled={isBusy}
        aria-label={title}
      />
    </PlotCard>
  )
})
