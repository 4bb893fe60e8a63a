import { createContext, useContext, useDebugValue } from 'react'

interface SettingsSheet {
  /** Whether the sheet follows a finger that drags it. Switch it off while a touch is about something inside. */
  changeDraggingState: (isEnabled: boolean) => void
}

/** Outside of a sheet there is nothing to drag. */
export const MobileSettingsSideBarSheetContext = createContext<SettingsSheet>({
  changeDraggingState: () => {},
})

/** `reader` tells the developer tools who asks. */
export function useMobileSettingsSheet(reader: string) {
  useDebugValue(reader)
  return useContext(MobileSettingsSideBarSheetContext)
}
