import { useRouter } from 'expo-router'

import { useDeleteContent } from '../discovery/actions/trash'
import { editPath, storyPath } from '../foundation/paths/storyPath'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { unsavedOf } from '../foundation/saving/unsaved'
import { Box, Button, Row, Text, useEvent } from '../kit'
import type { ScenarioFields } from '../story-record/editFields'
import { EditorGate } from '../story-record/EditorGate'
import { scenarioSaver } from '../story-record/savers'
import { ScenarioTexts } from '../story-record/Texts'
import { useEditScenario } from '../story-record/useEditScenario'
import { ChildEditor } from './child/ChildEditor'
import { ScenarioDetailsView } from './details/ScenarioDetailsView'
import { EditorFrame } from './frame/EditorFrame'
import { SaveButton } from './frame/SaveButton'
import { ScenarioEditPillSwitch } from './frame/ScenarioEditPillSwitch'
import { useScenarioTab } from './frame/selectedTab'
import { StoryCardsBody } from './frame/StoryCardsBody'
import { TabBody } from './frame/TabBody'
import { SetupView } from './opening/SetupView'

export function EditScenarioScreen() {
  const { shortId, new: isNew } = useRouteParams<'shortId' | 'new'>()
  const { tab: lastTab, selectTab } = useScenarioTab()
  const { scenario, type, setScenarioFields, isRootScenario, refetch, ...editor } = useEditScenario(shortId)
  // A scenario with choices leaves the story cards to them.
  const tab = lastTab === 'elements' && type === 'multipleChoice' ? 'plot' : lastTab
  const router = useRouter()
  const leavePage = useLeavePage()
  const deleteContent = useDeleteContent()

  /** Out of the editor, and out of the templates that it was opened from. */
  const leaveNewScenario = () => (router.canDismiss() ? router.dismiss(2) : router.replace('/'))

  // The same functions all the time: typing draws none of the buttons.
  const finish = useEvent(() => {
    void editor.updateScenario()
    if (isNew !== 'true') return leavePage()
    leaveNewScenario()
    if (!scenario) return
    // A new title may only just be on its way.
    const { title = scenario.title } = unsavedOf<ScenarioFields>(scenarioSaver(scenario.shortId))
    router.push(storyPath({ ...scenario, title }))
  })
  const cancel = useEvent(() => {
    if (!scenario) return
    deleteContent({
      content: scenario,
      onDelete() {
        editor.dropChanges()
        leaveNewScenario()
      },
    })
  })

  return (
    <EditorGate
      kind="scenario"
      story={scenario}
      isLoading={editor.loading}
      reload={refetch}
      // An option of a multiple-choice scenario has an editor of its own.
      otherEditor={scenario && !isRootScenario ? `${editPath(scenario)}/child` : undefined}
    >
      {(scenario) => (
        <EditorFrame
          title="Edit Scenario"
          story={scenario}
          tab={tab}
          finish={finish}
          phoneHeader={
            <ScenarioBar
              title={scenario.title}
              finish={finish}
              cancel={isNew === 'true' ? cancel : undefined}
            />
          }
          pills={
            <ScenarioEditPillSwitch
              fields={{ type }}
              scenario={scenario}
              activePill={tab}
              setActivePill={selectTab}
            />
          }
        >
          <ScenarioTexts scenario={scenario}>
            {(fields) => (
              <>
                <TabBody isSelected={tab === 'details'}>
                  <ScenarioDetailsView {...{ scenario, fields, setScenarioFields }} />
                </TabBody>
                <TabBody isSelected={tab === 'plot'}>
                  <ChildEditor>
                    <SetupView {...{ scenario, fields, setScenarioFields, isRootScenario }} />
                  </ChildEditor>
                </TabBody>
              </>
            )}
          </ScenarioTexts>
          <TabBody isSelected={tab === 'elements'}>
            <StoryCardsBody content={scenario} />
          </TabBody>
        </EditorFrame>
      )}
    </EditorGate>
  )
}

interface ScenarioBarProps {
  title: string | null
  finish: () => void
  /** Only a new scenario can be cancelled. */
  cancel?: () => void
}

/** A phone's bar, without a way back that would not say what becomes of the scenario. */
function ScenarioBar({ title, finish, cancel }: ScenarioBarProps) {
  return (
    <Row flex={1} alignItems="center" justifyContent="space-between">
      {cancel ? (
        <Button theme="coreA1" onPress={cancel}>
          <Button.Text>Cancel</Button.Text>
        </Button>
      ) : (
        <Box />
      )}
      <Box position="absolute" left={96} right={96} pointerEvents="none">
        <Text numberOfLines={1} textAlign="center">
          {title || 'Untitled Scenario'}
        </Text>
      </Box>
      <SaveButton finish={finish} />
    </Row>
  )
}
