import { Center, Text } from '../../kit'
import { useGameplayState } from '../../play-host/gameplay/useGameplayState'
import type { ScrollingProps } from './SettingsContent'

/** The texts of the adventure that is played. */
export function AdventurePage(_: ScrollingProps) {
  const { adventure } = useGameplayState()
  return (
    <Center flex={1}>
      <Text>{adventure?.title}</Text>
    </Center>
  )
}
