import { Text } from '../../../kit'

export const TokenCount = ({ count }: { count: number }) => (
  <Text label fontSize={10} margin={0}>{`${count} tokens`}</Text>
)
