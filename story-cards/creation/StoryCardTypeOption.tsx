/*
 * Draws the choice of a type for a new card, either as one option among several or as the only
 * one. Neither component holds state: the selection and the custom name belong to the parent,
 * which gets them back through `select` and `setCustomType`.
 */
import { Button, CheckMark, chosen, Heading, Input, Row } from '../../kit'
import { capitalized } from '../record/storyCard'
import type { StoryCardType } from '../record/storyCard'

interface CustomTypeProps {
  type: StoryCardType
  /** The name of a type of the person's own. */
  customType: string
  setCustomType: (type: string) => void
}

interface TypeOptionProps extends CustomTypeProps {
  isSelected: boolean
  select: () => void
}

/** One of several types that the new card may have. */
export function StoryCardTypeOption({
  type,
  isSelected,
  select,
  customType,
  setCustomType,
}: TypeOptionProps) {
  const label = capitalized(type)
  if (type === 'custom') {
    // The check mark lies over the input. `pointerEvents="none"` lets presses through to the
    // field, and the right padding keeps the text clear of the mark.
    return (
      <Row alignItems="center">
        <Input
          flex={1}
          paddingRight="$6"
          placeholder="Custom"
          aria-label="Name of a custom type"
          maxLength={100}
          value={customType}
          onFocus={select}
          onChangeText={(text) => {
            setCustomType(text)
            // Typing selects this option even if another was chosen while the field kept its
            // focus. Clearing the text leaves the selection as it is.
            if (text) select()
          }}
        />
        <Row position="absolute" right={16} pointerEvents="none">
          <CheckMark size={20} isOn={isSelected} />
        </Row>
      </Row>
    )
  }
  return (
    <Button
      theme="coreA1"
      justifyContent="space-between"
      aria-label={`Create new ${label}`}
      {...chosen(isSelected)}
      onPress={select}
    >
      <Button.Text>{label}</Button.Text>
      <CheckMark size={20} isOn={isSelected} />
    </Button>
  )
}

/** The only type that the new card may have. */
export function StoryCardSingleTypeOption({ type, customType, setCustomType }: CustomTypeProps) {
  // A settled type leaves nothing to ask, so it is just a heading; "custom" still needs its name.
  // No `select` is needed here, because the creation dialog starts with the settled type selected.
  if (type !== 'custom') return <Heading extraSmall>{capitalized(type)}</Heading>
  return (
    <Input
      placeholder="Name for your custom type in singular form."
      aria-label="Name for your custom type in singular form."
      maxLength={100}
      value={customType}
      onChangeText={setCustomType}
    />
  )
}
