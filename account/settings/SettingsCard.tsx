import { Column, type GetProps } from '../../kit'

/** What belongs together on a settings page. */
export const SettingsCard = (props: GetProps<typeof Column>) => (
  <Column backgroundColor="$coreA1" borderRadius="$2" overflow="hidden" padding="$3" gap="$3" {...props} />
)
