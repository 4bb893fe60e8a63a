import { createContext, useContext } from 'react'
import type { ComponentType, ReactNode } from 'react'

import { deviceType } from '../../../../foundation/platform/platform'

export interface LoadingContext {
  isTabletWebview: boolean
  /** false starts the splash's exit. */
  setLoadingMounted: (mounted: boolean) => void
  setLoadingMessage: (message: string) => void
  /** Moves the splash's loading bar to a value from 0 to 1. */
  animateProgress: (progress: number) => void
}

const Context = createContext<LoadingContext>({
  isTabletWebview: deviceType === 'tablet',
  setLoadingMounted: () => {},
  setLoadingMessage: () => {},
  animateProgress: () => {},
})

export const useLoadingContext = () => useContext(Context)

export function LoadingContextProvider({ children }: { children: ReactNode }) {
  return children
}

export function withLoadingContextProvider<Props extends object>(Screen: ComponentType<Props>) {
  return function WithLoadingContextProvider(props: Props) {
    return (
      <LoadingContextProvider>
        <Screen {...props} />
      </LoadingContextProvider>
    )
  }
}
