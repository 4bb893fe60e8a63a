import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { Center, CheckMark, ErrorMessage, Image, LoadingFlame, Text } from '../../kit'
import { thumbnailAddress } from '../coverAddress'
import { CoverList } from './CoverList'
import type { CoverChoice } from './useCoverChoice'

interface CoverGridProps {
  choice: CoverChoice
  tileHeight: number
  /** Room above and below the covers, for what floats over them. */
  inset?: number
}

/** The covers to choose from, in two columns. */
export function CoverGrid({ choice, tileHeight, inset = 0 }: CoverGridProps) {
  const { covers, selected, setSelected, selectedCategory, sought, isLoading, hasNoResults, failure } = choice
  if (isLoading) {
    return (
      <Center flex={1}>
        <LoadingFlame />
      </Center>
    )
  }
  if (hasNoResults || failure) {
    return (
      <Center flex={1} padding="$2">
        {failure ? <ErrorMessage type="error">{failure}</ErrorMessage> : <Text> No results </Text>}
      </Center>
    )
  }
  return (
    <CoverList
      // Another category or search starts at its top.
      key={`${selectedCategory} ${sought}`}
      covers={covers}
      inset={inset}
      renderCover={(id, index) => (
        <CoverTile
          key={id}
          id={id}
          label={`Cover ${index + 1}`}
          height={tileHeight}
          isSelected={id === selected}
          select={setSelected}
        />
      )}
    />
  )
}

interface CoverTileProps {
  id: string
  label: string
  height: number
  isSelected: boolean
  select: (id: string) => void
}

const CoverTile = memo(function CoverTile({ id, label, height, isSelected, select }: CoverTileProps) {
  return (
    <Pressable
      role="radio"
      aria-label={label}
      aria-checked={isSelected}
      onPress={() => select(id)}
      style={styles.cell}
    >
      <View style={[styles.tile, { height }, isSelected && styles.selected]}>
        <Image src={thumbnailAddress(id)} width="100%" height="100%" />
        {isSelected && <CheckMark size={20} position="absolute" right={4} bottom={4} />}
      </View>
    </Pressable>
  )
})

const primary = '#F8AE2C'
const styles = StyleSheet.create({
  cell: { flex: 1, padding: 4 },
  tile: { borderRadius: 8, borderWidth: 2, borderColor: 'rgba(255,255,255,0.1)', overflow: 'hidden' },
  selected: { borderColor: primary },
})
