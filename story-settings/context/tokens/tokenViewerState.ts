import type { Dispatch, SetStateAction } from 'react'

import type { ActionId, ContextSection } from '../../../play-host/gameplay/contextRecord'

/** What the token viewer shows. */
export interface TokenViewerState {
  data: ContextSection
  /** Of a memory, which can be edited and deleted: the action that stands for it. */
  actionId?: ActionId
}

export type ShowTokens = (shown: TokenViewerState) => void

/** Of the token viewer itself, which also closes. */
export type SetTokenViewerState = Dispatch<SetStateAction<TokenViewerState | null>>
