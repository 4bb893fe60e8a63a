import { config } from '../foundation/config/config'

/** What a story keeps as its cover: the address of the picture, to which whoever shows it adds a variant. */
export const coverAddress = (id: string) => `${config.IMAGE_DELIVERY_URL}/${id}`

export const thumbnailAddress = (id: string) => `${coverAddress(id)}/thumb`
