import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { View } from 'tamagui'

import { Row } from '../layout/stacks'
import { Text } from '../text/Text'
import { TextInput } from './TextInput'

export const CODE_LENGTH = 8
const places = Array.from({ length: CODE_LENGTH }, (_, place) => place)

interface CodeFieldProps {
  code: string
  setCode: (code: string) => void
  label: string
}

/** Shows each character in a cell of its own; an invisible text field over the cells takes the keys. */
export function CodeField({ code, setCode, label }: CodeFieldProps) {
  const [isFocused, setIsFocused] = useState(false)
  const nextPlace = Math.min(code.length, CODE_LENGTH - 1)

  return (
    <Row
      width="100%"
      height="$7"
      borderRadius="$1"
      borderWidth={1}
      overflow="hidden"
      borderColor={isFocused ? '$coreA2' : '$coreA05'}
      backgroundColor={isFocused ? '$blackA3' : '$core2'}
    >
      {places.map((place) => (
        <Cell
          key={place}
          character={code[place]}
          isFirst={place === 0}
          isNext={isFocused && place === nextPlace}
        />
      ))}
      <TextInput
        value={code}
        onChangeText={setCode}
        maxLength={CODE_LENGTH}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        aria-label={label}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        spellCheck={false}
        caretHidden
        selectionColor="transparent"
        keyboardAppearance="dark"
        style={styles.keys}
      />
    </Row>
  )
}

interface CellProps {
  character?: string
  isFirst: boolean
  /** The next key goes here. */
  isNext: boolean
}

function Cell({ character, isFirst, isNext }: CellProps) {
  return (
    <View
      flex={1}
      alignItems="center"
      justifyContent="center"
      borderColor="$coreA1"
      borderLeftWidth={isFirst ? 0 : 1}
      backgroundColor={isNext ? '$primaryA1' : 'transparent'}
    >
      <Text extraLarge aria-hidden>
        {character}
      </Text>
      {isNext && (
        <View position="absolute" left={0} right={0} bottom={0} height={2} backgroundColor="$primary" />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  keys: { ...StyleSheet.absoluteFill, color: 'transparent', backgroundColor: 'transparent' },
})
