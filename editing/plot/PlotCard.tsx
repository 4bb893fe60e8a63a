import type { ReactNode } from 'react'

import { Button, Row, Text } from '../../kit'
import { EditorCard, EditorCardBar } from '../frame/EditorCard'

interface PlotCardProps {
  title: string
  subTitle?: string
  /** Takes the place of the title. */
  heading?: ReactNode
  /** The AI is at work on what the card holds. */
  isBusy?: boolean
  remove: () => void
  children: ReactNode
}

/** Frames an open plot component. */
export function PlotCard({ title, subTitle, heading, isBusy = false, remove, children }: PlotCardProps) {
  return (
    <EditorCard>
      <EditorCardBar>
        <Row flex={1} gap="$1" alignItems={heading ? 'center' : 'baseline'} opacity={isBusy ? 0.5 : 1}>
          {heading || (
            <>
              <Text large inRow role="heading" aria-level={2} flexShrink={0}>
                {title}
              </Text>
              {subTitle && (
                <Text color="$coreA8" numberOfLines={1} flexShrink={1}>
                  {subTitle}
                </Text>
              )}
            </>
          )}
        </Row>
        <Button
          circular
          theme="coreA0"
          aria-label="Delete"
          disabled={isBusy}
          opacity={isBusy ? 0.5 : 1}
          onPress={() => !isBusy && remove()}
        >
          <Button.Icon name="trash" />
        </Button>
      </EditorCardBar>
      {children}
    </EditorCard>
  )
}
