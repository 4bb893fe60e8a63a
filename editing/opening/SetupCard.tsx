import type { ReactNode } from 'react'

import { Column, Row, Text } from '../../kit'
import type { GetProps } from '../../kit'
import { EditorCard, EditorCardBar } from '../frame/EditorCard'

interface SetupCardProps extends GetProps<typeof Column> {
  title: string
  subTitle?: string
  toolbarRight?: ReactNode
}

/** Frames whatever a scenario opens with. */
export function SetupCard({ title, subTitle, toolbarRight, children, ...body }: SetupCardProps) {
  return (
    <EditorCard>
      <EditorCardBar>
        <Row flex={1} gap="$1" alignItems="baseline">
          <Text large inRow role="heading" aria-level={3} numberOfLines={1} flexShrink={1}>
            {title}
          </Text>
          {subTitle && (
            <Text large inRow color="$coreA8" numberOfLines={1} flexShrink={1}>
              {subTitle}
            </Text>
          )}
        </Row>
        {toolbarRight}
      </EditorCardBar>
      <Column {...body}>{children}</Column>
    </EditorCard>
  )
}
