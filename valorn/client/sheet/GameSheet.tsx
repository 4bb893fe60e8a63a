import type { ReactNode } from 'react'
import { Platform } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Column, Modal, ScrollView, TitledModal, useMedia, useWindowDimensions } from '../../../kit'
import type { GetProps } from '../../../kit'
import { SheetTabs, type SheetTabsProps } from './SheetTabs'

interface GameSheetProps<Tab extends string> {
  title: string
  icon?: string
  open: boolean
  setOpen: (open: boolean) => void
  disableDrag?: boolean
  adapt?: boolean
  maxWidth?: number
  /** The ways to look at the content. The sheet is equally high on each of them. */
  tabs?: SheetTabsProps<Tab>
  contentLabel?: string
  gap?: GetProps<typeof Modal.Content>['gap']
  children?: ReactNode
}

/** A modal about the game. Its title and its tabs stay in reach while the content scrolls. */
export function GameSheet<Tab extends string>({
  maxWidth = 800,
  tabs,
  contentLabel,
  gap = '$2',
  children,
  ...modal
}: GameSheetProps<Tab>) {
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const isSheet = isMobile && modal.adapt !== false
  const room =
    (isSheet ? height - top - ABOVE_SHEET : Math.min(height * 0.9, height - 2 * top, TALLEST)) - TITLE

  return (
    <TitledModal
      width="100%"
      maxWidth={maxWidth}
      // Lists go on to the window's edge.
      {...(isSheet && { marginBottom: 0 })}
      {...modal}
    >
      {tabs && (
        <Column height={TABS} justifyContent="center" paddingHorizontal="$1">
          <SheetTabs {...tabs} />
        </Column>
      )}
      <ScrollView
        // Each tab begins at its top.
        key={tabs?.active}
        flexGrow={0}
        // Whoever scrolls a list that opened with its search has no use for the keyboard over it.
        {...(Platform.OS !== 'web' && { keyboardDismissMode: 'on-drag' })}
        {...(tabs ? { height: room - TABS } : { maxHeight: room })}
        aria-label={contentLabel}
        role={contentLabel ? 'region' : undefined}
      >
        <Modal.Content
          gap={gap}
          {...(tabs && { paddingTop: '$1' })}
          {...(isSheet && { paddingBottom: '$7' })}
        >
          {children}
        </Modal.Content>
      </ScrollView>
    </TitledModal>
  )
}

/** What a sheet leaves of the page, with its handle. */
const ABOVE_SHEET = 72
const TITLE = 58
const TABS = 52
const TALLEST = 900
