import type { ReactNode } from 'react'

import { BackButton } from '../../foundation/navigation/BackButton'
import { Box, GlassBox, Row, useMedia } from '../../kit'

/** Keeps the way out, and the menu of a game, over the page. Narrow windows have a bar of their own. */
export function WideBar({ children }: { children?: ReactNode }) {
  const { isMobile } = useMedia()
  if (isMobile) return null
  return (
    <Box position="absolute" top={0} left={0} right={0} zIndex={2}>
      <GlassBox>
        <Row
          height="$barHeightDesktop"
          alignItems="center"
          gap="$2"
          paddingHorizontal="$2"
          backgroundColor="$barTint"
          borderBottomWidth={1}
          borderColor="$barBorder"
        >
          <BackButton />
          <Box flex={1}>{children}</Box>
        </Row>
      </GlassBox>
    </Box>
  )
}
