import { isValidElement, memo, useEffect, useRef, type ReactElement } from 'react'
import { FlatList, View } from 'react-native'

import { useWindowDimensions } from '../../kit'
import { Card } from '../card/Card'
import type { CardContent } from '../card/CardSearchable'
import { useMouseSwipe } from './useMouseSwipe'

/** A story, or the finished card that stands for none. */
export type CarouselEntry = CardContent | ReactElement

export const isBookend = (entry: CarouselEntry): entry is ReactElement => isValidElement(entry)

export const entryKey = (entry: CarouselEntry, index: number) =>
  isBookend(entry) ? `bookend${index}` : entry.id

interface CardStripProps {
  entries: readonly CarouselEntry[]
  carouselId: string
}

const HEIGHT = 176

/** One card after the other, swiped sideways from edge to edge of a phone's window. */
export function CardStrip({ entries, carouselId }: CardStripProps) {
  const { width } = useWindowDimensions()
  const entryWidth = width - 16
  const list = useRef<FlatList>(null)
  useMouseSwipe(list, entryWidth)

  // A browser keeps the card at the edge in view, and the story that somebody has just played out of sight before it.
  const head = entries.length ? entryKey(entries[0], 0) : ''
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [head])

  return (
    <FlatList
      ref={list}
      horizontal
      data={entries}
      keyExtractor={entryKey}
      renderItem={({ item }) => <RenderItemComp entry={item} width={entryWidth} carouselId={carouselId} />}
      getItemLayout={(_, index) => ({ length: entryWidth, offset: entryWidth * index, index })}
      initialNumToRender={1}
      windowSize={4}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      // Comes to rest with a card at the edge; a browser knows only the first of these.
      pagingEnabled
      snapToInterval={entryWidth}
      decelerationRate="fast"
      style={{ width, height: HEIGHT, marginLeft: -8 }}
      contentContainerStyle={{ paddingRight: 8 }}
    />
  )
}

interface RenderItemCompProps {
  entry: CarouselEntry
  width: number
  carouselId: string
}

const RenderItemComp = memo(function RenderItemComp({ entry, width, carouselId }: RenderItemCompProps) {
  return (
    <View style={{ width, height: HEIGHT, paddingLeft: 8 }}>
      {isBookend(entry) ? entry : <Card data={entry} view="list" carouselId={carouselId} role="button" />}
    </View>
  )
})
