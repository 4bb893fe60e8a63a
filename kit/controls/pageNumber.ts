/** The page that somebody typed, read from its leading digits, if the list has such a page. */
export function pageNumber(text: string, totalPages: number) {
  const page = Number.parseInt(text, 10)
  return page >= 1 && page <= totalPages ? page : undefined
}
