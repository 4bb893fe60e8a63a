import { pathSegment } from './pathSegment'
import { slugify } from './slugify'

interface Story {
  contentType: string
  shortId: string
  title: string | null
}

/** The path of a story's own page. */
export const storyPath = ({ contentType, shortId, title }: Story) =>
  `/${[contentType, shortId, slugify(title)].map(pathSegment).join('/')}` as const

export const editPath = (story: Story) => `${storyPath(story)}/edit` as const
