import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useMedia } from '../../kit'

/** The kit's name of each size, on wide windows and on phones. */
const variants = {
  large: ['gameplayLarge', 'gameplayLargeMobile'],
  larger: ['gameplayLarger', 'gameplayLargerMobile'],
  big: ['gameplayBig', 'gameplayBigMobile'],
  mega: ['gameplayMega', 'gameplayMegaMobile'],
  huge: ['gameplayHuge', 'gameplayHugeMobile'],
  gigantic: ['gameplayGigantic', 'gameplayGiganticMobile'],
} as const

type SizeFlag = (typeof variants)[keyof typeof variants][number]

/** Sets story text in the size that the person reads best. */
export function textProps(size: string | undefined, isMobile: boolean) {
  const flags = Object.entries(variants).flatMap(([name, [wide, phone]]) => [
    [wide, name === size && !isMobile],
    [phone, name === size && isMobile],
  ])
  return Object.fromEntries(flags) as Record<SizeFlag, boolean>
}

export function useAccessibilityTextProps() {
  const { isMobile } = useMedia()
  const { settings } = useSettings()
  return textProps(settings?.accessibleTextSize, isMobile)
}
