import { useEffect, useState } from 'react'

import { recall } from '../foundation/store/deviceStore'

/** Whether the settings let the story's colours shine through, which can change while they are shown. */
export function useDynamicColor() {
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    recall('dynamicColor').then((stored) => stored !== null && setOn(stored === 'on'))
  })
  return isOn
}
