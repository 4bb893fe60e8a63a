import { useState } from 'react'

import { useMediaFaster } from '../media/mediaStore'

/**
 * Whether a modal and what it holds take a phone's form, once the window is measured. An open one keeps its form: in the
 * other, which a turned tablet may ask for, its fields are empty.
 */
export function usePhoneForm(isOpen = false) {
  const { isMobile, mobile: isMeasured } = useMediaFaster()
  const [isPhone, setIsPhone] = useState<boolean>()
  const mayChange = !isOpen || isPhone === undefined
  if (isMeasured && mayChange && isPhone !== isMobile) setIsPhone(isMobile)
  return isPhone
}
