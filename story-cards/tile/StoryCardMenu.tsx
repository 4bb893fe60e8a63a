import { useImperativeHandle, useState, type Ref } from 'react'

import { Button, Column, Icon, Menu, Row, SavingSpinner } from '../../kit'
import { ownerInput } from '../record/storyCard'
import { copyInput, useCreateStoryCard } from '../record/useCreateStoryCard'
import { useDeleteStoryCard } from '../record/useDeleteStoryCard'
import { useUpdateStoryCard } from '../record/useUpdateStoryCard'
import type { StoryCardProps } from './StoryCard'

type MenuProps = Omit<StoryCardProps, 'sidebar'>

export interface StoryCardMenuHandle {
  open: () => void
}

/** Opens what can be done with a card. There is no menu before somebody asks for it. */
export function StoryCardMenu({ ref, ...props }: MenuProps & { ref?: Ref<StoryCardMenuHandle> }) {
  const { id } = props.storyData
  // In a list that reuses its rows, the menu that was open may have been another card's.
  const [asked, setAsked] = useState({ id: '', isOpen: false })
  const isOpen = asked.id === id && asked.isOpen
  useImperativeHandle(ref, () => ({ open: () => setAsked({ id, isOpen: true }) }), [id])
  const size = props.view === 'compact' && ({ width: '$3', height: '$3' } as const)

  return (
    <Row>
      <Button
        circular
        theme="coreA0"
        borderWidth={0}
        aria-label="More"
        {...size}
        onPress={() => setAsked({ id, isOpen: !isOpen })}
      >
        <Button.Icon name="more" />
      </Button>
      {asked.id === id && (
        <Menu
          accessibilityLabel="Story Card Menu"
          trigger={<Column width={1} height={1} />}
          open={isOpen}
          onOpenChange={(next) => setAsked({ id, isOpen: next })}
        >
          <StoryCardMenuContent {...props} />
        </Menu>
      )}
    </Row>
  )
}

function StoryCardMenuContent({ content, storyData, onPress, onCompleted }: MenuProps) {
  const { id, useForCharacterCreation: isOffered } = storyData
  const { createStoryCard, loading } = useCreateStoryCard(id)
  const { updateStoryCard } = useUpdateStoryCard()
  const { deleteStoryCard } = useDeleteStoryCard()

  const toggleOffer = () =>
    updateStoryCard({ content, card: storyData, changes: { useForCharacterCreation: !isOffered } })

  return (
    <Column gap="$1">
      <Menu.Group>
        <Menu.Item icon={<Icon name="pencil" />} onPress={() => onPress(storyData)}>
          Edit
        </Menu.Item>
        {content.__typename === 'Scenario' && content.type === 'characterCreator' && (
          <Menu.Item icon={<Icon name={isOffered ? 'subtract' : 'add'} />} onPress={toggleOffer}>
            {`${isOffered ? 'Remove from' : 'Add to'} Character Creator`}
          </Menu.Item>
        )}
        <Menu.Item
          disabled={loading}
          icon={loading ? <SavingSpinner /> : <Icon name="copy" />}
          onPress={() => createStoryCard({ input: copyInput(storyData, content), content, onCompleted })}
        >
          Duplicate
        </Menu.Item>
      </Menu.Group>
      <Menu.Group>
        <Menu.Item
          icon={<Icon name="trash" />}
          onPress={() => id && deleteStoryCard({ id, ...ownerInput(content) })}
        >
          Delete
        </Menu.Item>
      </Menu.Group>
    </Column>
  )
}
