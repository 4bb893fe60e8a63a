/** Editors shared with the service's web pages ask whether an app hosts them; this client is the app. */
export const useCheckNativeWebview = () => ({ isWebview: false, platform: 'android' }) as const
