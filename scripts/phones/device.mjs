// The device that the app finds itself on: its window, and what the system's bars take of that.
import { device, letters, system, visit } from './thisPhone.mjs'
import { visitOf } from './visits.mjs'

/** A tablet lies on its side unless it is held upright. */
const devices = {
  android: {
    phone: { width: 360, height: 740, scale: 3, top: 24, bottom: 24 },
    small: { width: 320, height: 569, scale: 2, top: 24, bottom: 0 },
    tablet: { width: 1280, height: 800, scale: 2, top: 24, bottom: 24 },
    upright: { width: 800, height: 1280, scale: 2, top: 24, bottom: 24 },
  },
  ios: {
    phone: { width: 390, height: 844, scale: 3, top: 47, bottom: 34 },
    small: { width: 320, height: 568, scale: 2, top: 20, bottom: 0 },
    tablet: { width: 1180, height: 820, scale: 2, top: 24, bottom: 20 },
    upright: { width: 820, height: 1180, scale: 2, top: 24, bottom: 20 },
  },
}

const kind = device ?? visitOf(visit).device ?? 'phone'
const { width, height, scale, top, bottom } = devices[system][kind]
export const isTablet = ['tablet', 'upright'].includes(kind)
export const insets = { top, bottom, left: 0, right: 0 }
export const frame = { x: 0, y: 0, width, height }
export const dimensions = { width, height, scale, fontScale: letters }
