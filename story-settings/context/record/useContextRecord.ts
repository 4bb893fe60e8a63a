import { useStore } from 'zustand'

import { gameplayState } from '../../../play-host/gameplay/gameplayState'

/** The context of the latest action, as long as the device knows one. */
export const useContextRecord = () => useStore(gameplayState, ({ viewContextTokens }) => viewContextTokens)
