import { useRouter } from 'expo-router'

import { useDeleteContent } from '../discovery/actions/trash'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { editPath, storyPath } from '../foundation/paths/storyPath'
import { Box, Button, Row, Text } from '../kit'
import { ScenarioDetailsView } from './details/ScenarioDetailsView'
import { EditorFrame } from './frame/EditorFrame'
import { EditorLoading } from './frame/EditorLoading'
import { SaveButton } from './frame/SaveButton'
import { ScenarioEditPillSwitch } from './frame/ScenarioEditPillSwitch'
import { useScenarioTab } from './frame/selectedTab'
import { StoryCardsBody } from './frame/StoryCardsBody'
import { TabBody } from './frame/TabBody'
import { useOtherEditor } from './frame/useOtherEditor'
import { useOwnersOnly } from './frame/useOwnersOnly'
import { SetupView } from './opening/SetupView'
import type { Scenario } from './record/editFields'
import { useEditScenario } from './record/useEditScenario'

export function EditScenarioScreen() {
  const { shortId, new: isNew } = useRouteParams<'shortId' | 'new'>()
  const { tab, selectTab } = useScenarioTab()
  const { scenario, fields, setScenarioFields, isRootScenario, refetch, ...editor } = useEditScenario(shortId)
  const mayEdit = useOwnersOnly(scenario)
  // An option of a multiple-choice scenario has an editor of its own.
  const isChild = useOtherEditor(
    mayEdit && !isRootScenario && scenario ? `${editPath(scenario)}/child` : undefined,
  )
  const router = useRouter()
  const leavePage = useLeavePage()
  const deleteContent = useDeleteContent()

  if (!scenario || !fields || !mayEdit || isChild) {
    const isOnItsWay = editor.loading || mayEdit === false || isChild
    return (
      <EditorLoading
        kind="scenario"
        isLoading={isOnItsWay}
        isMissing={editor.isMissing}
        retry={() => void refetch().catch(() => {})}
      />
    )
  }

  /** Out of the editor, and out of the templates that it was opened from. */
  const leaveNewScenario = () => (router.canDismiss() ? router.dismiss(2) : router.replace('/'))

  function finish() {
    editor.updateScenario()
    if (isNew !== 'true') return leavePage()
    leaveNewScenario()
    router.push(storyPath(scenario as Scenario))
  }

  const cancel = () =>
    deleteContent({
      content: scenario,
      onDelete() {
        editor.dropChanges()
        leaveNewScenario()
      },
    })

  return (
    <EditorFrame
      title="Edit Scenario"
      hasUnsavedChanges={editor.hasUnsavedChanges}
      saving={editor.saving}
      finish={finish}
      phoneHeader={
        <Row flex={1} alignItems="center" justifyContent="space-between">
          {isNew === 'true' ? (
            <Button theme="coreA1" onPress={cancel}>
              <Button.Text>Cancel</Button.Text>
            </Button>
          ) : (
            <Box />
          )}
          <Box position="absolute" left={96} right={96} pointerEvents="none">
            <Text numberOfLines={1} textAlign="center">
              {scenario.title || 'Untitled Scenario'}
            </Text>
          </Box>
          <SaveButton finish={finish} />
        </Row>
      }
      pills={
        <ScenarioEditPillSwitch
          fields={fields}
          scenario={scenario}
          activePill={tab}
          setActivePill={selectTab}
        />
      }
    >
      <TabBody isSelected={tab === 'details'}>
        <ScenarioDetailsView scenario={scenario} fields={fields} setScenarioFields={setScenarioFields} />
      </TabBody>
      <TabBody isSelected={tab === 'plot'}>
        <SetupView
          scenario={scenario}
          fields={fields}
          setScenarioFields={setScenarioFields}
          isRootScenario={isRootScenario}
        />
      </TabBody>
      <TabBody isSelected={tab === 'elements'}>
        <StoryCardsBody content={scenario} />
      </TabBody>
    </EditorFrame>
  )
}
