import { TamaguiProvider as StyleProvider } from '@tamagui/core'
import { PortalProvider, type TamaguiProviderProps } from 'tamagui'

/**
 * Phones draw overlays in the host that react-native-teleport brings with it. The library's own provider adds a
 * second one by the same name that has no size, and the last one to come would count.
 */
export const TamaguiProvider = ({ children, ...props }: TamaguiProviderProps) => (
  <StyleProvider {...props}>
    <PortalProvider shouldAddRootHost={false}>{children}</PortalProvider>
  </StyleProvider>
)
