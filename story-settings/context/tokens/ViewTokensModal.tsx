import { useState } from 'react'

import { useLastShown } from '../../../foundation/modals/useLastShown'
import { Box, Column, Heading, Modal, PillSwitch, Row } from '../../../kit'
import { ViewerModal } from '../ViewerModal'
import { labelOf } from './labelOf'
import { TextView } from './TextView'
import { TokensView } from './TokensView'
import type { SetTokenViewerState, TokenViewerState } from './tokenViewerState'
import { useMemoryText } from './useMemoryText'

interface ViewTokensModalProps {
  state: TokenViewerState | null
  setState: SetTokenViewerState
}

/** One piece of what the AI was given, as text or as the tokens that it reads. */
export function ViewTokensModal({ state, setState }: ViewTokensModalProps) {
  // It keeps what it shows while it closes.
  const shown = useLastShown(state)
  return (
    <ViewerModal open={state !== null} setOpen={() => setState(null)} accessibilityLabel="Tokens">
      {shown && <ViewTokensModalContent state={shown} setState={setState} />}
    </ViewerModal>
  )
}

function ViewTokensModalContent({ state, setState }: ViewTokensModalProps & { state: TokenViewerState }) {
  const [view, setView] = useState<'text' | 'tokens'>('text')
  const memory = useMemoryText(state, setState)
  const { heading, color } = labelOf(state.data)

  function showTokens() {
    memory.setEditing(false)
    setView('tokens')
  }

  return (
    <>
      <Column gap="$1.5" padding="$2">
        <Row alignItems="center" gap="$1">
          <Box width="$2" height="$2" borderRadius="$2" backgroundColor={color} />
          <Heading extraSmall inRow flex={1} numberOfLines={1}>
            {heading}
          </Heading>
          <Modal.CloseButton theme="coreA1" width="$4" height="$4" setOpen={() => setState(null)} />
        </Row>
        <PillSwitch>
          <PillSwitch.Pill
            theme="coreA1"
            label="Text"
            isActive={view === 'text'}
            onPress={() => setView('text')}
          />
          <PillSwitch.Pill theme="coreA1" label="Tokens" isActive={view === 'tokens'} onPress={showTokens} />
        </PillSwitch>
      </Column>
      <Column
        flex={1}
        overflow="hidden"
        backgroundColor="$core0"
        $tablet={{ margin: 4, marginTop: 0, borderBottomLeftRadius: 12, borderBottomRightRadius: 12 }}
      >
        {view === 'text' ? <TextView memory={memory} /> : <TokensView text={memory.text} />}
      </Column>
    </>
  )
}
