import { Box, Button, Circle, Theme, type GetProps } from '../../kit'

interface FiltersMenuTriggerProps extends Omit<GetProps<typeof Button>, 'children' | 'theme'> {
  /** How many filters differ from what the screen starts with. */
  filtersChanged: number
}

/** Opens a menu of filters. A dot tells that some are set. It takes a reference, so that the menu can anchor to it. */
export function FiltersMenuTrigger({ filtersChanged, ...button }: FiltersMenuTriggerProps) {
  return (
    <Box>
      {/* A menu keeps its trigger from changing the theme itself. */}
      <Theme name="coreA0">
        <Button borderColor="$coreA2" paddingHorizontal="$1.5" aria-label="Filters" {...button}>
          <Button.Icon name="filter" opacity={0.5} />
          <Button.Text>Filters</Button.Text>
          <Button.Icon name="chevron_down" />
        </Button>
      </Theme>
      {filtersChanged > 0 && <ChangedDot position="absolute" top={-3} right={-3} />}
    </Box>
  )
}

export function ChangedDot(props: GetProps<typeof Circle>) {
  return <Circle size={8} backgroundColor="$primary" pointerEvents="none" aria-hidden {...props} />
}
