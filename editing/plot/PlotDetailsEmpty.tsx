import { Column, Text } from '../../kit'

export function PlotDetailsEmpty() {
  return (
    <Column gap="$3" padding="$6" borderWidth={2} borderColor="$coreA1" borderRadius="$1.5">
      <Text label textAlign="center">
        No Active Plot Components
      </Text>
      <Text color="$coreA8" textAlign="center">
        Add Plot Components here to influence the AI&apos;s recall of details, writing style, and more.
      </Text>
    </Column>
  )
}
