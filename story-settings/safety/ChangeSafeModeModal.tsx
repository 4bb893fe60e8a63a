import { useState } from 'react'

import { useAiVersions } from '../../ai-models/useAiVersions'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { BusyButton, Button, chosen, Icon, Modal, Row, Separator, Text, useEqualShare } from '../../kit'

/** The modes that every model can do, in this dialog's own words. */
const notes = {
  safe: 'Prevents sexual, hateful, violent, or triggering content',
  moderate: 'Reduces some sexual, hateful, violent, or triggering content',
}
const modes = Object.keys(notes) as (keyof typeof notes)[]

interface ChangeSafeModeModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** For people who want a model that can't do the mature safety mode while that mode is on. */
export function ChangeSafeModeModal({ open, setOpen }: ChangeSafeModeModalProps) {
  const saveChoice = useSaveChoice()
  const share = useEqualShare()
  const { changeToDefaultSafeModel, defaultSafeVersion: next } = useAiVersions()
  const [mode, setMode] = useState<keyof typeof notes>()

  const title = next?.available && next.aiDetails?.title
  const model = title ? ` to use ${title}, our AI model for both` : ''

  function proceed() {
    setOpen(false)
    void saveChoice({ safeModeSetting: mode })
    changeToDefaultSafeModel()
    setMode(undefined)
  }

  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Change your safety settings to continue">
      <Modal.Question
        title="Change your safety settings to continue"
        icon={<Icon name="circle_info" extraLarge color="$primary" />}
      >
        <Text large textAlign="center">
          {`Select one of the settings below${model}`}
        </Text>
        <Separator alignSelf="stretch" borderColor="$blackA3" />
        <Row alignSelf="stretch" gap={24}>
          {modes.map((one) => (
            <Button
              key={one}
              {...share}
              theme={one === mode ? 'primaryA' : 'coreA1'}
              {...chosen(one === mode)}
              onPress={() => setMode(one)}
            >
              <Button.Text>{one.toUpperCase()}</Button.Text>
            </Button>
          ))}
        </Row>
        {mode && <Text textAlign="center">{notes[mode]}</Text>}
      </Modal.Question>
      <Modal.Footer stacked>
        <BusyButton theme="primary" label="CONTINUE" disabled={!mode} onPress={proceed} />
        <Button onPress={() => setOpen(false)}>
          <Button.Text>CANCEL</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
