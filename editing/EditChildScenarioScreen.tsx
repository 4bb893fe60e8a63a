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
import { EditorPage } from './frame/EditorPage'
import { ScenarioEditPillSwitch } from './frame/ScenarioEditPillSwitch'
import { StoryCardsBody } from './frame/StoryCardsBody'
import { TabBody } from './frame/TabBody'
import { SetupView } from './opening/SetupView'
import { EditorGate } from '../story-record/EditorGate'
import { ScenarioTexts } from '../story-record/Texts'
import { useEditScenario } from '../story-record/useEditScenario'

/** Edits one option of a multiple-choice scenario, which is a scenario of its own. */
export function EditChildScenarioScreen() {
  const { shortId } = useRouteParams<'shortId'>()
  const [tab, selectTab] = useState('plot')
  const leavePage = useLeavePage()
  const { scenario, type, setScenarioFields, isRootScenario, refetch, ...editor } = useEditScenario(shortId)

  return (
    <EditorGate
      kind="scenario"
      story={scenario}
      isLoading={editor.loading}
      reload={refetch}
      otherEditor={scenario && isRootScenario ? editPath(scenario) : undefined}
    >
      {(scenario) => (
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
      )}
    </EditorGate>
  )
}
