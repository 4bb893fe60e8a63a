import type { CardContent } from '../card/CardSearchable'

interface BlankItem {
  id: string
  __typename?: undefined
}

export type ListItem = CardContent | BlankItem

/** Room to scroll into while the next page is on its way. */
const blanks: BlankItem[] = Array.from({ length: 12 }, (_, index) => ({ id: `blank-${index}` }))

export const withBlanks = (stories: readonly CardContent[], isMoreExpected: boolean): readonly ListItem[] =>
  isMoreExpected ? [...stories, ...blanks] : stories
