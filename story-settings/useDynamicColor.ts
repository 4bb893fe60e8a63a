import { useEffect, useState } from 'react'

import { recall } from '../foundation/store/deviceStore'
import { gameDisplayState } from '../play-host/gameplay/gameDisplayState'

/** Whether the settings let the story's colours shine through, which can change while they are shown. */
export function useDynamicColor() {
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    void recall('dynamicColor').then((stored) => stored !== null && setOn(stored === 'on'))
    return gameDisplayState.subscribe(({ dynamicColor }, { dynamicColor: before }) => {
      if (dynamicColor !== before) setOn(dynamicColor)
    })
  }, [])
  return isOn
}
