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

interface Words {
  title: string
  description: string
  descriptionPlaceholder: string
}

interface DetailFieldsProps {
  fields: Details
  setFields: (changes: Partial<Details>) => void
  /** What the fields are called, and what they suggest, in this kind of story. */
  words: Words
  /** With this many tags the field takes no more. */
  closesAt: number
}

/** What a story's page says about it. */
export function DetailFields({ fields, setFields, words, closesAt }: DetailFieldsProps) {
  const { title, description, tags } = fields
  return (
    <>
      <TitleField value={title} setFields={setFields} words={words} />
      <DescriptionField value={description} setFields={setFields} words={words} />
      <TagsField value={tags} setFields={setFields} closesAt={closesAt} />
    </>
  )
}

type FieldProps<Value> = { value: Value } & Pick<DetailFieldsProps, 'setFields' | 'words'>

const LONGEST_TITLE = 70

function TitleField({ value, setFields, words }: FieldProps<string>) {
  const text = useTypedText(value, (title) => setFields({ title }))
  return (
    <Field label="Title">
      <Input
        {...text}
        maxLength={LONGEST_TITLE}
        placeholder="Steal the Dragon's Horde"
        fontSize="$2"
        aria-label={words.title}
        {...hint('Enter a title')}
      />
      <TextCounter value={text.value.length} maxValue={LONGEST_TITLE} />
    </Field>
  )
}

const LONGEST_DESCRIPTION = 2000

function DescriptionField({ value, setFields, words }: FieldProps<string>) {
  const text = useTypedText(value, (description) => setFields({ description }))
  return (
    <Field label="Description">
      <GrowingTextArea
        {...text}
        maxLength={LONGEST_DESCRIPTION}
        placeholder={words.descriptionPlaceholder}
        minHeight="$12"
        aria-label={words.description}
        {...hint('Enter a description')}
      />
      <TextCounter value={text.value.length} maxValue={LONGEST_DESCRIPTION} />
    </Field>
  )
}

const MOST_TAGS = 10

function TagsField({
  value,
  setFields,
  closesAt,
}: Omit<FieldProps<string[]>, 'words'> & { closesAt: number }) {
  const toast = useToastController()

  function setTags(tags: string[]) {
    // Old stories may have more of them, and lose one at a time.
    if (tags.length <= MOST_TAGS || tags.length < value.length) return setFields({ tags })
    toast.show(`You can only have ${MOST_TAGS} tags`, { customData: { type: 'warning' } })
  }

  return (
    <Field label="Tags">
      <PillListInput
        list={value}
        setList={setTags}
        disabled={value.length >= closesAt}
        placeholder="dragons, magic, etc."
        aria-label="Tag input"
        accessibilityHint="Enter a tag"
      />
      <TextCounter value={value.length} maxValue={MOST_TAGS} />
    </Field>
  )
}
