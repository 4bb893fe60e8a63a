import { setItem } from '../store/deviceStore'
import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { getConfigWithTypes } from './getConfigWithTypes'
import { getImage } from './getImage'
import { pathSegment } from './pathSegment'
import { slugify } from './slugify'

export interface OpenedContent {
  contentType?: string
  shortId?: string
  title?: string | null
  imageUrl?: string | null
}

/** Builds the path of a content's play or read page, and leaves its title and cover for that page. */
export function contentPath(
  page: 'play' | 'read',
  {
    contentType = 'scenario',
    shortId = getConfigWithTypes().publicRuntimeConfig.QUICKSTART_SHORT_ID,
    title = 'New Adventure',
    imageUrl = getImage('default-cover', 'public'),
  }: OpenedContent,
) {
  leaveForPage('imageUrl', imageUrl)
  leaveForPage('title', title)
  return `/${[contentType, shortId, slugify(title)].map(pathSegment).join('/')}/${page}`
}

/** The page opens without waiting for the store, and without what the store failed to keep. */
function leaveForPage(key: string, value: string | null) {
  setItem(key, value ?? '').catch((failure: unknown) => {
    void sendErrorEvent({
      message: 'qmr.opened_content.store_failed',
      extensions: { key, reason: String(failure) },
      path: ['content_path', key],
    })
  })
}
