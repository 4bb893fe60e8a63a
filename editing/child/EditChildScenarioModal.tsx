import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Box, Column, Modal, ScrollView, TitledModal, useKeyboardFoot, useWindowDimensions } from '../../kit'
import { StoryCardsView } from '../../story-cards/list/StoryCardsView'
import { ScenarioDetailsView } from '../details/ScenarioDetailsView'
import { ScenarioEditPillSwitch } from '../frame/ScenarioEditPillSwitch'
import { SetupView } from '../opening/SetupView'
import { EditorGate } from '../../story-record/EditorGate'
import { ScenarioTexts } from '../../story-record/Texts'
import { useEditScenario } from '../../story-record/useEditScenario'
import { TemplateContent } from '../templates/TemplateContent'
import { ChildHeader } from './ChildHeader'

/** The scenario to edit, or none yet. */
export type Opened = { shortId?: string; new?: boolean } | null
type State = readonly [opened: Opened, setOpened: (opened: Opened) => void]

const frame = {
  width: '$64',
  backgroundColor: '$core0',
  borderWidth: 1,
  borderColor: '$coreA2',
} as const

/** Edits a scenario above another one's editor. */
export function EditChildScenarioModal({ state }: { state: State }) {
  const [opened, setOpened] = state
  const modal = { ...frame, open: opened !== null, setOpen: () => setOpened(null) }
  if (opened?.new && !opened.shortId) {
    return (
      <TitledModal title="New Scenario" minHeight="$64" {...modal}>
        <Modal.Content>
          <TemplateContent />
        </Modal.Content>
      </TitledModal>
    )
  }
  return (
    <Modal accessibilityLabel="Edit Scenario" {...modal}>
      {opened?.shortId && <EditScenarioModalContent state={state} />}
    </Modal>
  )
}

const BODY_HEIGHT = 512
/** What stands above the body, with the dialog's edges. */
const HEAD_HEIGHT = 120

export function EditScenarioModalContent({ state: [opened, setOpened] }: { state: State }) {
  const [tab, selectTab] = useState('plot')
  const { scenario, type, setScenarioFields, isRootScenario, refetch, ...editor } = useEditScenario(
    opened?.shortId,
  )
  const close = () => setOpened(null)

  // While somebody types, the dialog ends above the keyboard.
  const { top } = useSafeAreaInsets()
  const room = useWindowDimensions().height - useKeyboardFoot() - top - HEAD_HEIGHT
  const height = Math.min(BODY_HEIGHT, room)

  return (
    <EditorGate kind="scenario" story={scenario} isLoading={editor.loading} reload={refetch} leave={close}>
      {(scenario) => (
        <>
          <Column gap="$1" padding="$1">
            <ChildHeader scenario={scenario} saving={editor.saving} leave={close} />
            <ScenarioEditPillSwitch
              fields={{ type }}
              scenario={scenario}
              activePill={tab}
              setActivePill={selectTab}
            />
          </Column>
          {tab === 'elements' ? (
            <Box height={height}>
              <StoryCardsView content={scenario} />
            </Box>
          ) : (
            <ScrollView height={height}>
              <Box padding="$1">
                <ScenarioTexts scenario={scenario}>
                  {(fields) =>
                    tab === 'plot' ? (
                      <SetupView {...{ scenario, fields, setScenarioFields, isRootScenario }} />
                    ) : (
                      <ScenarioDetailsView {...{ scenario, fields, setScenarioFields }} />
                    )
                  }
                </ScenarioTexts>
              </Box>
            </ScrollView>
          )}
        </>
      )}
    </EditorGate>
  )
}
