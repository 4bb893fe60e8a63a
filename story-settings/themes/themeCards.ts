import { HIGH_CONTRAST, type SpriteTheme } from './useSpriteTheme'

/** What the list of looks offers: each theme that stands alone, then the groups of variants as they first occur. */
export function cardsOf(themes: readonly SpriteTheme[]) {
  const alone = themes.filter(({ id, title, themeGroup }) => title && id !== HIGH_CONTRAST && !themeGroup)
  const groups = new Map<string, SpriteTheme[]>()
  for (const theme of themes) {
    if (theme.themeGroup) groups.set(theme.themeGroup, [...(groups.get(theme.themeGroup) ?? []), theme])
  }
  // A group goes by the name of its first member.
  return { alone, groups: [...groups.values()].filter(([first]) => first.title) }
}
