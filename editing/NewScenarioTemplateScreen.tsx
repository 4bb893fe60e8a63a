import { BackButton } from '../foundation/navigation/BackButton'
import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { Box, useMediaFaster } from '../kit'
import { TemplateContent } from './templates/TemplateContent'

export function NewScenarioTemplateScreen() {
  const { tablet } = useMediaFaster()
  return (
    <PageWrapper title="New Scenario" headerRight={<Box width={40} />}>
      <Box paddingTop="$2" gap="$3">
        {tablet && <BackButton />}
        <TemplateContent />
      </Box>
    </PageWrapper>
  )
}
