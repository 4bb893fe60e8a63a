import { Center, Heading } from '../../kit'

export function EmptyMessage() {
  return (
    <Center padding="$4" backgroundColor="$core2">
      <Heading extraSmall textAlign="center">
        No new notifications
      </Heading>
    </Center>
  )
}
