import { Button, Center } from '../../../kit'

/** The way back to the game. */
export function EditorFrame({ onClose }: { onClose: () => void }) {
  return (
    <Center flex={1}>
      <Button theme="primary" onPress={onClose}>
        <Button.Text>Back to Game</Button.Text>
      </Button>
    </Center>
  )
}
