import { BackButton } from '../../foundation/navigation/BackButton'
import { PageWrapper } from '../../foundation/navigation/PageWrapper'
import { Box, useMediaFaster, type GetProps } from '../../kit'
import { AccountBackground } from './AccountBackground'

/** A page before a wide landscape. Tablets have no bar with a way back, so it stands in the corner. */
export function AccountPage(page: GetProps<typeof PageWrapper>) {
  const { tablet } = useMediaFaster()
  return (
    <Box flex={1}>
      <AccountBackground />
      <PageWrapper {...page} />
      {tablet && (
        <Box position="absolute" safeAreaTop left="$2">
          <BackButton />
        </Box>
      )}
    </Box>
  )
}
