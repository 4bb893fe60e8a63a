/*
 * Floats a title, a status, an action and the tab pills over the top of a tablet's editor. The
 * header is positioned absolutely and takes no room in the layout, so a spacer of fixed height
 * goes with it. Touches beside the centred column pass through to the page.
 */
import type { ReactNode } from 'react'

import { Box, Column, Heading, Icon, Row } from '../../kit'

/** Room under the header for what it floats over. */
const HEADER_BAND = 112

interface TabletHeaderProps {
  title: string
  status: ReactNode
  action: ReactNode
  pills: ReactNode
}

/** What a tablet's editor has in place of a phone's bar. */
export function TabletHeader({ title, status, action, pills }: TabletHeaderProps) {
  return (
    <Box
      position="absolute"
      top={0}
      left={0}
      right={0}
      zIndex={2}
      alignItems="center"
      pointerEvents="box-none"
    >
      <Column
        width="100%"
        maxWidth="$tablet"
        padding="$1.5"
        gap="$1"
        backgroundColor="$core3"
        borderBottomLeftRadius="$1"
        borderBottomRightRadius="$1"
        shadowColor="$blackA5"
        shadowRadius={16}
        shadowOffset={{ width: 0, height: 4 }}
      >
        <Row alignItems="center" gap="$1.5">
          <Icon name="pencil" />
          <Heading small>{title}</Heading>
          <Box flex={1}>{status}</Box>
          {action}
        </Row>
        {pills}
      </Column>
    </Box>
  )
}

/**
 * Belongs at the top of the content under the header. Its height isn't measured, so a taller
 * header needs a larger HEADER_BAND.
 */
export const TabletHeaderSpace = () => <Box height={HEADER_BAND} />
