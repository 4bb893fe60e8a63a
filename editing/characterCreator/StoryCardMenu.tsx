import type { ReactElement } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import { Icon, LoadingFlame, Menu } from '../../kit'
import type { CardOwner } from '../../story-cards/record/storyCard'
import { copyInput, useCreateStoryCard } from '../../story-cards/record/useCreateStoryCard'
import type { Creation } from '../../story-cards/record/useCreateStoryCard'

interface StoryCardMenuProps {
  trigger: ReactElement<object>
  type: string
  content: CardOwner
  loading: boolean
  setLoading: (loading: boolean) => void
  onCompleted: (creation: Creation) => void
}

/** Adds a card of one type to the character creator: a blank one, or one that the AI writes. */
export function StoryCardMenu({
  trigger,
  type,
  content,
  loading,
  setLoading,
  onCompleted,
}: StoryCardMenuProps) {
  const { createStoryCard } = useCreateStoryCard()
  const { requireVerify } = useAccess()

  async function create(autoGenerate: boolean) {
    const input = { ...copyInput({ type, useForCharacterCreation: true }, content), autoGenerate }
    setLoading(true)
    await createStoryCard({ input, content, onCompleted })
    setLoading(false)
  }
  const newBlankCard = () => create(false)
  const newGeneratedCard = () => requireVerify() && create(true)

  return (
    <Menu trigger={trigger} accessibilityLabel={`Add ${type}`}>
      <Menu.Group>
        {loading ? (
          <LoadingFlame />
        ) : (
          <>
            <Menu.Item onPress={newBlankCard}>{`Create new ${type}`}</Menu.Item>
            <Menu.Item icon={<Icon name="wand" />} onPress={newGeneratedCard}>
              {`Create ${type} for me`}
            </Menu.Item>
          </>
        )}
      </Menu.Group>
    </Menu>
  )
}
