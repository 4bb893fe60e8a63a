import type { ReactNode } from 'react'

import { AdventureDetailsView } from '../../editing/details/AdventureDetailsView'
import { AdventureEditPillSwitch } from '../../editing/frame/AdventureEditPillSwitch'
import type { EditorTab } from '../../editing/frame/selectedTab'
import { TabBody } from '../../editing/frame/TabBody'
import { GameplayView } from '../../editing/plot/GameplayView'
import { AdventureTexts } from '../../story-record/Texts'
import { useEditAdventure } from '../../story-record/useEditAdventure'
import { Box, Column, useMedia } from '../../kit'
import { useGameplayState } from '../../play-host/gameplay/useGameplayState'
import { StoryCardsView } from '../../story-cards/list/StoryCardsView'
import { PanelScroll, type ScrollingProps } from './PanelScroll'
import { useStoredChoice } from './useStoredChoice'

/** The texts of the adventure that is played, as its editor has them. */
export function AdventurePage({ onScroll }: ScrollingProps) {
  const { isMobile } = useMedia()
  const played = useGameplayState().adventure
  const { adventure, setAdventureFields } = useEditAdventure(played?.shortId ?? '')
  const [pill, select] = useStoredChoice('settingsAdventureSelectedTab', (stored) => stored ?? 'plot')
  if (!adventure) return null

  const { storyCards, isOwner } = adventure
  // Only owners have the pill that leads away from the details.
  const selected = pill === 'details' && !isOwner ? 'plot' : pill

  return (
    <Column flex={1} paddingTop={isMobile ? '$1.5' : '$2.5'} gap="$2">
      <Box paddingHorizontal={isMobile ? '$1.5' : '$2.5'}>
        <AdventureEditPillSwitch
          activePill={selected as EditorTab}
          setActivePill={select}
          storyCardCount={storyCards?.filter(({ deletedAt }) => !deletedAt).length}
          isAdventureOwner={isOwner}
        />
      </Box>
      {selected === 'elements' && <StoryCardsView content={adventure} sidebar />}
      <AdventureTexts adventure={adventure}>
        {(fields) => (
          <>
            <Pane isSelected={selected === 'plot'} onScroll={onScroll}>
              <GameplayView {...{ adventure, fields, setAdventureFields }} />
            </Pane>
            <Pane isSelected={selected === 'details'} onScroll={onScroll}>
              <AdventureDetailsView {...{ adventure, fields, setAdventureFields }} />
            </Pane>
          </>
        )}
      </AdventureTexts>
    </Column>
  )
}

interface PaneProps extends ScrollingProps {
  isSelected: boolean
  children: ReactNode
}

/** Scrolls under the pills, which stay. */
function Pane({ isSelected, onScroll, children }: PaneProps) {
  const { isMobile } = useMedia()
  return (
    <TabBody isSelected={isSelected} flex={1} minHeight={0}>
      <PanelScroll onScroll={onScroll}>
        <Box paddingTop={8} paddingBottom={64} paddingHorizontal={isMobile ? '$1.5' : '$2.5'}>
          {children}
        </Box>
      </PanelScroll>
    </TabBody>
  )
}
