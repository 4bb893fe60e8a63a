import type { DeviceKind } from './readDeviceType'

const KEY = 'device'

/** A phone, unless the address said `?device=tablet` when this tab was opened or since. */
export function readDeviceType(): DeviceKind {
  const asked = new URLSearchParams(window.location.search).get('device')
  if (asked) window.sessionStorage.setItem(KEY, asked)
  return window.sessionStorage.getItem(KEY) === 'tablet' ? 'tablet' : 'phone'
}
