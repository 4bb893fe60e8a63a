import { useLayoutEffect } from 'react'

import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useEvent } from '../kit'
import { AdventureDetailsView } from './details/AdventureDetailsView'
import { AdventureEditPillSwitch } from './frame/AdventureEditPillSwitch'
import { EditorFrame } from './frame/EditorFrame'
import { useAdventureTab } from './frame/selectedTab'
import { StoryCardsBody } from './frame/StoryCardsBody'
import { TabBody } from './frame/TabBody'
import { GameplayView } from './plot/GameplayView'
import { EditorGate } from '../story-record/EditorGate'
import { AdventureTexts } from '../story-record/Texts'
import { useEditAdventure } from '../story-record/useEditAdventure'

export function EditAdventureScreen() {
  const { shortId, openingTab } = useRouteParams<'shortId' | 'openingTab'>()
  const { tab, selectTab } = useAdventureTab()
  const leavePage = useLeavePage()
  const { adventure, setAdventureFields, refetch, ...editor } = useEditAdventure(shortId)

  useLayoutEffect(() => {
    if (openingTab) selectTab(openingTab)
  }, [openingTab, selectTab])

  // The same function all the time: typing draws none of the buttons.
  const finish = useEvent(() => {
    void editor.updateAdventure()
    leavePage()
  })

  return (
    <EditorGate kind="adventure" story={adventure} isLoading={editor.loading} reload={refetch}>
      {(adventure) => (
        <EditorFrame
          title="Edit Adventure"
          story={adventure}
          tab={tab}
          finish={finish}
          pills={
            <AdventureEditPillSwitch
              activePill={tab}
              setActivePill={selectTab}
              storyCardCount={adventure.storyCards?.filter(({ deletedAt }) => !deletedAt).length}
              isAdventureOwner={adventure.isOwner}
            />
          }
        >
          <AdventureTexts adventure={adventure}>
            {(fields) => (
              <>
                <TabBody isSelected={tab === 'details'}>
                  <AdventureDetailsView {...{ adventure, fields, setAdventureFields }} />
                </TabBody>
                <TabBody isSelected={tab === 'plot' || tab === 'setup'}>
                  <GameplayView {...{ adventure, fields, setAdventureFields }} />
                </TabBody>
              </>
            )}
          </AdventureTexts>
          <TabBody isSelected={tab === 'elements'}>
            <StoryCardsBody content={adventure} />
          </TabBody>
        </EditorFrame>
      )}
    </EditorGate>
  )
}
