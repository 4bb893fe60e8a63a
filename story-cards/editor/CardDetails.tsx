/*
 * Draws the form for what is written on a card: type, name, entry, triggers and notes. The card
 * and its setter come from `editor`, and each text goes through `TextField`, which reports a
 * change as an object with just that field. The links under the name and the entry ask `generator`
 * for new text. All fields are locked while the editor is saving.
 */
import type { ComponentProps, ReactNode } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import {
  Button,
  Column,
  ErrorMessage,
  FormMessage,
  GrowingTextArea,
  hint,
  Input,
  LoadingEllipsis,
  Row,
  Text,
  TextCounter,
  useTypedText,
} from '../../kit'
import { storyCardTypes } from '../record/storyCard'
import type { CardFields } from '../record/storyCard'
import { StoryCardTypeSelector } from './StoryCardTypeSelector'
import type { CardEditor } from './useCardEditor'
import type { useGenerateStoryCard } from './useGenerateStoryCard'

/** What the AI surely reads of an entry; more may not fit. */
const GOOD_LENGTH = 1000

/**
 * Serves both as the placeholder of the empty entry and as its hint, which can still be had once
 * there is text.
 */
const entryHint = 'The AI uses this for context whenever one of the trigger words below is used in the story.'

interface CardDetailsProps {
  editor: CardEditor
  generator: ReturnType<typeof useGenerateStoryCard>
}

/** What is written on a card. */
export function CardDetails({ editor, generator }: CardDetailsProps) {
  const { card, setStoryCardFields, isCustom, setIsCustom, message, saving } = editor
  // One `generating` marks both links as busy, whichever was pressed. The argument of
  // `handleGenerate` tells them apart: true asks for a new name along with the entry, false for
  // the entry alone.
  const { generations, generating, handleGenerate } = generator
  // A missing entry counts as 0. At 1000 characters there is no notice yet; at 1001 it appears,
  // while the field itself accepts up to 2000.
  const entryLength = card.value?.length ?? 0

  // What is new in a field shows even while somebody is in it.
  const written = `${card.id} ${generations}`

  // The keys decide when React builds a field anew from the card. Name, entry, triggers and notes
  // follow `written`: for a card with the id "a", one more generation turns "a 0" into "a 1", and
  // all four start again with the card's text. The custom type is keyed by the card's id alone, so
  // a generation leaves it untouched.
  return (
    <Column gap="$3">
      <FormMessage message={message} />
      <CardField id="scTypeLabel" label="Type">
        <StoryCardTypeSelector
          storyCardTypes={storyCardTypes}
          customType={isCustom}
          fieldsType={card.type}
          setCustomType={setIsCustom}
          setStoryCardFields={setStoryCardFields}
          disabled={saving}
        />
        {isCustom && (
          <TextField
            key={card.id}
            name="type"
            text={card.type}
            setFields={setStoryCardFields}
            readOnly={saving}
            maxLength={100}
            placeholder="Enter a custom type..."
            aria-label="Enter a custom type."
            {...hint('The AI does not use this type for context. For your reference only.')}
          />
        )}
      </CardField>
      <CardField id="scTitleLabel" label="Name">
        <TextField
          key={written}
          name="title"
          text={card.title}
          setFields={setStoryCardFields}
          readOnly={saving}
          maxLength={100}
          placeholder="Enter a name..."
          aria-label="Enter a name."
          {...hint('The AI does not use this name for context. For your reference only.')}
        />
        <GenerateLink isBusy={generating} generate={() => handleGenerate(true)}>
          Generate New Name & Entry with AI
        </GenerateLink>
      </CardField>
      <CardField id="scEntryLabel" label="Entry">
        <TextField
          key={written}
          name="value"
          text={card.value}
          setFields={setStoryCardFields}
          readOnly={saving}
          multiline
          maxLength={2000}
          placeholder={entryHint}
          aria-label="Value"
          {...hint(entryHint)}
        />
        <TextCounter value={entryLength} maxValue={GOOD_LENGTH} />
        {entryLength > GOOD_LENGTH && (
          <ErrorMessage type="info">
            Longer entries may result in it being cut off or removing other info from the AI Context.
          </ErrorMessage>
        )}
        <GenerateLink isBusy={generating} generate={() => handleGenerate(false)}>
          Generate New Entry with AI
        </GenerateLink>
      </CardField>
      <CardField id="scTriggersLabel" label="Triggers">
        <TextField
          key={written}
          name="keys"
          text={card.keys}
          setFields={setStoryCardFields}
          readOnly={saving}
          maxLength={100}
          placeholder="Enter a comma separated list triggers. This is how the AI will know to reference this story element in the story."
          aria-label="Enter a comma separated list triggers."
          {...hint('This is how the AI will know to reference this story element in the story.')}
        />
      </CardField>
      <CardField id="scNotesLabel" label="Notes">
        <TextField
          key={written}
          name="description"
          text={card.description}
          setFields={setStoryCardFields}
          readOnly={saving}
          multiline
          maxLength={10_000}
          placeholder="Notes for this story element. These are not visible to the AI but will be visible to players during character creation."
          aria-label="Notes"
          {...hint('Notes for this story element. These are not visible to the AI.')}
        />
      </CardField>
    </Column>
  )
}

/**
 * The id sits on the label's text so that a control can be named by it. The type selector refers
 * to "scTypeLabel" in this way, so that id has to stay the same in both places.
 */
function CardField({ id, label, children }: { id: string; label: string; children: ReactNode }) {
  return (
    <Column gap="$1.5">
      <Text label id={id}>
        {label}
      </Text>
      {children}
    </Column>
  )
}

/**
 * `value` and `onChangeText` are left out because `TextField` supplies them itself; a caller gives
 * `text` and `setFields` instead.
 */
interface TextFieldProps extends Omit<ComponentProps<typeof Input>, 'value' | 'onChangeText'> {
  /**
   * Also the key under which a change is reported, so it must be a field of `CardFields`.
   */
  name: 'title' | 'value' | 'keys' | 'description' | 'type'
  text?: string | null
  setFields: (changes: CardFields) => void
}

function TextField({ name, text, setFields, multiline, ...input }: TextFieldProps) {
  // Null or missing text is shown as ''. The change carries a single key: "elf" typed into the
  // triggers is reported as `{ keys: 'elf' }`, without a word about the other fields.
  const typed = useTypedText(text ?? '', (next) => setFields({ [name]: next }))
  // `typed` is spread last, so its props win over any of the same name from the caller.
  return multiline ? (
    <GrowingTextArea minHeight="$16" {...input} {...typed} />
  ) : (
    <Input {...input} {...typed} />
  )
}

interface GenerateLinkProps {
  isBusy: boolean
  generate: () => void
  /**
   * A plain string, because it is the accessible name as well. That name stays the same while the
   * visible text changes to "Generating ".
   */
  children: string
}

function GenerateLink({ isBusy, generate, children }: GenerateLinkProps) {
  const { requireVerify } = useAccess()
  // A press generates only if `requireVerify` returns a truthy value, and it is asked at the
  // press, not while drawing. The check of `isBusy` comes first, so a busy link doesn't ask for
  // verification either.
  return (
    <Button
      wrapper
      alignSelf="flex-end"
      theme="coreA0"
      backgroundColor="transparent"
      borderWidth={0}
      aria-label={children}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={() => !isBusy && requireVerify() && generate()}
    >
      <Row alignItems="center" gap="$1" minHeight="$4">
        <Button.Icon name="wand" color="$contextPlotEssentials" />
        <Text small color="$contextPlotEssentials">
          {isBusy ? 'Generating ' : children}
        </Text>
        {isBusy && <LoadingEllipsis color="$contextPlotEssentials" />}
      </Row>
    </Button>
  )
}
