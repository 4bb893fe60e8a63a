import { coverImageCategories } from './coverImageCategories'

/** A cover that a search has found. */
export interface FoundCover {
  cloudflareUuid: string
  /** A key of the catalogue. */
  genre: string
}

export const coverCategories = Object.keys(coverImageCategories)

/** A category as people read it: "action Adventure". */
export const displayWords = (category: string) =>
  category
    .split(/(?=[A-Z])/)
    .join(' ')
    .replace(/\s{2,}/g, ' / ')

/** The ids of what a category shows: of the covers that a search has found, or else of the catalogue. */
export function shownCovers(category: string, found?: readonly FoundCover[]) {
  const covers =
    found?.filter(({ genre }) => category === 'all' || genre === category) ??
    Object.entries(coverImageCategories)
      .filter(([key]) => category === 'all' || key === category)
      .flatMap(([, entries]) => entries)
  return covers.map(({ cloudflareUuid }) => cloudflareUuid)
}
