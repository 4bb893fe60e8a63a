import { pathSegment } from '../../foundation/paths/pathSegment'
import { slugify } from '../../foundation/paths/slugify'
import type { CardContent } from './CardSearchable'

type Story = Pick<CardContent, 'contentType' | 'shortId' | 'title'>

/** The path of a story's own page. */
export const storyPath = ({ contentType, shortId, title }: Story) =>
  `/${[contentType, shortId, slugify(title)].map(pathSegment).join('/')}` as const

export const editPath = (story: Story) => `${storyPath(story)}/edit` as const
