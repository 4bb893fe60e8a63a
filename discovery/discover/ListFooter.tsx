import { useUser } from '../../foundation/user/useUser'
import { Column, Text } from '../../kit'
import { useSearchContent } from '../search/SearchContentProvider'
import { useFilters } from '../search/SearchProvider'

/** Says that the list has ended, or why there is none. */
export function ListFooter() {
  const { user } = useUser()
  const { username, searchTerm, tags } = useFilters().filters
  const { hasItems, noMoreResults, noContentMessage, error } = useSearchContent()
  const [failure] = error
  const isNobodyKnown =
    username && username !== user?.username && !searchTerm && !tags && !hasItems && !failure
  const ending = hasItems ? "You've reached the end" : noContentMessage
  if (!noMoreResults || !(ending || isNobodyKnown)) return null

  return (
    <Column
      alignItems="center"
      gap="$2"
      padding="$8"
      margin="$1"
      marginBottom={0}
      $isMobile={{ marginHorizontal: 0 }}
      borderRadius={8}
      borderWidth={2}
      borderColor="rgba(199,231,255,0.13)"
    >
      {isNobodyKnown && (
        <Text textAlign="center" color="$coreA8">
          <Text color="$core9">@{username}</Text>
          {" either couldn't be found or hasn't published anything yet."}
        </Text>
      )}
      <Text textAlign="center" color="$coreA8">
        {ending}
      </Text>
    </Column>
  )
}
