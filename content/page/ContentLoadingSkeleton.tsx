import { BackButton } from '../../foundation/navigation/BackButton'
import { Box, Column, Row, Skeleton, useMedia, type GetProps } from '../../kit'

const blue = '94,203,255'
const orange = '248,174,44'

/** The shape of a story's page while there is nothing to show yet. */
export function ContentLoadingSkeleton() {
  const { isMobile } = useMedia()
  return isMobile ? <PhoneSkeleton /> : <WideSkeleton />
}

type BarProps = GetProps<typeof Box> & { rgb?: string }

/** A line of text, a pill or a button. */
const Bar = ({ rgb, ...box }: BarProps) => (
  <Box height={16} borderRadius="$1" overflow="hidden" {...box}>
    <Skeleton wipe={false} rgb={rgb} />
  </Box>
)

const Pill = (props: BarProps) => <Bar height={32} borderRadius="$64" {...props} />

function PhoneSkeleton() {
  return (
    <Box safeAreaTop flex={1} overflow="hidden" paddingHorizontal="$1" gap="$1">
      <Row height={56} alignItems="center">
        <BackButton />
      </Row>
      <Row gap="$1">
        <Pill width={108} rgb={blue} />
        <Pill width={160} />
        <Pill width={160} />
      </Row>
      <Box height={308} />
      <Row gap="$1" width="70%" height={32}>
        <Bar flex={4} height={32} />
        <Bar flex={5} height={32} />
      </Row>
      <Box height={112} borderRadius="$2" overflow="hidden">
        <Skeleton />
        <Bar position="absolute" top={8} left={8} right={8} height={48} rgb={orange} />
      </Box>
      <Box height={112} borderRadius="$2" overflow="hidden">
        <Skeleton />
      </Box>
    </Box>
  )
}

function WideSkeleton() {
  return (
    <Column flex={1} overflow="hidden" alignItems="center" paddingHorizontal="$3">
      <Column width="100%" maxWidth={1040} gap={40}>
        <Row height={80} marginBottom={-8} paddingTop={28}>
          <BackButton />
        </Row>
        <Box height={496} borderRadius="$2" overflow="hidden">
          <Skeleton />
          <Column position="absolute" left={32} bottom={104} width="50%">
            <Row gap="$1">
              {[2, 1, 1].map((weight, index) => (
                <Bar key={index} flex={weight} height={40} />
              ))}
            </Row>
          </Column>
          <Box position="absolute" bottom={0} width="100%" height={72} backgroundColor="$coreA05" />
          <Row position="absolute" left={16} bottom={28} gap="$1">
            {[0, 1, 2, 3].map((index) => (
              <Bar key={index} width={88} />
            ))}
          </Row>
          <Bar position="absolute" right={16} bottom={16} width="32%" height={40} rgb={orange} />
        </Box>
        <Row gap="$1" width="40%">
          <Pill flex={3} rgb={blue} />
          <Pill flex={3} />
          <Pill flex={4} />
        </Row>
        <Row gap={40}>
          <Column flex={2} gap="$2">
            {descriptionLines.map((weights, line) => (
              <Row key={line} gap="$1">
                {weights.map((weight, index) => (
                  <Bar key={index} flex={weight} />
                ))}
              </Row>
            ))}
          </Column>
          <Column flex={1} gap="$4">
            {[0, 1, 2].map((line) => (
              <Row key={line} justifyContent="space-between">
                <Bar width="35%" />
                <Bar width="25%" />
              </Row>
            ))}
          </Column>
        </Row>
      </Column>
    </Column>
  )
}

const descriptionLines = [
  [3, 5, 2, 4, 6, 3],
  [5, 2, 4, 3, 2, 6],
  [2, 6, 3, 5, 4, 2],
  [4, 3, 6, 2, 5, 3],
]
