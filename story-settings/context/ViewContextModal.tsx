import { useState } from 'react'

import { useOpening } from '../../foundation/modals/useOpening'
import { Modal } from '../../kit'
import { ViewMemoriesModal } from './memories/ViewMemoriesModal'
import { useContextRecord } from './record/useContextRecord'
import type { TokenViewerState } from './tokens/tokenViewerState'
import { ViewTokensModal } from './tokens/ViewTokensModal'
import { ViewContextModalContent } from './ViewContextModalContent'

interface ViewContextModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Explains what the AI was given to read for the latest action, and what no longer fitted. */
export function ViewContextModal({ open, setOpen }: ViewContextModalProps) {
  const record = useContextRecord()
  const opening = useOpening(open)
  const [memoriesModalOpen, setMemoriesModalOpen] = useState(false)
  const [tokenViewerState, setTokenViewerState] = useState<TokenViewerState | null>(null)

  return (
    <>
      <Modal
        adapt={false}
        open={open}
        setOpen={setOpen}
        accessibilityLabel="View Context"
        width="98%"
        maxWidth={420}
        margin="$1"
        overflow="hidden"
      >
        {record && (
          <ViewContextModalContent
            key={opening}
            record={record}
            setOpen={setOpen}
            setTokenViewerState={setTokenViewerState}
            setMemoriesModalOpen={setMemoriesModalOpen}
          />
        )}
      </Modal>
      <ViewMemoriesModal
        open={memoriesModalOpen}
        setOpen={setMemoriesModalOpen}
        setTokenViewerState={setTokenViewerState}
      />
      <ViewTokensModal state={tokenViewerState} setState={setTokenViewerState} />
    </>
  )
}
