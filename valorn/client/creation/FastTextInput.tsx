import { useEffect, useRef, useState } from 'react'

import { GrowingTextArea, Input, useEvent } from '../../../kit'
import type { GetProps } from '../../../kit'

/** How long after the last key the owner gets the text. */
const PAUSE = 100

const waiting = new Set<() => void>()

/** Hands over at once what was typed a moment ago: a button of the form comes right after the last key. */
export function handOverTexts() {
  for (const handOver of waiting) handOver()
}

type InputProps = GetProps<typeof Input>

interface FastTextInputProps extends Omit<InputProps, 'value' | 'onChangeText'> {
  value: string
  onChangeText: (text: string) => void
  multiline?: boolean
  numberOfLines?: number
  minHeight?: InputProps['minHeight']
}

/** A text field that redraws its form only when the typing pauses. */
export function FastTextInput({
  value,
  onChangeText,
  multiline = false,
  numberOfLines = multiline ? 3 : 1,
  minHeight = multiline ? Math.max(160, numberOfLines * 24 + 24) : undefined,
  ...input
}: FastTextInputProps) {
  const [text, setText] = useState(value)
  const [shownValue, setShownValue] = useState(value)
  const [isUnsent, setIsUnsent] = useState(false)
  const unsent = useRef<{ text: string; timer: ReturnType<typeof setTimeout> }>(undefined)

  // The owner's echo of what was typed must not overwrite what was typed since.
  if (value !== shownValue) {
    setShownValue(value)
    if (!isUnsent) setText(value)
  }

  const handOver = useEvent(() => {
    if (!unsent.current) return
    const { text, timer } = unsent.current
    clearTimeout(timer)
    unsent.current = undefined
    setIsUnsent(false)
    onChangeText(text)
  })

  useEffect(() => {
    waiting.add(handOver)
    return () => {
      waiting.delete(handOver)
      clearTimeout(unsent.current?.timer)
    }
  }, [handOver])

  function type(next: string) {
    setIsUnsent(true)
    setText(next)
    clearTimeout(unsent.current?.timer)
    unsent.current = { text: next, timer: setTimeout(handOver, PAUSE) }
  }

  const Field = multiline ? GrowingTextArea : Input
  return (
    <Field
      {...input}
      value={text}
      onChangeText={type}
      minHeight={minHeight}
      {...(multiline && { lineHeight: '$3' })}
    />
  )
}
