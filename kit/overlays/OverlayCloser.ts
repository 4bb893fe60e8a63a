import { createContext } from 'react'

/** What an item inside a menu or modal calls to close it. */
export const OverlayCloser = createContext<(() => void) | undefined>(undefined)
