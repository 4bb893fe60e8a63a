/*
 * Shows the dialog in which a story card is made. The value in `state` opens it and says who gets
 * the card; the form inside gathers a type and the wishes for the AI, sends both in one create
 * call and hands the returned card to `editStoryCard`. While the call runs, a loading flame takes
 * the place of the form. After that the dialog closes at once on mobile windows; on others it
 * waits beneath the editor until `storyCardModal` is false.
 */
import { useEffect, useEffectEvent, useState } from 'react'

import {
  BusyButton,
  Button,
  Center,
  Column,
  Heading,
  Input,
  LoadingFlame,
  Modal,
  Row,
  SwitchRow,
  TextArea,
  useAfterCorrection,
  useMediaFaster,
} from '../../kit'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useNoteOpening, useOpening } from '../../foundation/modals/useOpening'
import { newCardId, ownerInput, storyCardTypes } from '../record/storyCard'
import type { CardOwner, StoryCardRecord, StoryCardType } from '../record/storyCard'
import { useCreateStoryCard } from '../record/useCreateStoryCard'
import { StoryCardSingleTypeOption, StoryCardTypeOption } from './StoryCardTypeOption'

/** Which story gets the card, and of which type it is if that is settled. */
export interface CardCreation {
  content: CardOwner
  type?: StoryCardType
}

interface CreateStoryCardModalProps {
  state: readonly [CardCreation | null | undefined, (value: null) => void]
  /** Opens the new card. */
  editStoryCard: (card: StoryCardRecord) => void
  /** The editor of cards is open as a dialog. */
  storyCardModal?: boolean
}

/** Creates a card of a type that the person chooses or names, and lets the AI fill it if they like. */
export function CreateStoryCardModal({ state: [value, setValue], ...body }: CreateStoryCardModalProps) {
  const { isMobile } = useMediaFaster()
  // Used as the key of the content. When it changes, React drops the old form with its id, type
  // and wishes, and a new one starts from the defaults.
  const opening = useOpening(value)
  const noteOpening = useNoteOpening(value)
  const shown = useLastShown(value ?? null)
  // The Modal gets this as `setOpen` too. Whatever it reports, the value becomes null.
  const close = () => setValue(null)
  return (
    <Modal
      open={Boolean(value)}
      setOpen={close}
      width={isMobile ? '100%' : '$48'}
      accessibilityLabel="Create Story Card"
    >
      {shown && <StoryCardModalContent key={opening} {...shown} {...body} {...{ close, noteOpening }} />}
    </Modal>
  )
}

interface ContentProps extends CardCreation, Omit<CreateStoryCardModalProps, 'state'> {
  close: () => void
  /**
   * Called as a request starts, it returns a test to be asked once the answer is there.
   */
  noteOpening: ReturnType<typeof useNoteOpening>
}

function StoryCardModalContent({
  content,
  type,
  editStoryCard,
  storyCardModal = false,
  close,
  noteOpening,
}: ContentProps) {
  const { isMobile } = useMediaFaster()
  const { createStoryCard } = useCreateStoryCard()
  // Sent again after its answer was lost, it is still the same card.
  const [id] = useState(newCardId)
  // A settled type is selected from the start; without one it is the first in the list, so
  // something is selected even before a press.
  const [selected, setSelected] = useState<StoryCardType>(type ?? storyCardTypes[0])
  // Kept apart from `selected`, so a typed name survives a look at another option.
  const [customType, setCustomType] = useState('')
  const [isGenerated, setIsGenerated] = useState(false)
  const [wishes, setWishes] = useState(noWishes)
  const [isCreating, setIsCreating] = useState(false)
  const [isWaiting, setIsWaiting] = useState(false)

  // With "custom" selected and "Dragon" typed, the card is sent with the type "Dragon"; with
  // another option selected, the typed text is ignored. An empty custom name gives '', and that
  // disables Continue.
  const cardType = selected === 'custom' ? customType : selected

  // On wide windows the editor opens above this dialog, which would otherwise take it along.
  const closeNow = useEffectEvent(close)
  // Also runs as the waiting begins: without an editor dialog this one closes right then,
  // otherwise when the editor does. `close` is a new function on each render, and the effect event
  // keeps it out of the dependencies.
  useEffect(() => {
    if (isWaiting && !storyCardModal) closeNow()
  }, [isWaiting, storyCardModal])

  const create = useAfterCorrection(async () => {
    // Has to be taken before the await, so that the answer is measured against the opening it was
    // sent from. If the test fails later, the answer neither opens the editor nor closes the
    // dialog.
    const isSameOpening = noteOpening()
    setIsCreating(true)
    // The order of the spreads matters: blank fields first, then the wishes, then `title` over the
    // one in the wishes. If "Mira" was typed and Auto-generate then switched off, the title goes
    // out as ''. The other wishes are sent even so, with `autoGenerate` false.
    await createStoryCard({
      content,
      input: {
        id,
        ...ownerInput(content),
        type: cardType,
        ...{ description: '', keys: '', value: '', useForCharacterCreation: true, temperature: 1 },
        ...wishes,
        title: isGenerated ? wishes.title : '',
        autoGenerate: isGenerated,
      },
      onCompleted({ createStoryCard: { storyCard } }) {
        if (!isSameOpening()) return
        if (storyCard) editStoryCard(storyCard)
        if (storyCard && !isMobile) setIsWaiting(true)
        else close()
      },
    })
    setIsCreating(false)
  })

  // Stands after the hooks, which React needs in the same order on each render. As the state lives
  // in this component, the form comes back with its entries if the request ends without closing
  // the dialog.
  if (isCreating || isWaiting) {
    return (
      <Center height="$40">
        <LoadingFlame />
      </Center>
    )
  }
  return (
    <>
      <Modal.Content>
        <Heading small>Create new...</Heading>
        {type ? (
          <StoryCardSingleTypeOption {...{ type, customType, setCustomType }} />
        ) : (
          storyCardTypes.map((option) => (
            <StoryCardTypeOption
              key={option}
              type={option}
              isSelected={option === selected}
              select={() => setSelected(option)}
              {...{ customType, setCustomType }}
            />
          ))
        )}
      </Modal.Content>
      <CreationFooter
        {...{ isGenerated, setIsGenerated, wishes, setWishes, close, create }}
        type={selected}
        canCreate={cardType !== ''}
      />
    </>
  )
}

/**
 * Shared by all openings as the starting value, so it must not be changed in place; the footer
 * passes on copies. Its type is also that of the wishes.
 */
const noWishes = { title: '', instructions: '', storyInformation: '', includeStorySummary: false }

interface FooterProps {
  type: StoryCardType
  isGenerated: boolean
  setIsGenerated: (isGenerated: boolean) => void
  /** What the AI is asked for. */
  wishes: typeof noWishes
  setWishes: (wishes: typeof noWishes) => void
  canCreate: boolean
  close: () => void
  create: () => void
}

function CreationFooter({
  type,
  isGenerated,
  setIsGenerated,
  wishes,
  setWishes,
  canCreate,
  close,
  create,
}: FooterProps) {
  // Makes the props that the three text fields share. The placeholder serves as the accessible
  // name as well, since no label is drawn. A change copies the wishes and replaces one key: "Mira"
  // typed as the name gives the old wishes with `title: 'Mira'`.
  const field = (name: 'title' | 'instructions' | 'storyInformation', placeholder: string) => ({
    placeholder,
    'aria-label': placeholder,
    value: wishes[name],
    onChangeText: (text: string) => setWishes({ ...wishes, [name]: text }),
  })
  return (
    <Column paddingHorizontal="$3" gap="$2" paddingBottom="$10">
      <SwitchRow label="Auto-generate" checked={isGenerated} onCheckedChange={setIsGenerated} />
      {isGenerated && (
        <>
          <SwitchRow
            label="Include Story Summary"
            checked={wishes.includeStorySummary}
            onCheckedChange={(includeStorySummary) => setWishes({ ...wishes, includeStorySummary })}
          />
          <Input {...field('title', `Name for ${type} (optional)`)} maxLength={100} />
          <TextArea {...field('instructions', 'Instructions for generation model (optional)')} />
          <TextArea {...field('storyInformation', 'Story information (optional)')} />
        </>
      )}
      <Row gap="$1">
        <Button flex={1} theme="coreA1" onPress={close}>
          <Button.Text>Cancel</Button.Text>
        </Button>
        <BusyButton
          flex={1}
          theme={canCreate ? 'primary' : 'coreA1'}
          label="Continue"
          disabled={!canCreate}
          onPress={create}
        />
      </Row>
    </Column>
  )
}
