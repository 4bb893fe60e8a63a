import { gql } from '@apollo/client'
import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Card } from '../../discovery/card/Card'
import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { usePagesAhead } from '../../foundation/graphql/usePagesAhead'
import { BackButton } from '../../foundation/navigation/BackButton'
import { Box, LinearGradient, ReanimatedFlashList, useMedia } from '../../kit'
import { useContentAdventures } from '../adventures/useContentAdventures'
import { CommentComp } from '../comments/CommentComp'
import { CommentEdits, createCommentEdits } from '../comments/commentEdits'
import { useComments } from '../comments/useComments'
import { useRoomToComment } from '../comments/useRoomToComment'
import { Ambience } from '../cover/Ambience'
import { getTempRandomImage } from '../cover/getTempRandomImage'
import { MobileCoverImage } from '../cover/MobileCoverImage'
import { ContentViewHeader } from '../header/ContentViewHeader'
import { ContentBar } from './ContentBar'
import { EmptyMessage } from './EmptyMessage'
import type { PageContent } from './pageContent'
import { Pane } from './Pane'
import { useCategoryScroll } from './useCategoryScroll'

const PAGE_WIDTH = 1040
const CARD_GAP = 16
/** Of what stays above a story's lists as they scroll. */
const BAR_HEIGHT = 108

/** One scenario or adventure: its details, what people say about it and what they have made of it. */
export function ContentViewWrapper({ content }: { content: PageContent }) {
  const { isMobile, laptop, tablet } = useMedia()
  const { width, height } = useWindowDimensions()
  const { frame, list, marginBottom, typing } = useRoomToComment(isMobile ? BAR_HEIGHT : 0)
  const [isBlockedModalOpen, setBlockedModalOpen] = useState(false)
  const [placeholderCover] = useState(getTempRandomImage)
  const [commentEdits] = useState(createCommentEdits)
  const imageUrl = content.image ?? placeholderCover
  const hasArrived = useHasArrived()

  const { category: chosen, showCategory, scrollY, subBarScrollData, followPage } = useCategoryScroll()
  // Without its tabs, a story that is no longer public would keep the page on one of them.
  const category = content.published ? chosen : 'details'

  const comments = useComments({
    publicId: content.publicId,
    contentType: content.contentType,
    setShowCommentBlockedModal: setBlockedModalOpen,
    skip: !hasArrived,
  })
  const adventures = useContentAdventures({ content, skip: category !== 'adventures' })

  const lists = { details: undefined, comments: comments.comments, adventures: adventures.adventureList }
  const pagesAhead = usePagesAhead(lists[category], category === 'comments' ? comments : adventures)

  const isWide = width > PAGE_WIDTH
  const columns = laptop ? 3 : tablet ? 2 : 1
  const common = {
    ...pagesAhead,
    scrollY,
    onScrollListener: isMobile ? followPage : undefined,
    drawDistance: 24,
    maintainVisibleContentPosition: stayPut,
    ListHeaderComponent: (
      <ContentViewHeader
        content={content}
        imageUrl={imageUrl}
        contentCategoryState={[category, showCategory]}
        CommentBlockedModalState={[isBlockedModalOpen, setBlockedModalOpen]}
        blockedComment={comments.blocked}
        scrollProgress={scrollY}
        hasDetails={hasArrived}
      />
    ),
  }
  const padding = (belowBar: number) => ({
    paddingTop: isMobile ? belowBar : 96,
    paddingHorizontal: isWide ? (width - PAGE_WIDTH) / 2 : 0,
  })

  return (
    <CommentEdits value={commentEdits}>
      {tablet && <Ambience url={imageUrl} scrollProgress={scrollY} />}
      <Box
        flex={1}
        safeAreaTop
        safeAreaBottom
        overflow="hidden"
        paddingHorizontal={isWide ? 0 : isMobile ? 8 : 24}
        aria-label="Content View"
        role="document"
      >
        {isMobile && (
          <View style={[styles.cover, { width, height }]} aria-hidden>
            <MobileCoverImage
              url={imageUrl}
              scrollProgress={scrollY}
              overlay={category !== 'details'}
              shouldScaleContainer={category === 'details'}
            />
          </View>
        )}
        <View ref={frame} style={styles.lists}>
          <Pane isShown={category === 'details'}>
            <ReanimatedFlashList
              {...common}
              data={dummyItems}
              keyExtractor={byId}
              renderItem={() => <View />}
              ListFooterComponent={<EmptyMessage />}
              contentContainerStyle={padding(124)}
            />
          </Pane>
          <Pane isShown={category === 'comments'}>
            <ReanimatedFlashList
              {...common}
              {...typing}
              ref={list}
              data={comments.comments ?? []}
              keyExtractor={byId}
              renderItem={({ item, index }) => (
                <CommentComp
                  comment={item}
                  index={index}
                  commentTotal={comments.comments?.length ?? 0}
                  content={content}
                  refetch={comments.refetch}
                />
              )}
              ListFooterComponent={
                <EmptyMessage isLoading={comments.loading && !comments.comments}>
                  {comments.comments?.length === 0 && 'No comments have been posted yet. Be the first!'}
                </EmptyMessage>
              }
              style={{ marginBottom }}
              contentContainerStyle={padding(108)}
            />
          </Pane>
          <Pane isShown={category === 'adventures'}>
            <ReanimatedFlashList
              {...common}
              data={adventures.adventureList ?? []}
              keyExtractor={byId}
              numColumns={columns}
              renderItem={({ item, index }) => (
                <Card
                  data={item}
                  view={isMobile ? 'list' : 'grid'}
                  setContentCategory={showCategory}
                  marginBottom={isMobile ? '$0.5' : CARD_GAP}
                  // Together these make the gaps, and none at the page's edges.
                  marginLeft={(CARD_GAP * (index % columns)) / columns}
                  marginRight={(CARD_GAP * (columns - 1 - (index % columns))) / columns}
                />
              )}
              ListFooterComponent={
                <EmptyMessage isLoading={adventures.loading && !adventures.adventureList}>
                  {adventures.adventureList?.length === 0 &&
                    `No adventures played using this ${content.contentType} have been published yet. Play now and publish your own!`}
                </EmptyMessage>
              }
              contentContainerStyle={padding(98)}
            />
          </Pane>
        </View>
        {!isMobile && <TopEdge scrollY={scrollY} />}
        <LinearGradient colors={clearToBlack} {...edge} bottom={-1} />
      </Box>
      {isMobile ? (
        <ContentBar
          content={content}
          category={category}
          showCategory={showCategory}
          scrollY={scrollY}
          subBarScrollData={subBarScrollData}
        />
      ) : (
        <WayBack left={isWide ? (width - PAGE_WIDTH) / 2 : 24} scrollY={scrollY} />
      )}
      <LoginRequiredModal />
    </CommentEdits>
  )
}

/** On phones the bar covers what scrolls out at the top. */
function TopEdge({ scrollY }: { scrollY: SharedValue<number> }) {
  const appearing = useAnimatedStyle(() => ({ opacity: Math.min(scrollY.get() / EDGE_HEIGHT, 1) }))
  return (
    <Animated.View style={[styles.topEdge, appearing]}>
      <LinearGradient colors={blackToClear} {...edge} top={-1} />
    </Animated.View>
  )
}

/** Stands above a wide page's cover and scrolls away with it, instead of covering what follows. */
function WayBack({ left, scrollY }: { left: number; scrollY: SharedValue<number> }) {
  const scrolling = useAnimatedStyle(() => ({ transform: [{ translateY: -scrollY.get() }] }))
  return (
    <Animated.View style={[styles.wayBack, { left }, scrolling]}>
      <BackButton />
    </Animated.View>
  )
}

/** The title and what to do with the story come first; nobody has to wait for what stands below them. */
function useHasArrived() {
  const [hasArrived, setHasArrived] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => setHasArrived(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  return hasArrived
}

const EDGE_HEIGHT = 32
const clearToBlack = ['rgba(0,0,0,0)', 'rgb(0,0,0)']
const blackToClear = ['rgb(0,0,0)', 'rgba(0,0,0,0)']

/** A page stops short of the window's ends. It fades there, and reaches over its last row, which would shine through. */
const edge = { position: 'absolute', left: 0, right: 0, height: EDGE_HEIGHT, pointerEvents: 'none' } as const

const byId = ({ id }: { id: string }) => id

/** The details are all header; a list without items would draw no footer. */
const dummyItems = [{ id: 'dummyItem' }]

/** A new comment pushes the others down, instead of hiding above them. */
const stayPut = { disabled: true }

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
  lists: { flex: 1 },
  wayBack: { position: 'absolute', top: 28 },
  topEdge: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
})

ContentViewWrapper.fragments = {
  searchable: gql`
    fragment ContentViewWrapperSearchable on Searchable {
      id
      publicId
      contentType
      image
      title
      published
      ...ContentViewHeaderSearchable
    }
    ${ContentViewHeader.fragments.searchable}
  `,
}
