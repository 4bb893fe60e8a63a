import { useRouter } from 'expo-router'
import { useState } from 'react'

import { useStoredView } from '../../discovery/discover/useStoredView'
import type { ViewMode } from '../../discovery/searchBar/ViewSwitch'
import { storyPath } from '../../foundation/paths/storyPath'
import { Box, Button, FastList, useDebouncedWindowDimensions, useMedia, useToastController } from '../../kit'
import { useMobileSettingsSheet } from '../../kit/overlays/useMobileSettingsSheet'
import { StoryCardModal } from '../editor/StoryCardModal'
import type { OpenedCard } from '../editor/StoryCardModal'
import type { CardOwner, StoryCardRecord } from '../record/storyCard'
import { useUnsavedCard } from '../record/useAutoSaveStoryCard'
import type { Creation } from '../record/useCreateStoryCard'
import { getCardHeight } from '../tile/getCardHeight'
import { StoryCard } from '../tile/StoryCard'
import type { StoryCardProps } from '../tile/StoryCard'
import { ListHeaderComponent } from './ListHeaderComponent'
import { needsSearch, shownCards } from './shownCards'
import { useStoredFilters } from './useStoredFilters'

interface StoryCardsViewProps {
  content: CardOwner
  /** The list stands in the settings sheet of a story. */
  sidebar?: boolean
}

const storedView = {
  key: 'storyCardViewMode',
  modes: ['grid', 'list', 'compact'],
  initial: 'grid',
} as const

const addTile = { id: 'blank' } as const
type Entry = typeof addTile | StoryCardRecord

const isCard = (entry: Entry): entry is StoryCardRecord => '__typename' in entry

/** The cards of one story, to find, add and open. It fills what holds it and scrolls there. */
export function StoryCardsView({ content, sidebar }: StoryCardsViewProps) {
  const { changeDraggingState } = useMobileSettingsSheet('StoryCardsView')
  const [filters, setFilters] = useStoredFilters(content.id)
  const [view = 'grid', setView] = useStoredView(storedView)
  const { height } = useDebouncedWindowDimensions()
  const modal = useState<OpenedCard>(null)
  const open = useOpenCard(content, modal[1])

  const cards = shownCards(content.storyCards, filters)
  const entries: Entry[] = [addTile, ...cards]

  const openCopy = ({ createStoryCard }: Creation) => {
    if (createStoryCard.storyCard) open(createStoryCard.storyCard)
  }

  return (
    <Box
      flex={1}
      width="100%"
      onTouchStart={() => changeDraggingState(false)}
      onTouchEnd={() => changeDraggingState(true)}
      onTouchCancel={() => changeDraggingState(true)}
    >
      <FastList
        // The list doesn't forget the sizes of another layout.
        key={view}
        data={entries}
        keyExtractor={({ id }) => id}
        getItemType={(entry) => (isCard(entry) ? 'card' : 'add')}
        numColumns={view === 'grid' ? 2 : 1}
        maintainVisibleContentPosition={stayPut}
        ListHeaderComponent={
          <ListHeaderComponent
            filters={filters}
            setFilters={setFilters}
            hasSearch={needsSearch(cards.length, filters)}
            view={view}
            setView={setView}
          />
        }
        renderItem={({ item }) => (
          <Box padding={4}>
            {isCard(item) ? (
              <StoryCardWrapperComp
                storyData={item}
                {...{ content, sidebar, view }}
                onPress={open}
                onCompleted={openCopy}
              />
            ) : (
              <AddTile view={view} onPress={() => open({})} />
            )}
          </Box>
        )}
        style={{ paddingHorizontal: 4, paddingBottom: height / 2 }}
      />
      <StoryCardModal state={modal} content={content} />
    </Box>
  )
}

const stayPut = { disabled: true }

/** A card as its person last typed it, whether or not the service has it yet. */
function StoryCardWrapperComp({ storyData, ...card }: StoryCardProps) {
  const unsaved = useUnsavedCard(card.content, storyData.id)
  return <StoryCard storyData={{ ...storyData, ...unsaved }} {...card} />
}
StoryCardWrapperComp.displayName = 'StoryCardWrapper'

/** On phones the editor is a page of its own, elsewhere a dialog over the list. */
export function useOpenCard(content: CardOwner, setModal: (card: OpenedCard) => void) {
  const { isMobile } = useMedia()
  const router = useRouter()
  const toast = useToastController()

  return (storyCard: Partial<StoryCardRecord>) => {
    if (!content.__typename || !content.shortId) {
      toast.show('Content must be saved before creating story cards', { customData: { type: 'error' } })
    } else if (isMobile) {
      const story = { ...content, contentType: content.__typename.toLowerCase() }
      router.push(`${storyPath(story)}/edit/story-card/${storyCard.id ?? 'new'}`)
    } else setModal({ storyCard })
  }
}

function AddTile({ view, onPress }: { view: ViewMode; onPress: () => void }) {
  return (
    <Button
      theme="primaryA"
      height={getCardHeight(view)}
      flexDirection={view === 'compact' ? 'row' : 'column'}
      borderRadius="$1.5"
      aria-label="Add a Story Card"
      onPress={onPress}
    >
      <Button.Icon name="add" extraLarge />
      <Button.Text textAlign="center" flexShrink={1} maxHeight="none">
        Add character info, location, faction, and more
      </Button.Text>
    </Button>
  )
}
