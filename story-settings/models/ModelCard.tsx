/*
 * Draws a model's picture, title, short description and badges in a row of fixed height, which
 * lists use as the height of their rows. The badge is shared with the version selector, so a
 * change to its looks shows in both places.
 */
import type { AiVersion } from '../../ai-models/AiVersion'
import { Box, Column, Icon, Image, Row, Text } from '../../kit'

/** What a list of these needs for each. */
export const MODEL_CARD_HEIGHT = 96

/** Introduces a model as those who choose one see it. */
export function ModelCard({ aiVersion }: { aiVersion?: AiVersion }) {
  // A version without its engine draws nothing, so a caller that needs the space has to reserve
  // it.
  if (!aiVersion?.engineNameEngine) return null
  const { type, aiDetails, aiSettings } = aiVersion
  // Only text models get these badges. They cut the description from three lines to two, to make
  // room within the fixed height. A truthy result also proves that `aiSettings` exists, which the
  // badge row relies on.
  const hasBadges = type === 'text' && (aiSettings?.isExperimental || aiSettings?.isDeprecatedModel)
  return (
    <Row
      flex={1}
      height={MODEL_CARD_HEIGHT}
      alignItems="center"
      gap="$1.5"
      aria-label={`AI Model: ${aiDetails?.title ?? ''}`}
    >
      <Box width={80} height={80} flexShrink={0} borderRadius="$1" overflow="hidden">
        <Image
          src={aiDetails?.image ?? ''}
          alt={aiDetails?.title || 'AI Model'}
          width={80}
          height={80}
          contentFit="cover"
        />
      </Box>
      <Column flex={1} gap="$0.5">
        <Text large numberOfLines={1} margin={0}>
          {aiDetails?.title}
        </Text>
        <Text small color="$coreA8" numberOfLines={hasBadges ? 2 : 3} margin={0}>
          {aiDetails?.shortDescription}
        </Text>
        {hasBadges && (
          <Row gap="$1.5">
            {aiSettings.isExperimental && <ModelBadge>Experimental</ModelBadge>}
            {aiSettings.isDeprecatedModel && <ModelBadge>Deprecated</ModelBadge>}
          </Row>
        )}
      </Column>
    </Row>
  )
}

export function ModelBadge({ children }: { children: string }) {
  return (
    <Row alignItems="center" gap="$0.5">
      <Icon name="wrench" fontSize="$1" color="$coreA8" />
      <Text small textTransform="uppercase" fontSize="$1" color="$coreA8" margin={0}>
        {children}
      </Text>
    </Row>
  )
}
