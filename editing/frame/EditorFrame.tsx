import type { ReactNode } from 'react'

import { Box, Heading, Icon, Row } from '../../kit'
import type { GetProps } from '../../kit'
import { EditorPage } from './EditorPage'
import { SavedStatus } from './SavedStatus'
import { SaveButton } from './SaveButton'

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
export function EditorFrame({ title, finish, phoneHeader, pills, children, ...status }: EditorFrameProps) {
  const action = <SaveButton finish={finish} />
  return (
    <EditorPage
      title={title}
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
