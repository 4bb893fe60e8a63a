import { useEffect, useState } from 'react'

import { isConfirmedOver18, Over18Modal } from '../../discovery/ratings/Over18Modal'
import { useAiVersions } from '../../ai-models/useAiVersions'
import { useAccess } from '../../foundation/access/useAccess'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, chosen, Row, useEqualShare } from '../../kit'
import { ChangeAIModal } from './ChangeAIModal'
import { safeModeOptions, type SafeMode } from './safeModeOptions'

/** Sets how much the AI holds back in the person's stories. */
export function SafeModeSelect() {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  const { requireVerify } = useAccess()
  const { sendUserEvent } = useEvents()
  const { activeAiVersion } = useAiVersions()
  const share = useEqualShare()
  const [isOver18, setOver18] = useState(false)
  const [isAskingAge, setAskingAge] = useState(false)
  const [isChangingModel, setChangingModel] = useState(false)

  useEffect(() => {
    isConfirmedOver18().then(setOver18, (error) => console.warn('Reading the age check failed:', error))
  }, [])

  function apply(mode: SafeMode) {
    if (!requireVerify()) return
    sendUserEvent({ eventName: 'ai_safety_setting_changed', eventVariation: mode })
    void saveChoice({ safeModeSetting: mode })
  }

  function selectMature() {
    if (activeAiVersion?.aiSettings?.isSafeModel) setChangingModel(true)
    else apply('mature')
  }

  function select(mode: SafeMode) {
    if (mode !== 'mature') apply(mode)
    else if (isOver18) selectMature()
    else setAskingAge(true)
  }

  return (
    <>
      <Row gap="$1">
        {safeModeOptions.map(({ mode }) => {
          const isCurrent = mode === settings?.safeModeSetting
          return (
            <Button
              key={mode}
              {...share}
              theme={isCurrent ? 'primary' : 'coreA1'}
              {...chosen(isCurrent)}
              onPress={() => select(mode)}
            >
              <Button.Text>{mode.toUpperCase()}</Button.Text>
            </Button>
          )
        })}
      </Row>
      <Over18Modal open={isAskingAge} setOpen={setAskingAge} selectMature={selectMature} />
      <ChangeAIModal open={isChangingModel} setOpen={setChangingModel} onChange={() => setAskingAge(false)} />
    </>
  )
}
