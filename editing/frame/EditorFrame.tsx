import type { ReactNode } from 'react'

import { Box, Heading, Icon, Row } from '../../kit'
import { EditorPage } from './EditorPage'
import { SavedStatus } from './SavedStatus'
import { SaveButton } from './SaveButton'
import type { EditorTab } from './selectedTab'
import type { EditedStory } from './useIsStorySaved'

interface EditorFrameProps {
  title: string
  story: EditedStory
  tab: EditorTab
  pills: ReactNode
  finish: () => void
  /** Takes the place of the way back, the title and "Finish" on phones. */
  phoneHeader?: ReactNode
  /** The tabs' bodies. */
  children: ReactNode
}

/** What the editors of adventures and scenarios have around their tabs. */
export function EditorFrame({ title, story, tab, pills, finish, phoneHeader, children }: EditorFrameProps) {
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
          <Heading small inRow>
            {title}
          </Heading>
          <Box flex={1}>
            <SavedStatus story={story} />
          </Box>
          {action}
        </Row>
      }
    >
      {children}
    </EditorPage>
  )
}
