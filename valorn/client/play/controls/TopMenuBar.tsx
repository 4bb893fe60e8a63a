/*
 * Draws the menu of the play screen as pills from one list. Three flags decide about inviting,
 * joining, leaving and ending a party, and the other pills are there at all times. Presses go to
 * callbacks from the parent; the bar keeps no state of its own.
 */
import { PillSwitch, useMedia } from '../../../../kit'
import { useValornState } from '../../state/ValornState'

interface TopMenuBarProps {
  openCharacterSheet: () => void
  openInventory: () => void
  openJournal: () => void
  openParty: () => void
  openMap: () => void
  openHelp: () => void
  openSettings: () => void
  openInvitation: () => void
  openJoining: () => void
  /**
   * Behind the "Leave" pill, which is apart from "Leave Party".
   */
  leave: () => void
  /** The party is somebody else's. */
  isCompanion: boolean
  /** Others play along. */
  isHost: boolean
  /** Parties over several devices. */
  enableMultiplayer: boolean
}

/** The way to everything that isn't the story itself. */
export function TopMenuBar({ isCompanion, isHost, enableMultiplayer, ...props }: TopMenuBarProps) {
  const { isMobile } = useMedia()
  // Only "Leave Party" is disabled by a running command.
  const { commandLoading } = useValornState()

  // With multiplayer off, eight pills remain. With it on, a host gets Invite and End Party on top,
  // a companion Invite and Leave Party, and somebody who is neither Invite and Join Party.
  const pills = [
    { label: 'Character', icon: 'run', onPress: props.openCharacterSheet },
    { label: 'Inventory', icon: 'hammer', onPress: props.openInventory },
    { label: 'Journal', icon: 'scroll', onPress: props.openJournal },
    { label: 'Invite', icon: 'add_user', onPress: props.openInvitation, isShown: enableMultiplayer },
    {
      label: 'Join Party',
      icon: 'user_follow',
      onPress: props.openJoining,
      isShown: enableMultiplayer && !isCompanion && !isHost,
    },
    // Parting has no operation behind it yet, like joining.
    {
      label: 'Leave Party',
      icon: 'remove_user',
      isShown: enableMultiplayer && isCompanion,
      isOff: commandLoading,
    },
    { label: 'Party', icon: 'group', onPress: props.openParty },
    { label: 'World Map', icon: 'globe', onPress: props.openMap },
    { label: 'End Party', icon: 'group', isShown: enableMultiplayer && isHost },
    { label: 'Leave', icon: 'circle_x', onPress: props.leave },
    { label: 'Help', icon: 'circle_question', onPress: props.openHelp },
    { label: 'Settings', icon: 'gear', onPress: props.openSettings },
  ]

  // A pill without isShown is shown, and one without isOff is enabled. Labels serve as keys too,
  // so they must differ.
  return (
    <PillSwitch>
      {pills.map(
        ({ label, icon, onPress, isShown = true, isOff = false }) =>
          isShown && (
            <PillSwitch.Pill
              key={label}
              label={label}
              aria-label={label}
              pillIcon={icon}
              theme={isMobile ? undefined : 'coreA1'}
              // All of them fit beside each other on a tablet.
              paddingHorizontal={isMobile ? '$2' : '$1.5'}
              disabled={isOff}
              opacity={isOff ? 0.5 : 1}
              onPress={onPress}
            />
          ),
      )}
    </PillSwitch>
  )
}
