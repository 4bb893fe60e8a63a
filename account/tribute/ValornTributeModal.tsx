import { lazy, Suspense, useEffect, useEffectEvent, useState } from 'react'

import { useFlag } from '../../foundation/flags/useFlag'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useUser } from '../../foundation/user/useUser'
import { Modal } from '../../kit'

const ValornTributeModalContent = lazy(() => import('./ValornTributeModalContent'))

/** Asks for a tribute when the service says so, which is only once. */
export function ValornTributeModal() {
  const { user } = useUser()
  return user?.shouldPromptTribute && <Prompt />
}

function Prompt() {
  const { getFlagVariation } = useFlag()
  const { setSettings } = useSettings()
  const [isOpen, setOpen] = useState(true)

  const noteTime = useEffectEvent(() => void setSettings({ promptedTributeAt: new Date().toISOString() }))
  useEffect(() => noteTime(), [])

  if (getFlagVariation('tribute') !== 'true') return null
  return (
    <Modal
      open={isOpen}
      setOpen={setOpen}
      fullScreen
      padding={0}
      marginBottom={0}
      accessibilityLabel="Valorn's Tribute"
    >
      {isOpen && (
        <Suspense>
          <ValornTributeModalContent setOpen={setOpen} />
        </Suspense>
      )}
    </Modal>
  )
}
