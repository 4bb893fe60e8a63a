import { Center, Heading } from '../../kit'

interface EmptyMessageProps {
  /** Nobody knows whether there are any. */
  hasFailed?: boolean
}

export function EmptyMessage({ hasFailed = false }: EmptyMessageProps) {
  return (
    <Center padding="$4" backgroundColor="$core2">
      <Heading extraSmall textAlign="center">
        {hasFailed ? "Your notifications couldn't be loaded" : 'No new notifications'}
      </Heading>
    </Center>
  )
}
