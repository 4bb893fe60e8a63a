import type { ReactNode } from 'react'

import { Box, Heading, Icon, Row } from '../../kit'
import type { GetProps } from '../../kit'
import { EditorPage } from './EditorPage'
import { SavedStatus } from './SavedStatus'
import { SaveButton } from './SaveButton'
import type { EditorTab } from './selectedTab'

interface EditorFrameProps extends GetProps<typeof SavedStatus> {
  title: string
  tab: EditorTab
  pills: ReactNode
  finish: () => void
  /** Takes the place of the way back, the title and "Finish" on phones. */
  phoneHeader?: ReactNode
  /** The tabs' bodies. */
  children: ReactNode
}

/** What the editors of adventures and scenarios have around their tabs. */
export function EditorFrame({
  title,
  tab,
  pills,
  finish,
  phoneHeader,
  children,
  ...status
}: EditorFrameProps) {
  const action = <SaveButton finish={finish} />
  return (
    <EditorPage
      title={title}
      tab={tab}
      pills={pills}
      header={phoneHeader}
      headerRight={action}
      tabletHeader={
        <Row alignItems="center" gap="$1.5">
          <Icon name="pencil" />
          <Heading small>{title}</Heading>
          <Box flex={1}>
            <SavedStatus {...status} />
          </Box>
          {action}
        </Row>
      }
    >
      {children}
    </EditorPage>
  )
}
