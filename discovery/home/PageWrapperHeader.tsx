/*
 * Stretches the mobile bar over the full width; without props, `memo` spares it its parent's
 * renders.
 */
import { memo } from 'react'

import { MainMobileBar } from '../../foundation/navigation/MainMobileBar'
import { Column, Row } from '../../kit'

export const PageWrapperHeader = memo(function PageWrapperHeader() {
  return (
    <Column width="100%" gap={16} alignItems="center">
      <Row width="100%">
        <MainMobileBar />
      </Row>
    </Column>
  )
})
