import type { ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Column, Modal, ScrollView, TitledModal, useMedia, useWindowDimensions } from '../../../kit'
import type { GetProps } from '../../../kit'

interface GameSheetProps {
  title: string
  icon?: string
  open: boolean
  setOpen: (open: boolean) => void
  disableDrag?: boolean
  adapt?: boolean
  maxWidth?: number
  /** Stays in place while the content scrolls. */
  head?: ReactNode
  /** Of the part that scrolls. A sheet with tabs is equally high on each of them. */
  isTall?: boolean
  contentLabel?: string
  gap?: GetProps<typeof Modal.Content>['gap']
  children?: ReactNode
}

/** A modal about the game. Its title, and what heads it, are always in reach. */
export function GameSheet({
  maxWidth = 800,
  head,
  isTall = false,
  contentLabel,
  gap = '$2',
  children,
  ...modal
}: GameSheetProps) {
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const isSheet = isMobile && modal.adapt !== false
  const room = (isSheet ? height - top - ABOVE_SHEET : Math.min(height * 0.9, TALLEST)) - TITLE
  const contentHeight = head ? room - HEAD : room

  return (
    <TitledModal width={isMobile && !isSheet ? '94%' : '100%'} maxWidth={maxWidth} {...modal}>
      {head && (
        <Column height={HEAD} justifyContent="center" paddingHorizontal="$2">
          {head}
        </Column>
      )}
      <ScrollView
        flexGrow={0}
        {...(isTall ? { height: contentHeight } : { maxHeight: contentHeight })}
        aria-label={contentLabel}
        role={contentLabel ? 'region' : undefined}
        keyboardShouldPersistTaps="handled"
        nestedScrollEnabled
      >
        <Modal.Content gap={gap} {...(head && { paddingTop: '$1' })}>
          {children}
        </Modal.Content>
      </ScrollView>
    </TitledModal>
  )
}

/** What a sheet leaves of the page, with its handle. */
const ABOVE_SHEET = 96
const TITLE = 58
const HEAD = 52
const TALLEST = 900
