import type { ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { PageWrapper } from '../../foundation/navigation/PageWrapper'
import { Box, Column, Theme, useMediaFaster } from '../../kit'
import type { EditorTab } from './selectedTab'
import { useTabPlaces } from './useTabPlaces'

/** Room under a tablet's header for what it floats over, beside what the status bar takes. */
const HEADER_BAND = 96

interface EditorPageProps {
  title: string
  /** The one that shows. */
  tab: EditorTab
  /** Lead to the tabs. */
  pills: ReactNode
  /** Takes the place of the way back, the title and what stands beside them on phones. */
  header?: ReactNode
  headerRight?: ReactNode
  /** Stands above the pills on tablets, which have no bar. */
  tabletHeader: ReactNode
  /** The tabs' bodies. */
  children: ReactNode
}

/** The page of an editor, with its tabs in reach. */
export function EditorPage({ tab, pills, tabletHeader, children, ...bar }: EditorPageProps) {
  const { tablet } = useMediaFaster()
  const { top } = useSafeAreaInsets()
  const places = useTabPlaces(tab)
  return (
    <>
      <PageWrapper
        {...bar}
        {...places}
        removePaddingY={tablet}
        subHeader={
          <Box paddingHorizontal="$1" paddingBottom="$1">
            {pills}
          </Box>
        }
      >
        {tablet && <Box height={HEADER_BAND + top} />}
        <Box paddingTop="$1">
          <Theme name="core2">{children}</Theme>
        </Box>
        <LoginRequiredModal />
      </PageWrapper>
      {tablet && (
        <TabletHeader top={top}>
          {tabletHeader}
          {pills}
        </TabletHeader>
      )}
    </>
  )
}

const TabletHeader = ({ top, children }: { top: number; children: ReactNode }) => (
  <Box position="absolute" top={0} left={0} right={0} zIndex={2} alignItems="center" pointerEvents="box-none">
    <Column
      width="100%"
      maxWidth="$tablet"
      padding="$1.5"
      paddingTop={top}
      gap="$1"
      backgroundColor="$core3"
      borderBottomLeftRadius="$1"
      borderBottomRightRadius="$1"
      shadowColor="$blackA5"
      shadowRadius={16}
      shadowOffset={{ width: 0, height: 4 }}
    >
      {children}
    </Column>
  </Box>
)
