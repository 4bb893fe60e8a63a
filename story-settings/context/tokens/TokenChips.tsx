import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { Column, FastList } from '../../../kit'
import { fauxkenize } from './fauxkenize'
import { tokenLines } from './tokenLines'

const FONT_SIZE = 14
const PADDING = 24

const shownToken = (token: string) => token.replaceAll('\n', ' ↵ ')

/** A text as the AI reads it, token by token. */
export function TokenChips({ text }: { text: string }) {
  const [width, setWidth] = useState(0)
  const lines = tokenLines(fauxkenize(text).map(shownToken), {
    width: width - 2 * PADDING,
    fontSize: FONT_SIZE,
  })
  return (
    <Column flex={1} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <FastList
          data={lines}
          keyExtractor={(_, index) => `${index}`}
          renderItem={({ item }) => <TokenLine tokens={item} />}
          style={{ paddingHorizontal: PADDING, paddingTop: 16, paddingBottom: 48 }}
        />
      )}
    </Column>
  )
}

const TokenLine = ({ tokens }: { tokens: string[] }) => (
  <View style={styles.line}>
    {tokens.map((token, index) => (
      <Text key={index} maxFontSizeMultiplier={1} style={styles.token}>
        {token}
      </Text>
    ))}
  </View>
)

// The kit's own texts would take too long for a screen full of them.
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 3, rowGap: 8, paddingBottom: 8 },
  token: {
    maxWidth: '100%',
    height: 24,
    lineHeight: 24,
    fontFamily: 'IBMPlexMono',
    fontSize: FONT_SIZE,
    overflow: 'hidden',
    color: '#FFFFFF',
    backgroundColor: 'rgba(199,231,255,0.13)',
    borderLeftWidth: 1,
    borderColor: 'rgba(219,239,255,0.35)',
  },
})
