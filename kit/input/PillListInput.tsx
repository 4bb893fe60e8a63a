import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'

import { Button } from '../button/Button'
import { Column, Row } from '../layout/stacks'
import { hint } from '../accessibility/hint'
import { Input } from './Input'
import { useAfterCorrection } from './useAfterCorrection'

interface PillListInputProps {
  list: string[]
  /** Gets the whole new list. */
  setList: (list: string[]) => void
  /** Takes no further entry; those in the list can still be removed. */
  disabled?: boolean
  placeholder?: string
  /** The most characters of one entry. */
  maxLength?: number
  'aria-label'?: string
  accessibilityHint?: string
}

/** A field that collects short texts, each shown as a pill that a press removes. */
export function PillListInput({
  list,
  setList,
  disabled = false,
  placeholder,
  maxLength = 25,
  'aria-label': label,
  accessibilityHint,
}: PillListInputProps) {
  const [text, setText] = useState('')
  const field = useRef<TextInput>(null)

  const add = useAfterCorrection(() => {
    if (disabled || text === '' || list.includes(text)) return
    setText('')
    setList([...list, text])
    field.current?.focus()
  })

  return (
    <Column gap={16}>
      <Row opacity={disabled ? 0.5 : 1}>
        <Input
          ref={field}
          value={text}
          onChangeText={setText}
          onSubmitEditing={add}
          blurOnSubmit={false}
          placeholder={placeholder}
          maxLength={maxLength}
          aria-label={label}
          {...hint(accessibilityHint)}
          flex={1}
          fontSize="$2"
          borderTopRightRadius={0}
          borderBottomRightRadius={0}
        />
        <Button
          theme="coreA1"
          disabled={disabled || text === ''}
          onPress={add}
          aria-label={label ? `Add ${label}` : 'Add'}
          {...hint('Press to add the item to the list.')}
          borderTopLeftRadius={0}
          borderBottomLeftRadius={0}
        >
          <Button.Icon name="add" />
        </Button>
      </Row>
      {list.length > 0 && (
        <Row flexWrap="wrap">
          {list.map((entry, index) => (
            <Pill
              key={index}
              entry={entry}
              onPress={() => setList(list.filter((other) => other !== entry))}
            />
          ))}
        </Row>
      )}
    </Column>
  )
}

function Pill({ entry, onPress }: { entry: string; onPress: () => void }) {
  return (
    <Button
      onPress={onPress}
      aria-label={entry}
      {...hint('Press to remove the item from the list.')}
      alignSelf="flex-start"
      height="$3"
      backgroundColor="$coreA1"
      paddingLeft="$1.5"
      paddingRight="$0.5"
      borderRadius="$5"
      marginRight="$1"
      marginBottom="$1"
    >
      <Button.Text>{entry}</Button.Text>
      <Button.Icon name="circle_x" color="$coreA7" />
    </Button>
  )
}
