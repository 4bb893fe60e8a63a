import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { BackButton } from '../../foundation/navigation/BackButton'
import { Box, Column, Row, Skeleton, useMedia, type GetProps } from '../../kit'

/** The shape of somebody's profile while there is nothing to show yet, and the way back. */
export function ProfileLoadingSkeleton() {
  const { isMobile } = useMedia()
  return isMobile ? <PhoneSkeleton /> : <WideSkeleton />
}

const Bar = (box: GetProps<typeof Box>) => (
  <Box height={16} borderRadius="$1" overflow="hidden" {...box}>
    <Skeleton wipe={false} />
  </Box>
)

const Picture = (box: GetProps<typeof Box>) => <Bar width={104} height={104} borderRadius={52} {...box} />

const Pills = () => (
  <Row gap="$1">
    {[112, 96, 144].map((width) => (
      <Bar key={width} width={width} height={32} borderRadius="$64" />
    ))}
  </Row>
)

function PhoneSkeleton() {
  return (
    <Box safeAreaTop flex={1} overflow="hidden" paddingHorizontal="$1">
      <Row height={56} alignItems="center">
        <BackButton />
      </Row>
      <Column alignItems="center" gap="$3" paddingTop="$2">
        <Picture />
        <Bar width={256} height={32} />
        <Bar width="100%" />
        <Bar width="50%" />
        <Bar width="100%" height={104} borderRadius="$2" />
      </Column>
      <Box height={24} />
      <Pills />
      <Bar width="100%" height={320} borderRadius="$2" marginTop="$2" />
    </Box>
  )
}

function WideSkeleton() {
  const { top } = useSafeAreaInsets()
  return (
    <Column flex={1} overflow="hidden" alignItems="center" paddingHorizontal="$3">
      <Column width="100%" maxWidth={1040} gap="$3" paddingHorizontal="$1">
        <Row height={80} paddingTop={top} alignItems="center">
          <BackButton />
        </Row>
        <Box height={264} marginTop={40} borderRadius="$2" backgroundColor="$core1">
          <Picture position="absolute" top={-80} left={32} />
          <Column gap="$3" padding="$4" paddingTop={56}>
            <Bar width={368} height={32} />
            <Bar width={512} />
          </Column>
          <Row position="absolute" bottom={32} left={32} right={32} gap="$1" alignItems="center">
            {[0, 1, 2].map((index) => (
              <Bar key={index} width={104} />
            ))}
            <Box flex={1} />
            <Bar width={144} height={40} />
          </Row>
        </Box>
        <Pills />
      </Column>
    </Column>
  )
}
