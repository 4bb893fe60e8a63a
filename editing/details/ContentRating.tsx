import { ratingLadder } from '../../discovery/ratings/contentRatings'
import { Field, Select, Text } from '../../kit'

const ratings = ratingLadder.map((rating) => ({ label: rating, value: rating }))

interface ContentRatingProps {
  content: {
    __typename: string
    contentRatingLockedAt: string | null
    contentRatingLockedMessage: string | null
  }
  value: string
  setValue: (rating: string) => void
}

/** Whom a story suits, as its author sees it until a curator has decided. */
export function ContentRating({ content, value, setValue }: ContentRatingProps) {
  const { contentRatingLockedAt, contentRatingLockedMessage } = content
  const kind = content.__typename.toLowerCase()
  const advice = `Please select the appropriate content rating for your ${kind}.`
  const isLocked = Boolean(contentRatingLockedAt)
  return (
    <Field label="Content Rating">
      <Text color="$coreA8">
        {isLocked
          ? `Your content rating has been locked. ${asSentence(contentRatingLockedMessage ?? '')}`
          : advice}
      </Text>
      <Select
        id={`${kind}-content-rating`}
        items={ratings}
        value={value}
        defaultValue="Unrated"
        onValueChange={setValue}
        disabled={isLocked}
        accessibilityLabel="Content Rating"
        accessibilityHint={advice}
      />
    </Field>
  )
}

/** Curators write as they please, also in capitals. */
const asSentence = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase()
