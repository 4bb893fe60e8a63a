import { useLayoutEffect } from 'react'

import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useEvent } from '../kit'
import { AdventureDetailsView } from './details/AdventureDetailsView'
import { AdventureEditPillSwitch } from './frame/AdventureEditPillSwitch'
import { EditorFrame } from './frame/EditorFrame'
import { EditorLoading } from './frame/EditorLoading'
import { useAdventureTab } from './frame/selectedTab'
import { StoryCardsBody } from './frame/StoryCardsBody'
import { TabBody } from './frame/TabBody'
import { useOwnersOnly } from './frame/useOwnersOnly'
import { GameplayView } from './plot/GameplayView'
import { AdventureTexts } from './record/Texts'
import { useEditAdventure } from './record/useEditAdventure'

export function EditAdventureScreen() {
  const { shortId, openingTab } = useRouteParams<'shortId' | 'openingTab'>()
  const { tab, selectTab } = useAdventureTab()
  const leavePage = useLeavePage()
  const { adventure, setAdventureFields, refetchContent, refetchState, ...editor } = useEditAdventure(shortId)
  const mayEdit = useOwnersOnly(adventure)

  useLayoutEffect(() => {
    if (openingTab) selectTab(openingTab)
  }, [openingTab, selectTab])

  // The same function all the time: typing draws none of the buttons.
  const finish = useEvent(() => {
    editor.updateAdventure()
    leavePage()
  })

  if (!adventure || !mayEdit) {
    const retry = () => void Promise.all([refetchContent(), refetchState()]).catch(() => {})
    return (
      <EditorLoading
        kind="adventure"
        isLoading={editor.loading || mayEdit === false}
        isMissing={editor.isMissing}
        retry={retry}
      />
    )
  }

  const { storyCards, isOwner } = adventure
  return (
    <EditorFrame
      title="Edit Adventure"
      tab={tab}
      hasUnsavedChanges={editor.hasUnsavedChanges}
      saving={editor.saving}
      finish={finish}
      pills={
        <AdventureEditPillSwitch
          activePill={tab}
          setActivePill={selectTab}
          storyCardCount={storyCards?.filter(({ deletedAt }) => !deletedAt).length}
          isAdventureOwner={isOwner}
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
  )
}
