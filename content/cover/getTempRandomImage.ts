import { config } from '../../foundation/config/config'
import { byGenre } from './byGenre'

const oneOf = <Item>(items: readonly Item[]) => items[Math.floor(Math.random() * items.length)]

/** The address, without a variant, of a cover for a story that has none; every genre is equally likely. */
export function getTempRandomImage() {
  const { cloudflareUuid } = oneOf(oneOf(Object.values(byGenre)))
  return `${config.IMAGE_DELIVERY_URL}/${cloudflareUuid}`
}
