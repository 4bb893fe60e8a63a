import type { ReactNode } from 'react'

import { Row, Text } from '../../kit'

/** The bar at the top of a menu: its name and, at the other end, whatever belongs to it. */
export function MenuHeader({ label, children }: { label: string; children?: ReactNode }) {
  return (
    <Row
      height={40}
      paddingHorizontal="$2"
      alignItems="center"
      justifyContent={children ? 'space-between' : 'center'}
      backgroundColor="$core2"
    >
      <Text textTransform="uppercase">{label}</Text>
      {children}
    </Row>
  )
}
