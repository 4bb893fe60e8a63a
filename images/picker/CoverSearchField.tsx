import { Button, Input, Row, useAfterCorrection } from '../../kit'
import type { GetProps } from '../../kit'

interface SearchFieldProps extends GetProps<typeof Row> {
  searchTerm: string
  setSearchTerm: (term: string) => void
  startSearch: () => void
}

export function CoverSearchField({ searchTerm, setSearchTerm, startSearch, ...row }: SearchFieldProps) {
  const search = useAfterCorrection(startSearch)
  return (
    <Row alignItems="center" {...row}>
      <Input
        flex={1}
        paddingRight="$6"
        role="searchbox"
        aria-label="Search covers"
        placeholder="Search..."
        returnKeyType="search"
        value={searchTerm}
        onChangeText={setSearchTerm}
        onSubmitEditing={search}
      />
      <Button
        circular
        position="absolute"
        right={0}
        theme="coreA0"
        backgroundColor="transparent"
        borderWidth={0}
        aria-label="Search"
        onPress={search}
      >
        <Button.Icon name="search" />
      </Button>
    </Row>
  )
}
