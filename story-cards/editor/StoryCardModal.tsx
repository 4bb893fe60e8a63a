import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useLastShown } from '../../foundation/modals/useLastShown'
import { useOpening } from '../../foundation/modals/useOpening'
import { Modal, useKeyboardFoot, useMediaFaster, useWindowDimensions } from '../../kit'
import type { CardOwner, StoryCardRecord } from '../record/storyCard'
import { EditStoryCardContent } from './EditStoryCardContent'

/** The card to edit; one without an id is new. */
export type OpenedCard = { storyCard: Partial<StoryCardRecord> } | null

interface StoryCardModalProps {
  state: readonly [OpenedCard, (value: OpenedCard) => void]
  content: CardOwner
}

/** The editor of a card on wide windows. Each opening starts a fresh one. */
export function StoryCardModal({ state: [value, setValue], content }: StoryCardModalProps) {
  const { tablet } = useMediaFaster()
  const { height: windowHeight } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const keyboardFoot = useKeyboardFoot()
  const opening = useOpening(value)
  const shown = useLastShown(value)

  // While somebody types, the head of the dialog stays below the status bar.
  const height = Math.min(windowHeight - top - 100, windowHeight - keyboardFoot - 2 * top)
  const close = () => setValue(null)

  return (
    <Modal
      modal
      disableDrag
      accessibilityLabel="Story Card Edit Modal"
      open={value !== null}
      setOpen={close}
      width={tablet ? '$64' : '100%'}
      height={height}
    >
      {shown && (
        <EditStoryCardContent
          key={opening}
          storyCard={shown.storyCard}
          content={content}
          goBack={close}
          height={height}
        />
      )}
    </Modal>
  )
}
