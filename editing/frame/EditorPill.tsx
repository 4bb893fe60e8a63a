import { PillSwitch } from '../../kit'
import type { GetProps } from '../../kit'

/** Leads to one of the tabs. On a phone all of them fit, also when the story cards are counted. */
export const EditorPill = (pill: GetProps<typeof PillSwitch.Pill>) => (
  <PillSwitch.Pill $isMobile={{ paddingHorizontal: '$1' }} {...pill} />
)
