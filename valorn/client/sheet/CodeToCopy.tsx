import { setStringAsync } from 'expo-clipboard'

import { Button, Input, Row } from '../../../kit'

interface CodeToCopyProps {
  code: string
  label: string
  copyLabel: string
  onCopied?: () => void
}

/** A code that somebody passes on to others. */
export function CodeToCopy({ code, label, copyLabel, onCopied }: CodeToCopyProps) {
  async function copy() {
    await setStringAsync(code)
    onCopied?.()
  }
  return (
    <Row gap="$1" alignItems="center">
      <Input
        flex={1}
        value={code}
        readOnly
        aria-label={label}
        height="$6"
        fontSize="$4"
        textAlign="center"
        letterSpacing={6}
      />
      <Button circular theme="primary" aria-label={copyLabel} onPress={copy}>
        <Button.Icon name="copy" />
      </Button>
    </Row>
  )
}
