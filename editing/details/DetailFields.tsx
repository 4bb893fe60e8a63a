import {
  Field,
  GrowingTextArea,
  hint,
  Input,
  PillListInput,
  TextCounter,
  useToastController,
  useTypedText,
} from '../../kit'

interface Details {
  title: string
  description: string
  tags: string[]
}

interface DetailFieldsProps {
  fields: Details
  setFields: (changes: Partial<Details>) => void
  /** What the fields are called, and what they suggest, in this kind of story. */
  words: { title: string; description: string; descriptionPlaceholder: string }
  /** With this many tags the field takes no more. */
  closesAt: number
}

const LONGEST_TITLE = 70
const LONGEST_DESCRIPTION = 2000
const MOST_TAGS = 10

/** What a story's page says about it. */
export function DetailFields({ fields, setFields, words, closesAt }: DetailFieldsProps) {
  const toast = useToastController()
  const title = useTypedText(fields.title, (title) => setFields({ title }))
  const description = useTypedText(fields.description, (description) => setFields({ description }))

  function setTags(tags: string[]) {
    if (tags.length <= MOST_TAGS) return setFields({ tags })
    toast.show(`You can only have ${MOST_TAGS} tags`, { customData: { type: 'warning' } })
  }

  return (
    <>
      <Field label="Title">
        <Input
          {...title}
          maxLength={LONGEST_TITLE}
          placeholder="Steal the Dragon's Horde"
          fontSize="$2"
          aria-label={words.title}
          {...hint('Enter a title')}
        />
        <TextCounter value={title.value.length} maxValue={LONGEST_TITLE} />
      </Field>
      <Field label="Description">
        <GrowingTextArea
          {...description}
          maxLength={LONGEST_DESCRIPTION}
          placeholder={words.descriptionPlaceholder}
          minHeight="$12"
          aria-label={words.description}
          {...hint('Enter a description')}
        />
        <TextCounter value={description.value.length} maxValue={LONGEST_DESCRIPTION} />
      </Field>
      <Field label="Tags">
        <PillListInput
          list={fields.tags}
          setList={setTags}
          disabled={fields.tags.length >= closesAt}
          placeholder="dragons, magic, etc."
          aria-label="Tag input"
          accessibilityHint="Enter a tag"
        />
        <TextCounter value={fields.tags.length} maxValue={MOST_TAGS} />
      </Field>
    </>
  )
}
