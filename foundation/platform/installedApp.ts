import * as Application from 'expo-application'
import { Platform } from 'react-native'

/** Both are null where the platform doesn't tell. */
export const applicationVersion = Application.nativeApplicationVersion
export const buildVersion = Application.nativeBuildVersion

export const readDeviceId = async () =>
  Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId()
