import { Box, Button, Center, Column, hint, Icon, Menu } from '../../kit'
import { useEvents } from '../telemetry/useEvents'
import { NewMenu } from './NewMenu'

/** Stands between the tabs and opens the ways into a story. */
export function TabPlayButton() {
  const { sendUserEvent } = useEvents()
  return (
    <Center flex={1} height="100%" padding={8}>
      <Menu
        accessibilityLabel="Play Menu"
        trigger={
          <Button
            circular
            flex={1}
            width="75%"
            height="100%"
            borderRadius="$64"
            borderWidth={0}
            backgroundColor="$core2"
            role="tab"
            aria-label="Play"
            {...hint('Play game menu')}
            onPress={() => sendUserEvent({ eventName: 'navigation_bar_play_pressed' })}
          >
            <Column height={56} top={-3} alignItems="center" justifyContent="center">
              <Box height={3.5} />
              <Icon name="play" extraLarge color="$coreA8" top={2} />
            </Column>
          </Button>
        }
      >
        <NewMenu />
      </Menu>
    </Center>
  )
}
