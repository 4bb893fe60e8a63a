/*
 * Offers a dropdown of the versions that belong with the active one, marks a deprecated version
 * with a badge and passes the chosen name to `setVersion`. It takes its data from the hook and not
 * from props, so it can be placed without any wiring.
 */
import { useAiVersions } from '../../ai-models/useAiVersions'
import { Box, Row, Select, Text } from '../../kit'
import { ModelBadge } from './ModelCard'
import { siblingsOf } from './modelOrder'

/** Chooses between the versions of the engine in use, if it has more than one. */
export function AiVersionSelector() {
  const { aiVersions, activeAiVersion, setVersion } = useAiVersions()
  const versions = siblingsOf(activeAiVersion, aiVersions)
  // With fewer than two versions there is nothing to choose, so the whole row goes, and the badge
  // with it.
  if (!activeAiVersion || versions.length < 2) return null

  return (
    <Row alignItems="center" justifyContent="space-between" gap="$2" padding="$1">
      <Text margin={0}> Version </Text>
      <Row flex={1} alignItems="center" justifyContent="flex-end" gap="$2">
        {activeAiVersion.aiSettings?.isDeprecatedVersion && <ModelBadge>Deprecated</ModelBadge>}
        <Box flex={1} maxWidth={200}>
          <Select
            items={versions.map(({ versionName, aiDetails }) => ({
              value: versionName,
              label: aiDetails?.versionTitle || versionName,
            }))}
            value={activeAiVersion.versionName}
            placeholder="Select AI version"
            onValueChange={(versionName) => setVersion({ versionName })}
            accessibilityLabel="Select AI version"
          />
        </Box>
      </Row>
    </Row>
  )
}
