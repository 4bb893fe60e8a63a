import toSlug from 'slugify'

/** A title as it stands in an address: "Héllo Wörld!" becomes "hello-world". */
export function slugify(text?: string | null) {
  const plain = (text ?? '').normalize('NFKD').replace(/\p{Diacritic}/gu, '')
  return toSlug(plain, { lower: true, strict: true, locale: 'en', remove: /[*+~.()'"!:@]/g }) || 'untitled'
}
