/*
 * Offers what can be done with the card in the editor: finish it in two ways, duplicate it or
 * delete it. Finishing is left to `handleButtonPress`; duplicating first creates the copy and then
 * hands it over to the same function; deleting leaves the editor and sends its request afterwards.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'

import { Button, Column, Icon, Menu, SavingSpinner, useMediaFaster } from '../../kit'
import { ownerInput } from '../record/storyCard'
import type { CardOwner, EditedCard, StoryCardRecord } from '../record/storyCard'
import { copyInput, useCreateStoryCard } from '../record/useCreateStoryCard'
import { useDeleteStoryCard } from '../record/useDeleteStoryCard'
import type { EndOfEdit } from './useCardEditor'

interface ModalMenuProps {
  content: CardOwner
  /** The card with what isn't saved yet. */
  storyData: EditedCard
  goBack: () => void
  handleButtonPress: (action: EndOfEdit, copy?: StoryCardRecord) => void
}

/** After these milliseconds the editor has gone. In a browser its step back takes along what is open by then. */
const LEAVING = 300

/** What can be done with the card in the editor. */
export function StoryCardModalMenu(props: ModalMenuProps) {
  const { tablet } = useMediaFaster()
  // Held here because the menu doesn't close by itself: duplicating keeps it open with a spinner
  // and closes it once the answer is in.
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Menu
      accessibilityLabel="Story Card Menu"
      autoClose={false}
      open={isOpen}
      onOpenChange={setIsOpen}
      trigger={
        <Button circular theme="coreA1" aria-label="More" onPress={() => Keyboard.dismiss()}>
          <Button.Icon name={tablet && isOpen ? 'close' : 'more'} />
        </Button>
      }
    >
      <StoryCardEditMenu {...props} close={() => setIsOpen(false)} />
    </Menu>
  )
}

function StoryCardEditMenu({
  content,
  storyData,
  goBack,
  handleButtonPress,
  close,
}: ModalMenuProps & { close: () => void }) {
  const { createStoryCard, loading } = useCreateStoryCard(storyData.id)
  const { deleteStoryCard } = useDeleteStoryCard()

  // The copy is made from `storyData`, so it can include text that isn't saved yet.
  const duplicate = () =>
    createStoryCard({
      input: copyInput(storyData, content),
      content,
      onCompleted({ createStoryCard: { storyCard } }) {
        close()
        // Saves the card being edited and then turns the editor to the copy. If the answer holds
        // no card, the menu closes and the editor stays with the present one.
        if (storyCard) handleButtonPress('duplicate', storyCard)
      },
    })

  // Leaves by `goBack` and not by `handleButtonPress`, which would first save the card that is
  // about to go. The timer isn't cleared when the menu unmounts, and must not be: the deletion is
  // due just after the editor has gone.
  function remove() {
    goBack()
    setTimeout(() => deleteStoryCard({ id: storyData.id, ...ownerInput(content) }), LEAVING)
  }

  return (
    <Column gap="$1">
      <Menu.Group>
        <Menu.Item icon={<Icon name="chevron_right" />} onPress={() => handleButtonPress('continue')}>
          Finish and Start New Card
        </Menu.Item>
        <Menu.Item icon={<Icon name="close" />} onPress={() => handleButtonPress('close')}>
          Finish and Close
        </Menu.Item>
      </Menu.Group>
      <Menu.Group>
        <Menu.Item
          preventClose
          disabled={loading}
          icon={loading ? <SavingSpinner /> : <Icon name="copy" />}
          onPress={duplicate}
        >
          Duplicate
        </Menu.Item>
      </Menu.Group>
      <Menu.Group>
        <Menu.Item icon={<Icon name="trash" />} onPress={remove}>
          Delete
        </Menu.Item>
      </Menu.Group>
    </Column>
  )
}
