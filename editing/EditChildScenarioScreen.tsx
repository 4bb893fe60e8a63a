import { useState } from 'react'

import { BackButton } from '../foundation/navigation/BackButton'
import { editPath } from '../foundation/paths/storyPath'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { Box, Row } from '../kit'
import { Breadcrumb } from './child/Breadcrumb'
import { ChildEditor } from './child/ChildEditor'
import { ChildHeader } from './child/ChildHeader'
import { ScenarioDetailsView } from './details/ScenarioDetailsView'
import { EditorLoading } from './frame/EditorLoading'
import { EditorPage } from './frame/EditorPage'
import { ScenarioEditPillSwitch } from './frame/ScenarioEditPillSwitch'
import { StoryCardsBody } from './frame/StoryCardsBody'
import { TabBody } from './frame/TabBody'
import { useOtherEditor } from './frame/useOtherEditor'
import { useOwnersOnly } from './frame/useOwnersOnly'
import { SetupView } from './opening/SetupView'
import { ScenarioTexts } from './record/Texts'
import { useEditScenario } from './record/useEditScenario'

/** Edits one option of a multiple-choice scenario, which is a scenario of its own. */
export function EditChildScenarioScreen() {
  const { shortId } = useRouteParams<'shortId'>()
  const [tab, selectTab] = useState('plot')
  const leavePage = useLeavePage()
  const { scenario, type, setScenarioFields, isRootScenario, refetch, ...editor } = useEditScenario(shortId)
  const mayEdit = useOwnersOnly(scenario)
  const isRoot = useOtherEditor(mayEdit && isRootScenario && scenario ? editPath(scenario) : undefined)

  if (!scenario || !mayEdit || isRoot) {
    const isOnItsWay = editor.loading || mayEdit === false || isRoot
    return (
      <EditorLoading
        kind="scenario"
        isLoading={isOnItsWay}
        isMissing={editor.isMissing}
        retry={() => void refetch().catch(() => {})}
      />
    )
  }

  return (
    <EditorPage
      title={scenario.title || 'Untitled Scenario'}
      tab={tab}
      header={
        <Row flex={1} alignItems="center" gap="$1">
          <BackButton />
          <Breadcrumb scenario={scenario} leave={leavePage} />
          <Box width={40} />
        </Row>
      }
      tabletHeader={<ChildHeader scenario={scenario} saving={editor.saving} leave={leavePage} />}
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
            {tab === 'plot' && (
              <ChildEditor>
                <SetupView {...{ scenario, fields, setScenarioFields, isRootScenario }} />
              </ChildEditor>
            )}
          </>
        )}
      </ScenarioTexts>
      {tab === 'elements' && <StoryCardsBody content={scenario} />}
    </EditorPage>
  )
}
