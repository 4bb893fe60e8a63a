import { Drawing } from './drawing'
import { landscape } from './landscape/landscape'

export interface Picture {
  drawing: Drawing
  /** Fills its whole frame; other pictures stand on whatever is behind them. */
  isSolid: boolean
}

/** The picture of an id: the same one every time. */
export function pictureOf(id: string): Picture {
  return { drawing: landscape(id), isSolid: true }
}
