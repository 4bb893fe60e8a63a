import { config } from '../../foundation/config/config'

/** The address of a theme's sheet. */
export const getThemeUrl = (spritesheetId?: string | null) =>
  spritesheetId ? `${config.IMAGE_DELIVERY_URL}/${spritesheetId}/theme` : ''
