import { useDeferredValue } from 'react'
import { ScrollView, View } from 'react-native'

import type { CoverListProps } from './CoverList'

/** More than fit any window at first. */
const AT_ONCE = 24

/** A browser scrolls a few hundred covers best by itself, and fetches a picture when it comes near. */
export function CoverList({ covers, renderCover, inset }: CoverListProps) {
  const shown = useDeferredValue(covers, covers.slice(0, AT_ONCE))
  return (
    <ScrollView contentContainerStyle={[columns, { paddingVertical: inset }]}>
      {shown.map((id, index) => (
        <View key={id} style={half}>
          {renderCover(id, index)}
        </View>
      ))}
    </ScrollView>
  )
}

const columns = { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4 } as const
const half = { width: '50%' } as const
