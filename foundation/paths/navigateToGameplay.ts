import { getConfigWithTypes } from './getConfigWithTypes'
import { pathSegment } from './pathSegment'
import { slugify } from './slugify'

export interface OpenedContent {
  contentType?: string
  shortId?: string
  title?: string | null
  imageUrl?: string | null
}

/** The play path of a content; the play page finds its title and cover in the device store. */
export function navigateToGameplay({
  contentType = 'scenario',
  shortId = getConfigWithTypes().publicRuntimeConfig.QUICKSTART_SHORT_ID,
  title = 'New Adventure',
}: OpenedContent = {}) {
  return `/${pathSegment(contentType)}/${pathSegment(shortId)}/${pathSegment(slugify(title))}/play`
}
