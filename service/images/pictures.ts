import type { Drawing } from './drawing'
import { landscape } from './landscape/landscape'
import { named } from './objects/named'
import { portrait } from './portrait/portrait'
import { sheet } from './sheets/sheet'
import { skins } from './sheets/skins'

export interface Picture {
  drawing: Drawing
  /** Fills its whole frame; other pictures stand on whatever is behind them. */
  isSolid: boolean
  isCover?: boolean
}

/** The picture of an id, the same one every time: one asked for by name, a theme's sheet, an avatar or else a cover. */
export function pictureOf(id: string): Picture {
  if (Object.hasOwn(named, id)) return { drawing: named[id](), isSolid: false }
  if (Object.hasOwn(skins, id)) return { drawing: sheet(id), isSolid: false }
  if (id.startsWith('avatar')) return { drawing: portrait(id), isSolid: true }
  return { drawing: landscape(id), isSolid: true, isCover: true }
}
