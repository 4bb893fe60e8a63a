import type { ReactNode } from 'react'

import { PageWrapper } from '../../foundation/navigation/PageWrapper'
import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { Button, Column, Heading, Row, useMedia } from '../../kit'

interface SettingsPageWrapperProps {
  title: string
  /** The page lies behind another one of the settings. */
  back?: boolean
  removePaddingX?: boolean
  children?: ReactNode
}

/** The frame of every settings page. Phones show title and way back in their bar. */
export function SettingsPageWrapper({
  title,
  back = false,
  removePaddingX = false,
  children,
}: SettingsPageWrapperProps) {
  const { tablet } = useMedia()
  const leave = useLeavePage()
  return (
    <PageWrapper title={title} size="$laptop" removePaddingX={removePaddingX}>
      {tablet && (
        <Row alignItems="center" gap="$3" marginBottom="$3" paddingHorizontal={removePaddingX ? '$3' : 0}>
          <Button
            theme="coreA1"
            aria-label="back"
            // Unseen it keeps its place, so that all titles begin at the same line.
            {...(!back && { opacity: 0, disabled: true, tabIndex: -1, 'aria-hidden': true })}
            onPress={leave}
          >
            <Button.Icon name="arrow_left" />
            <Button.Text>Back</Button.Text>
          </Button>
          <Heading extraLarge>{title}</Heading>
        </Row>
      )}
      <Column gap="$2">{children}</Column>
    </PageWrapper>
  )
}
