/** A title as it stands in an address. */
export function slugify(text?: string | null) {
  const slug = (text ?? '')
    .normalize('NFKD')
    .replace(/\p{Diacritic}/gu, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
  return slug || 'untitled'
}
