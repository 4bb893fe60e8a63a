import type { CardContent } from '../card/CardSearchable'

export type MenuOption =
  | 'edit'
  | 'bookmark'
  | 'share'
  | 'tip'
  | 'publish'
  | 'read'
  | 'leave'
  | 'duplicate'
  | 'moderate'
  | 'restore'
  | 'delete'
  | 'showLess'
  | 'report'
  | 'destroy'

/** Where the menu is opened: on a card, on the story's own page, or in the reader. */
export type MenuContext = 'card' | 'view' | 'read'

interface Viewer {
  context: MenuContext
  isRegistered: boolean
  isCurator: boolean
  canShowLess: boolean
}

const allowed = (options: Partial<Record<MenuOption, boolean>>) =>
  (Object.keys(options) as MenuOption[]).filter((option) => options[option])

/** What this person can do with a story: first what does no harm, then what takes something away. */
export function menuOptions(content: CardContent, { context, isRegistered, isCurator, canShowLess }: Viewer) {
  const { isOwner, published, description, shortId, deletedAt } = content
  if (deletedAt) return [allowed({ restore: isOwner }), allowed({ destroy: isOwner })]

  const isScenario = content.__typename === 'Scenario'
  const hasJoined = !isScenario && content.userJoined
  const isReading = context === 'read'
  const isMine = isOwner && !isReading
  const isSomebodyElses = isRegistered && !isOwner && shortId !== ''
  return [
    allowed({
      edit: isMine,
      bookmark: true,
      share: published && context !== 'view',
      tip: isSomebodyElses,
      publish: isMine && !published && Boolean(description),
      read: !isScenario && (isOwner || hasJoined) && !isReading,
      leave: hasJoined && !isOwner,
      duplicate: isMine,
      moderate: isScenario && isCurator,
    }),
    allowed({
      delete: isMine,
      showLess: isScenario && canShowLess && !isReading && !isOwner,
      report: isSomebodyElses,
    }),
  ]
}
