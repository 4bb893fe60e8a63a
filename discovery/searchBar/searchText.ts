/** A tag in quotes may hold spaces; both kinds may hold whatever else a tag is written with. */
const quotedTag = /"#([^"#,]+)"/
const bareTag = /#([^\s"#,]+)/

const MOST_TAGS = 3

/** Everything after the first at sign up to a space. */
const userNameIn = (text: string) => /^[^@]*@([^ ]+)/.exec(text)?.[1]

export interface SearchWords {
  searchTerm: string
  tags: string[]
  username?: string
}

/** Takes typed text apart: the tags in quotes come before the others, and what is no tag or name is the term. */
export function readSearchText(typed: string): SearchWords {
  const tags: string[] = []
  let text = typed
  for (const pattern of [quotedTag, bareTag]) {
    for (let found = pattern.exec(text); found; found = pattern.exec(text)) {
      tags.push(found[1].trim().toLowerCase())
      text = text.replace(found[0], '').trim()
    }
  }
  const username = userNameIn(text)
  return {
    searchTerm: (username ? text.replace(`@${username}`, '') : text).trim(),
    tags: tags.filter(Boolean).slice(0, MOST_TAGS),
    username,
  }
}

/** What the field shows for a search: reading it gives the same search. */
export function writeSearchText(tags: readonly string[] = [], searchTerm = '') {
  const written = tags.map((tag) => (/\s/.test(tag) ? `"#${tag}"` : `#${tag}`))
  return [...written, searchTerm].join(' ').trim()
}
