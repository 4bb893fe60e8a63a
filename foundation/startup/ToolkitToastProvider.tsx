import type { ComponentProps } from 'react'

import { config, TamaguiProvider, ToasterOven } from '../../kit'

type ToolkitToastProviderProps = Partial<ComponentProps<typeof TamaguiProvider>>

/** The kit's styles, and toasts above the host of every sheet, dialog and popover. */
export function ToolkitToastProvider({ children, ...props }: ToolkitToastProviderProps) {
  return (
    <TamaguiProvider config={config} defaultTheme="dark" {...props}>
      <ToasterOven>{children}</ToasterOven>
    </TamaguiProvider>
  )
}
