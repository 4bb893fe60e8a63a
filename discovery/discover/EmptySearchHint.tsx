import { Center, Icon, Text } from '../../kit'

/** Fills the search page until there is something to search for. */
export function EmptySearchHint() {
  return (
    <Center flex={1} gap="$2" padding="$4">
      <Icon name="search" extraLarge color="$coreA5" />
      <Text textAlign="center" color="$coreA8">
        {'Try searching for keywords, "#tags" or @usernames.'}
      </Text>
    </Center>
  )
}
