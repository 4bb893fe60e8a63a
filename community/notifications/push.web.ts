import type { push as phone } from './push'

const silent = () => () => {}

/** A browser gets no push messages here. */
export const push: typeof phone = {
  clearBadge: async () => {},
  requestPermission: async () => false,
  getToken: async () => undefined,
  onNewToken: silent,
  onMessage: silent,
  onOpened: silent,
  takeLaunchMessage: () => undefined,
}
