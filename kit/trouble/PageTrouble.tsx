import { useWindowDimensions, type GetProps } from 'tamagui'

import { Button } from '../button/Button'
import { Icon } from '../icon/Icon'
import { Column } from '../layout/stacks'
import { Heading, Text } from '../text/Text'

interface PageTroubleProps extends GetProps<typeof Column> {
  /** What failed. */
  title: string
  /** Why it did, or what the person can do. */
  reason?: string
  retry: () => void
  /** Leads away from the page; absent where there is no way back. */
  leave?: () => void
}

/** Takes the place of a page, or of what a page should show, that couldn't be loaded. */
export function PageTrouble({
  title,
  reason = 'Please check your connection and try again.',
  retry,
  leave,
  ...column
}: PageTroubleProps) {
  const { height } = useWindowDimensions()
  return (
    <Column
      flexGrow={1}
      // A page that scrolls is only as high as what it holds.
      minHeight={height * 0.6}
      alignItems="center"
      justifyContent="center"
      padding="$4"
      gap="$3"
      role="alert"
      {...column}
    >
      <Icon name="triangle_warn" extraLarge />
      <Heading small textAlign="center">
        {title}
      </Heading>
      <Text textAlign="center" color="$coreA8">
        {reason}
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
