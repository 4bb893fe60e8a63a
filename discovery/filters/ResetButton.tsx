import { Button, useMedia } from '../../kit'
import { useFilters } from '../search/SearchProvider'
import { ChangedDot } from './FiltersMenuTrigger'

/** Takes the list back to the order, the time range and the switches it started with. */
export function ResetButton() {
  const { isMobile } = useMedia()
  const { defaultFilters, setFilters } = useFilters()

  function reset() {
    const { sortOrder, timeRange, following, thirdPerson } = defaultFilters
    setFilters({ sortOrder, timeRange, following, thirdPerson })
  }

  return (
    <Button theme="coreA1" aria-label="Reset filters" onPress={reset}>
      {!isMobile && <ChangedDot />}
      <Button.Text>Reset filters</Button.Text>
    </Button>
  )
}
