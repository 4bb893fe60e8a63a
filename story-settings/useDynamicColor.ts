import { useEffect, useState } from 'react'

import { deviceStore } from '../foundation/store/deviceStore'

/** Whether the settings let the story's colours shine through, which can change while they are shown. */
export function useDynamicColor() {
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    deviceStore.getItem('dynamicColor').then(
      (stored) => stored !== null && setOn(stored === 'on'),
      (error) => console.warn('Reading "dynamicColor" failed:', error),
    )
  })
  return isOn
}
