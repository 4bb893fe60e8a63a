import { Button } from '../../kit'

export const RetryButton = ({ onPress }: { onPress: () => void }) => (
  <Button theme="primary" onPress={onPress}>
    <Button.Text>Try again</Button.Text>
  </Button>
)
