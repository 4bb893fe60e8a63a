import { Menu, type GetProps } from '../../kit'
import type { CardContent } from '../card/CardSearchable'
import type { Visibility } from '../actions/useVisibility'

export interface CardMenuProps {
  /** The element that opens the menu. */
  trigger: GetProps<typeof Menu>['trigger']
  content?: CardContent | null
  context: 'card' | 'view' | 'read'
  changeVisibility?: (visibility: Visibility) => void
  autoClose?: boolean
  open?: boolean
  onOpenChange?: (open: boolean) => void
  /** Called with true to hide the story and false to show it again. */
  toggleDislikePreference?: (hide: boolean) => void
}

/** What can be done with a scenario or an adventure. */
export function CardMenu({ trigger, content, autoClose, open, onOpenChange }: CardMenuProps) {
  if (!content) return null
  return <Menu trigger={trigger} autoClose={autoClose} open={open} onOpenChange={onOpenChange} />
}
