import type { ReactNode } from 'react'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { PageWrapper } from '../../foundation/navigation/PageWrapper'
import { Box, Theme, useMediaFaster } from '../../kit'
import type { GetProps } from '../../kit'
import { SavedStatus } from './SavedStatus'
import { SaveButton } from './SaveButton'
import { TabletHeader, TabletHeaderSpace } from './TabletHeader'

interface EditorFrameProps extends GetProps<typeof SavedStatus> {
  title: string
  pills: ReactNode
  finish: () => void
  /** Takes the place of the way back, the title and "Finish" on phones. */
  phoneHeader?: ReactNode
  /** The tabs' bodies. */
  children: ReactNode
}

/** What the editors of adventures and scenarios have around their tabs. */
export function EditorFrame({ title, pills, finish, phoneHeader, children, ...status }: EditorFrameProps) {
  const { tablet } = useMediaFaster()
  const action = <SaveButton finish={finish} />
  return (
    <>
      <PageWrapper
        title={title}
        removePaddingY={tablet}
        header={phoneHeader}
        headerRight={action}
        subHeader={
          <Box paddingHorizontal="$1" paddingBottom="$1">
            {pills}
          </Box>
        }
      >
        {tablet && <TabletHeaderSpace />}
        <Box paddingTop="$1">
          <Theme name="core2">{children}</Theme>
        </Box>
        <LoginRequiredModal />
      </PageWrapper>
      {tablet && (
        <TabletHeader title={title} status={<SavedStatus {...status} />} action={action} pills={pills} />
      )}
    </>
  )
}
