import { DeviceType, deviceType } from 'expo-device'

export type DeviceKind = 'phone' | 'tablet' | 'desktop' | 'tv'

export function readDeviceType(): DeviceKind {
  if (deviceType === DeviceType.TABLET) return 'tablet'
  if (deviceType === DeviceType.DESKTOP) return 'desktop'
  if (deviceType === DeviceType.TV) return 'tv'
  return 'phone'
}
