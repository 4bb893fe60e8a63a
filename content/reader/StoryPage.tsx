import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef } from 'react'
import { useSharedValue } from 'react-native-reanimated'

import { Box, getTokenValue, Heading, ReanimatedFlashList, useMedia, useWindowDimensions } from '../../kit'
import { sectionKind, StorySection, type ReadAction } from './StorySection'
import { useAccessibilityTextProps } from './useAccessibilityTextProps'
import { useKeptPlace } from './useKeptPlace'

export type Section = readonly ReadAction[]

interface StoryPageProps {
  /** Another one starts at its top. */
  page: number
  sections: readonly Section[]
  /** Stands over the first page. */
  title?: string | null
}

/** Lines longer than this are hard to follow. */
const COLUMN_WIDTH = 720

/** A new page glides in over this distance: the whole way up a long one would pass nothing but blanks. */
const GLIDE = 240

/** One page of a story, scrolling under the bars. */
export function StoryPage({ page, sections, title }: StoryPageProps) {
  const { width } = useWindowDimensions()
  const { isMobile } = useMedia()
  const scrollY = useSharedValue(0)
  const textSize = Object.entries(useAccessibilityTextProps()).find(([, isActive]) => isActive)?.[0]
  const list = useRef<FlashListRef<Section>>(null)

  useKeptPlace(list, scrollY, `${textSize} on ${width}`)
  useEffect(() => {
    list.current?.scrollToOffset({ offset: Math.min(scrollY.get(), GLIDE), animated: false })
    list.current?.scrollToOffset({ offset: 0, animated: true })
  }, [page, scrollY])

  const spaceAbove = isMobile
    ? getTokenValue('$barHeightMobile', 'size') + 16
    : getTokenValue('$barHeightDesktop', 'size') + 24

  return (
    <ReanimatedFlashList
      ref={list}
      role="article"
      aria-label="Adventure content"
      scrollY={scrollY}
      data={sections}
      renderItem={renderSection}
      keyExtractor={sectionKey}
      getItemType={sectionKind}
      extraData={textSize}
      showsVerticalScrollIndicator={!isMobile}
      ListHeaderComponent={
        title === undefined ? (
          // On phones the bar has a second line.
          <Box height={isMobile ? 64 : 0} />
        ) : (
          <Heading large marginTop={80} marginBottom={40}>
            {title || 'Untitled'}
          </Heading>
        )
      }
      contentContainerStyle={{
        paddingTop: spaceAbove,
        paddingBottom: spaceAbove + 104,
        paddingHorizontal: Math.max((width - COLUMN_WIDTH) / 2, 24),
      }}
    />
  )
}

const renderSection = ({ item }: { item: Section }) => <StorySection actions={item} />

const sectionKey = ([first]: Section) => `section_${first?.id ?? 'unknown'}`
