import Constants from 'expo-constants'

export const applicationVersion = Constants.expoConfig?.version ?? null
export const buildVersion = 'browser'

export const readDeviceId = async () => 'browser'
