import { AdventureDetailsView } from '../../editing/details/AdventureDetailsView'
import { AdventureEditPillSwitch } from '../../editing/frame/AdventureEditPillSwitch'
import type { EditorTab } from '../../editing/frame/selectedTab'
import { TabBody } from '../../editing/frame/TabBody'
import { GameplayView } from '../../editing/plot/GameplayView'
import { AdventureTexts } from '../../editing/record/Texts'
import { useEditAdventure } from '../../editing/record/useEditAdventure'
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
  const space = isMobile ? '$1.5' : '$2.5'

  return (
    <Column flex={1} padding={space} paddingHorizontal={selected === 'elements' ? 0 : space} gap="$2">
      <Box paddingHorizontal={selected === 'elements' ? space : 0}>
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
            <TabBody isSelected={selected === 'plot'}>
              <PanelScroll onScroll={onScroll}>
                <Box paddingTop={8} paddingBottom={64}>
                  <GameplayView {...{ adventure, fields, setAdventureFields }} />
                </Box>
              </PanelScroll>
            </TabBody>
            <TabBody isSelected={selected === 'details'}>
              <PanelScroll onScroll={onScroll}>
                <Box paddingTop={8} paddingBottom={64}>
                  <AdventureDetailsView {...{ adventure, fields, setAdventureFields }} />
                </Box>
              </PanelScroll>
            </TabBody>
          </>
        )}
      </AdventureTexts>
    </Column>
  )
}
