import { laterPiece } from '../../kit'

/** The first page doesn't wait for what only this one needs, as in the builds that leave it out. */
const { component } = laterPiece(() => import('./StorySettingsTrial'))

export const StorySettingsTrial = component('StorySettingsTrial')
