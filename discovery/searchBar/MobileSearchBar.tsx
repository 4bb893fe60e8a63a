import { useState } from 'react'

import { Avatar, Box, Button, hint, Icon, Input, Row, Text } from '../../kit'
import { useSearchBar } from './useSearchBar'

/** The field of the search page: words, tags and the name of whoever wrote it. */
export function MobileSearchBar() {
  const { onSubmit, onEndEdit, onEraseSearch, removeProfileFilter, username, search, setSearch } =
    useSearchBar()
  const [measured, setMeasured] = useState(0)
  const pillWidth = username ? measured : 0

  return (
    <Row flex={1} height={40} alignItems="center">
      <Input
        flex={1}
        height={40}
        borderRadius="$64"
        paddingLeft={pillWidth ? pillWidth + 24 : 40}
        paddingRight={40}
        placeholder="Search"
        role="searchbox"
        aria-label="Search"
        {...hint('Search for stories by title, author, or tag.')}
        returnKeyType="search"
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        onSubmitEditing={onSubmit}
        onEndEditing={onEndEdit}
      />
      <Box position="absolute" left={pillWidth ? pillWidth + 8 : 16} pointerEvents="none">
        <Icon name="search" color="$coreA8" />
      </Box>
      {username && (
        <Row
          position="absolute"
          left={0}
          maxWidth="70%"
          paddingLeft={4}
          onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout.width)}
        >
          <UsernamePill username={username} remove={removeProfileFilter} />
        </Row>
      )}
      {search.length > 1 && (
        <Button
          circular
          theme="coreA0"
          position="absolute"
          right={0}
          aria-label="Erase search"
          onPress={onEraseSearch}
        >
          <Button.Icon name="backspace" color="$coreA8" />
        </Button>
      )}
    </Row>
  )
}

function UsernamePill({ username, remove }: { username: string; remove: () => void }) {
  return (
    <Row
      flexShrink={1}
      height={32}
      alignItems="center"
      gap="$1"
      paddingLeft={4}
      borderRadius="$64"
      backgroundColor="$coreA2"
    >
      <Avatar src="" size={24} />
      <Text numberOfLines={1} flexShrink={1}>
        {username}
      </Text>
      <Button
        circular
        theme="coreA0"
        width={32}
        height={32}
        aria-label="Remove username filter"
        onPress={remove}
      >
        <Button.Icon name="circle_x" />
      </Button>
    </Row>
  )
}
