/*
 * Draws the pills that switch an adventure editor between its tabs. The chosen tab is held by the
 * caller: a press only reports the tab's name, and the highlight follows activePill.
 */
import { memo } from 'react'

import { PillSwitch } from '../../kit'
import { EditorPill } from './EditorPill'
import type { EditorTab } from './selectedTab'

interface AdventureEditPillSwitchProps {
  activePill: EditorTab
  setActivePill: (tab: EditorTab) => void
  storyCardCount?: number
  isAdventureOwner?: boolean
}

/**
 * The memo skips a redraw only while setActivePill stays the same function between the caller's
 * drawings.
 */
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
      <EditorPill {...pill('plot')} label="plot" pillIcon="details" />
      <EditorPill {...pill('elements')} label="Story Cards" pillIcon="assets" value={storyCardCount} />
      {isAdventureOwner && <EditorPill {...pill('details')} label="details" pillIcon="list" />}
    </PillSwitch>
  )
})
