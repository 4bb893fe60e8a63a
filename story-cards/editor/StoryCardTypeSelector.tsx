/*
 * Lets a person pick the type of the card being edited, and translates between the option "custom"
 * and the text that the card really holds.
 */
import { Select } from '../../kit'
import { capitalized } from '../record/storyCard'
import type { CardFields } from '../record/storyCard'

interface TypeSelectorProps {
  storyCardTypes: readonly string[]
  /** The type is the person's own text. */
  customType: boolean
  fieldsType?: string | null
  setCustomType: (isCustom: boolean) => void
  setStoryCardFields: (changes: CardFields) => void
  disabled: boolean
}

export function StoryCardTypeSelector({
  storyCardTypes,
  customType,
  fieldsType,
  setCustomType,
  setStoryCardFields,
  disabled,
}: TypeSelectorProps) {
  function choose(type: string) {
    const isCustom = type === 'custom'
    setCustomType(isCustom)
    // "custom" is never stored as the type: choosing it empties the type, ready for the person's
    // own text, while "character" is stored as it is.
    setStoryCardFields({ type: isCustom ? '' : type })
  }
  return (
    <Select
      aria-labelledby="scTypeLabel"
      accessibilityLabel="Type"
      items={storyCardTypes.map((type) => ({ value: type, label: capitalized(type) }))}
      disabled={disabled}
      value={customType ? 'custom' : fieldsType || 'custom'}
      onValueChange={choose}
    />
  )
}
