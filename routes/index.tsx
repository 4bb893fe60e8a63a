import { Text, YStack } from 'tamagui'

export default function Home() {
  return (
    <YStack theme="primary" backgroundColor="$background" padding="$2" margin="$2">
      <Text fontFamily="$body" fontSize="$5" color="$color">Quillmere</Text>
    </YStack>
  )
}
