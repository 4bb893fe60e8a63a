import { memo } from 'react'

import { Icon, Row, useMedia } from '../../kit'
import { inputLine } from './inputLine'
import { StoryText } from './StoryText'

interface SlimActionCardProps {
  action: { text: string | null }
  /** "do" or "say". */
  type: string
}

/** What the player did or said, in one slim line. */
export const SlimActionCard = memo(function SlimActionCard({ action, type }: SlimActionCardProps) {
  const { isMobile } = useMedia()
  return (
    <Row
      gap="$3"
      marginVertical={isMobile ? '$3.5' : '$5'}
      borderLeftWidth={2}
      borderColor="$coreA2"
      paddingLeft="$3"
      alignItems="center"
    >
      <Icon name={type.toLowerCase() === 'do' ? 'run' : 'comment'} fontSize="$3" color="$coreA8" />
      <StoryText flexShrink={1} color="$coreA8" marginTop={0} marginBottom={0}>
        {inputLine(action.text).trimStart()}
      </StoryText>
    </Row>
  )
})
