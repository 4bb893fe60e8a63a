import { memo } from 'react'

import { PillSwitch } from '../../kit'
import type { EditorTab } from './selectedTab'

interface AdventureEditPillSwitchProps {
  activePill: EditorTab
  setActivePill: (tab: EditorTab) => void
  storyCardCount?: number
  isAdventureOwner?: boolean
}

export const AdventureEditPillSwitch = memo(function AdventureEditPillSwitch({
  activePill,
  setActivePill,
  storyCardCount,
  isAdventureOwner = false,
}: AdventureEditPillSwitchProps) {
  const pill = (tab: EditorTab) => ({
    theme: 'coreA1' as const,
    isActive: activePill === tab,
    onPress: () => setActivePill(tab),
  })
  return (
    <PillSwitch>
      <PillSwitch.Pill {...pill('plot')} label="plot" pillIcon="details" />
      <PillSwitch.Pill {...pill('elements')} label="Story Cards" pillIcon="assets" value={storyCardCount} />
      {isAdventureOwner && <PillSwitch.Pill {...pill('details')} label="details" pillIcon="list" />}
    </PillSwitch>
  )
})
