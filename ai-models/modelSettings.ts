import { endSavers } from '../foundation/saving/autosave'

const SAVER = 'model settings'

/** Names what saves how the chosen model writes a story. */
export const modelSettingsSaver = (shortId = '') => `${SAVER} ${shortId}`

/** Another model is chosen: the service would take for its own what the last one's settings still have to save. */
export const dropModelSettings = () => endSavers((key) => key.startsWith(SAVER))
