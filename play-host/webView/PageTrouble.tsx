/*
 * Covers its whole parent with an alert that names the trouble and advises checking the
 * connection. It keeps no state and loads nothing: its buttons only call what the host hands in,
 * so opening the page anew is the host's work.
 */
import { Button, Column, Heading, Icon, Text } from '../../kit'

interface PageTroubleProps {
  title: string
  retry: () => void
  /**
   * Without it the second button isn't drawn, and trying again is the only way on.
   */
  leave?: () => void
}

/** Takes the place of a hosted page that can't be opened. */
export function PageTrouble({ title, retry, leave }: PageTroubleProps) {
  return (
    <Column
      position="absolute"
      inset={0}
      alignItems="center"
      justifyContent="center"
      padding="$4"
      gap="$3"
      backgroundColor="$core0"
      role="alert"
    >
      <Icon name="triangle_warn" extraLarge />
      <Heading small textAlign="center">
        {title}
      </Heading>
      <Text textAlign="center" color="$coreA8">
        Please check your connection and try again.
      </Text>
      <Column gap="$1" width="100%" maxWidth="$32">
        <Button theme="primary" onPress={retry}>
          <Button.Text>Try again</Button.Text>
        </Button>
        {leave && (
          <Button theme="coreA1" onPress={leave}>
            <Button.Text>Go back</Button.Text>
          </Button>
        )}
      </Column>
    </Column>
  )
}
