import { config } from '../config/config'

/** The address of one of the client's own pictures on the image-delivery service. */
export const getImage = (name: string, variant = '') => `${config.IMAGE_DELIVERY_URL}/${name}/${variant}`
