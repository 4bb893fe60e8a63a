/*
 * Builds the menu of a scenario or an adventure in two steps. `menuOptions` decides from the
 * content, the place and the reader which options appear and how they are grouped, while
 * `useMenuItems` holds the text, icon and action for each of them. `MenuContent` joins the two by
 * option name. The actions themselves come from hooks or open a modal through the shared modal
 * state, so the menu keeps no state of its own.
 */
import { useRouter } from 'expo-router'

import { useFlag } from '../../foundation/flags/useFlag'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { useModalState } from '../../foundation/modals/useModalState'
import { navigateToRead } from '../../foundation/paths/navigateToRead'
import { editPath } from '../../foundation/paths/storyPath'
import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { Column, Icon, Menu, type GetProps } from '../../kit'
import { useDuplicateAdventure, useDuplicateScenario } from '../actions/duplicate'
import { useDeleteContent, useDestroyContent, useRestoreContent } from '../actions/trash'
import { useBookmark } from '../actions/useBookmark'
import { useContentPreference } from '../actions/useContentPreference'
import { useLeaveAdventure } from '../actions/useLeaveAdventure'
import type { Visibility } from '../actions/useVisibility'
import { isHidden } from '../card/cardAction'
import type { CardContent } from '../card/CardSearchable'
import { menuOptions, type MenuContext, type MenuOption } from './menuOptions'

interface MenuContentProps {
  content: CardContent
  context: MenuContext
  /**
   * Only "Publish" calls this; without it, pressing that option does nothing.
   */
  changeVisibility?: (visibility: Visibility) => void
}

export interface CardMenuProps extends Omit<MenuContentProps, 'content'> {
  /** The element that opens the menu. */
  trigger: GetProps<typeof Menu>['trigger']
  /**
   * May be missing, for instance while a story is loading; the menu and its trigger are then not
   * rendered.
   */
  content?: CardContent | null
  autoClose?: boolean
  open?: boolean
  onOpenChange?: (open: boolean) => void
}

/** What can be done with a scenario or an adventure. */
export function CardMenu({
  trigger,
  content,
  context,
  changeVisibility,
  autoClose,
  open,
  onOpenChange,
}: CardMenuProps) {
  // Stops before `MenuContent`, whose hooks need a story. They live in that component because a
  // hook must not follow an early return.
  if (!content) return null
  return (
    <Menu trigger={trigger} autoClose={autoClose} open={open} onOpenChange={onOpenChange}>
      <MenuContent content={content} context={context} changeVisibility={changeVisibility} />
    </Menu>
  )
}

function MenuContent({ content, context, changeVisibility }: MenuContentProps) {
  const { firebaseUser } = useAuthContext()
  const { user } = useUser()
  const { getFlagVariation } = useFlag()
  const items = useMenuItems({ content, context, changeVisibility })
  // Nobody signed in and an anonymous account both count as not registered.
  const groups = menuOptions(content, {
    context,
    isRegistered: firebaseUser !== null && !firebaseUser.isAnonymous,
    isCurator: Boolean(user?.isCurator),
    canShowLess: getFlagVariation('show-less-like-this') === 'ON',
  })

  // Empty groups are dropped first, since each group takes its first option as its key and would
  // otherwise draw an empty block.
  return (
    <Column gap="$1">
      {groups
        .filter((group) => group.length > 0)
        .map((group) => (
          <Menu.Group key={group[0]}>
            {group.map((option) => {
              const { text, icon, isOn, staysOpen, act } = items[option]
              return (
                <Menu.Item
                  key={option}
                  icon={icon ? <Icon name={icon} color={isOn ? '$primary' : undefined} /> : undefined}
                  preventClose={staysOpen}
                  onPress={act}
                >
                  {text}
                </Menu.Item>
              )
            })}
          </Menu.Group>
        ))}
    </Column>
  )
}

interface Item {
  text: string
  icon?: string
  /** What it says is already so. */
  isOn?: boolean
  /**
   * Keeps the menu open after the press, so that the reader sees the bookmark change.
   */
  staysOpen?: boolean
  act: () => void
}

/**
 * Describes every option, whether it will be shown or not. The `Record` type makes the compiler
 * demand an entry here for each new `MenuOption`. The hooks run for all of them, because they
 * cannot depend on which options were picked.
 */
function useMenuItems({ content, context, changeVisibility }: MenuContentProps): Record<MenuOption, Item> {
  const router = useRouter()
  const { sendUserEvent } = useEvents()
  const modals = useModalState()
  const { bookmarkContent } = useBookmark(content)
  const { toggleDislikePreference } = useContentPreference(content)
  const deleteContent = useDeleteContent()
  const destroyContent = useDestroyContent()
  const restoreContent = useRestoreContent()
  const leaveAdventure = useLeaveAdventure()
  const leavePage = useLeavePage()
  const { contentType, id, shortId, publicId, userId, image, isSaved, contentRating } = content
  const duplicateAdventure = useDuplicateAdventure({ shortId })
  const duplicateScenario = useDuplicateScenario({ shortId })

  // Whatever is not an "Adventure" counts as a scenario here; the word goes into event names,
  // dialogs and the modals for curation and reports.
  const type = content.__typename === 'Adventure' ? 'adventure' : 'scenario'
  const title = content.title || 'Untitled'
  /** A page that showed the story has nothing left to show. */
  const afterRemoval = context === 'card' ? undefined : leavePage

  return {
    edit: { text: 'Edit', icon: 'pencil', act: () => router.push(editPath(content)) },
    bookmark: {
      text: isSaved ? 'Remove Bookmark' : 'Bookmark',
      icon: 'bookmark',
      isOn: isSaved,
      staysOpen: true,
      act: bookmarkContent,
    },
    share: {
      text: 'Share',
      icon: 'share',
      act() {
        // The prefix follows the type, as in "adventure_share_opened" or "scenario_share_opened".
        sendUserEvent({ eventName: `${type}_share_opened`, eventVariation: 'CardMenu' })
        modals.setShareContentModalState({ content })
      },
    },
    tip: {
      text: 'Tip Scales',
      icon: 'scales',
      act: () => modals.setTipScalesModalState({ toUserId: userId, reason: contentType, reasonId: id }),
    },
    publish: { text: 'Publish', icon: 'open_book', act: () => changeVisibility?.('public') },
    read: {
      text: 'Read',
      icon: 'glasses',
      // The reading page gets the title with its fallback, and an empty text when there is no
      // image.
      act: () => router.push(navigateToRead({ contentType, shortId, title, imageUrl: image ?? '' })),
    },
    leave: { text: 'Leave', act: () => leaveAdventure({ id, shortId, contentTitle: content.title }) },
    duplicate: {
      text: 'Duplicate',
      icon: 'copy',
      // Nothing is copied until the dialog is accepted. For an adventure the title reads
      // "Duplicate Adventure?" and the sentence below uses the lowercase word.
      act: () =>
        modals.openDialog({
          title: `Duplicate ${content.__typename}?`,
          description: `Are you sure you want to duplicate this ${type}?`,
          acceptButtonText: 'Duplicate',
          onAccept: type === 'adventure' ? duplicateAdventure : duplicateScenario,
        }),
    },
    moderate: {
      text: 'Moderate',
      icon: 'ticket',
      act: () =>
        modals.setCurationModalState({ contentType: type, contentTitle: title, contentShortId: shortId }),
    },
    restore: { text: 'Restore', icon: 'restore', act: () => restoreContent({ content }) },
    delete: {
      text: 'Delete',
      icon: 'trash',
      // From a card the callback is `undefined`, so the reader stays on the list; in other
      // contexts it is the function that leaves the page.
      act: () => deleteContent({ content, onDelete: afterRemoval }),
    },
    showLess: {
      text: isHidden(content) ? 'Show More Like This' : 'Show Less Like This',
      icon: 'thumbsdown',
      isOn: isHidden(content),
      act: toggleDislikePreference,
    },
    report: {
      text: 'Report',
      icon: 'triangle_warn',
      act() {
        sendUserEvent({ eventName: `${type}_report_opened`, metadata: { shortId } })
        modals.setReportModalState({ contentPublicId: publicId, contentType: type, contentRating })
      },
    },
    destroy: {
      text: 'Permanently Delete',
      icon: 'trash',
      // Follows the same rule as "Delete" for leaving the page, but goes through the hook that
      // destroys the content.
      act: () => destroyContent({ content, onDestroy: afterRemoval }),
    },
  }
}
