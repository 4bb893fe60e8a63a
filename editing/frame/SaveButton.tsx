/*
 * Draws an editor's "Finish" button, which leaves all the work to the given callback.
 */
import { Box, Button } from '../../kit'

export function SaveButton({ finish }: { finish: () => void }) {
  return (
    <Box height="$5" alignItems="flex-end" justifyContent="center">
      <Button theme="primary" onPress={finish}>
        <Button.Text>Finish</Button.Text>
      </Button>
    </Box>
  )
}
