import type { ReactElement } from 'react'

import { FastList } from '../../kit'

export interface CoverListProps {
  covers: readonly string[]
  renderCover: (id: string, index: number) => ReactElement
  /** Room above and below the covers. */
  inset: number
}

/** Two columns of covers that scroll. */
export function CoverList({ covers, renderCover, inset }: CoverListProps) {
  return (
    <FastList
      data={covers}
      extraData={renderCover}
      estimateSize={159}
      numColumns={2}
      keyExtractor={(id) => id}
      maintainVisibleContentPosition={stayPut}
      renderItem={({ item, index }) => renderCover(item, index)}
      style={{ paddingHorizontal: 4, paddingVertical: inset }}
    />
  )
}

const stayPut = { disabled: true }
