import { useEffect, useState } from 'react'

import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { getText, remember } from '../../foundation/store/deviceStore'
import { noMessage, useAfterCorrection, useEvent, useToastController } from '../../kit'
import type { Message } from '../../kit'
import { isCustomType, newCardId } from '../record/storyCard'
import type { CardFields, CardOwner, EditedCard, StoryCardRecord } from '../record/storyCard'
import { useAutoSaveStoryCard } from '../record/useAutoSaveStoryCard'

const LAST_TYPE = 'lastStoryCardType'

/** How long the editor shows that a new card takes the place of the last one. */
const TURNING = 1000

export type EditorTab = 'details' | 'generator'

/** What a person may do with a finished card. */
export type EndOfEdit = 'continue' | 'close' | 'duplicate'

interface CardEditorProps {
  storyCard: Partial<StoryCardRecord>
  content: CardOwner
  goBack: () => void
}

/** The card in the editor, and how one card follows another there. */
export function useCardEditor({ storyCard, content, goBack }: CardEditorProps) {
  const toast = useToastController()
  const notePlace = useNotePlace()
  const [opened, setOpened] = useState<EditedCard>(() => ({ ...storyCard, id: storyCard.id || newCardId() }))
  const { card, change, updateStoryCard } = useAutoSaveStoryCard({ opened, content })
  const [isCustom, setIsCustom] = useState(isCustomType(storyCard.type))
  const [message, setMessage] = useState<Message>(noMessage)
  const [activeTab, setActiveTab] = useState<EditorTab>('details')
  const [saving, setSaving] = useState(false)
  const [resetting, setResetting] = useState(!storyCard.id)

  /** A new card is of the type that was edited last. */
  function take(type: string) {
    setOpened((held) => ({ ...held, type }))
    setIsCustom(isCustomType(type))
    setResetting(false)
  }
  useEffect(() => {
    if (storyCard.id) return
    // As text: the store's own reading would take a type such as "1984" for a number.
    getText(LAST_TYPE).then(
      (type) => take(type || 'character'),
      (error) => {
        console.warn('Reading the last type of story cards failed:', error)
        take('character')
      },
    )
  }, [storyCard.id])

  useEffect(() => {
    if (!resetting) return
    const timer = setTimeout(() => setResetting(false), TURNING)
    return () => clearTimeout(timer)
  }, [resetting])

  // Always the same, so that typing draws only the field that it is about.
  const setStoryCardFields = useEvent((changes: CardFields) => {
    if (resetting || saving) return
    change(changes)
    const type = changes.type ?? card.type
    if (type) void remember(LAST_TYPE, type)
  })

  function turnTo(next: EditedCard) {
    setResetting(true)
    setOpened(next)
    setIsCustom(isCustomType(next.type))
    setActiveTab('details')
    setMessage(noMessage)
  }

  const handleButtonPress = useAfterCorrection(async (action: EndOfEdit, copy?: StoryCardRecord) => {
    if (saving) return
    const { type, title, value, keys, description, useForCharacterCreation } = card
    if (!title && !value && !keys && !description) return goBack()

    const isStillThere = notePlace()
    setSaving(true)
    const { outcome } = await updateStoryCard()
    setSaving(false)
    // What is lost on the way goes out again by itself; what is refused is here to be mended.
    if (outcome === 'refused' || outcome === 'failed') return

    // Praise would take the place of the advice that comes with a loss.
    const praise = (title: string) =>
      outcome === 'accepted' && toast.show(title, { customData: { type: 'success' } })

    if (action === 'close') {
      if (isStillThere()) goBack()
    } else if (action === 'continue') {
      praise('Story Card Saved')
      turnTo({
        ...{ id: newCardId(), type, useForCharacterCreation },
        ...{ title: '', description: '', keys: '', value: '' },
      })
    } else if (copy) {
      praise('Story Card Duplicated')
      turnTo(copy)
    }
  })

  return {
    card,
    setStoryCardFields,
    handleButtonPress,
    isCustom,
    setIsCustom,
    message,
    setMessage,
    activeTab,
    setActiveTab,
    saving,
    resetting,
  }
}

export type CardEditor = ReturnType<typeof useCardEditor>
