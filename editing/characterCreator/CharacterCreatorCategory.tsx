import { plural, singular } from 'pluralize'
import { useState } from 'react'

import { Box, Button, Column, Row, SavingSpinner, Text } from '../../kit'
import { CreateStoryCardModal } from '../../story-cards/creation/CreateStoryCardModal'
import type { CardCreation } from '../../story-cards/creation/CreateStoryCardModal'
import { StoryCardModal } from '../../story-cards/editor/StoryCardModal'
import type { OpenedCard } from '../../story-cards/editor/StoryCardModal'
import { useOpenCard } from '../../story-cards/list/StoryCardsView'
import type { CardOwner, StoryCardRecord } from '../../story-cards/record/storyCard'
import { useUpdateStoryCard } from '../../story-cards/record/useUpdateStoryCard'
import { cardsOf } from './categories'
import { StoryCardMenu } from './StoryCardMenu'

interface CharacterCreatorCategoryProps {
  scenario: CardOwner
  /** A type of cards. "custom" offers to make one of a new type. */
  category: string
}

/** The cards of one kind that players can make their characters from. */
export function CharacterCreatorCategory({ scenario, category }: CharacterCreatorCategoryProps) {
  const modal = useState<OpenedCard>(null)
  const open = useOpenCard(scenario, modal[1])
  return (
    <Column>
      <Box height={1} marginLeft="$2" backgroundColor="$coreA1" />
      {category === 'custom' ? (
        <NewCategory scenario={scenario} open={open} />
      ) : (
        <Cards scenario={scenario} category={category} open={open} />
      )}
      <StoryCardModal state={modal} content={scenario} />
    </Column>
  )
}

type Opening = (card: StoryCardRecord) => void

function NewCategory({ scenario, open }: { scenario: CardOwner; open: Opening }) {
  const [creation, setCreation] = useState<CardCreation | null>(null)
  return (
    <>
      <Button
        theme="coreA0"
        height="$7"
        justifyContent="flex-start"
        borderRadius={0}
        outlineOffset={-2}
        onPress={() => setCreation({ content: scenario, type: 'custom' })}
      >
        <Button.Icon name="add" color="$coreA8" />
        <Text color="$coreA8">Create Custom Field</Text>
      </Button>
      <CreateStoryCardModal state={[creation, setCreation]} editStoryCard={open} />
    </>
  )
}

function Cards({ scenario, category, open }: CharacterCreatorCategoryProps & { open: Opening }) {
  const [isBusy, setBusy] = useState(false)
  const { updateStoryCard } = useUpdateStoryCard()
  const add = `Add ${singular(category)}`

  async function remove(card: StoryCardRecord) {
    setBusy(true)
    await updateStoryCard({ content: scenario, card, changes: { useForCharacterCreation: false } })
    setBusy(false)
  }

  return (
    <Column gap="$2" padding="$2">
      <Text label role="heading" aria-level={3}>
        {plural(category)}
      </Text>
      <Row flexWrap="wrap" gap="$1">
        <StoryCardMenu
          type={category}
          content={scenario}
          loading={isBusy}
          setLoading={setBusy}
          onCompleted={({ createStoryCard: { storyCard } }) => storyCard && open(storyCard)}
          trigger={
            <Button theme="primaryA" borderRadius="$3" aria-label={add} aria-busy={isBusy}>
              {isBusy ? <SavingSpinner /> : <Button.Icon name="add" />}
              <Button.Text textTransform="none">{add}</Button.Text>
            </Button>
          }
        />
        {cardsOf(category, scenario.storyCards).map((card) => (
          <Chip
            key={card.id}
            title={card.title || 'Unnamed'}
            open={() => open(card)}
            remove={() => remove(card)}
          />
        ))}
      </Row>
    </Column>
  )
}

function Chip({ title, open, remove }: { title: string; open: () => void; remove: () => void }) {
  return (
    <Row borderRadius="$3" overflow="hidden" maxWidth="100%">
      <Button
        theme="coreA1"
        borderRadius={0}
        borderWidth={0}
        flexShrink={1}
        aria-label={title}
        onPress={open}
      >
        <Text numberOfLines={1}>{title}</Text>
      </Button>
      <Button
        theme="coreA1"
        borderRadius={0}
        borderWidth={0}
        paddingHorizontal="$1.5"
        aria-label={`Remove card ${title}`}
        onPress={remove}
      >
        <Button.Icon name="close" />
      </Button>
    </Row>
  )
}
