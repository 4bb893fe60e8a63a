import { useRouter } from 'expo-router'
import { useState } from 'react'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { config } from '../../foundation/config/config'
import { useFlag } from '../../foundation/flags/useFlag'
import { isIOS } from '../../foundation/platform/platform'
import { useReleaseContext } from '../../foundation/release/ReleaseContext'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { Icon, openAddress, Text } from '../../kit'
import { channelName } from './channelName'
import { DeleteAccountModal } from './DeleteAccountModal'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'
import { SettingsRow } from './SettingsRow'

/** From here every page of the settings is reached. */
export function AccountSettingsHome() {
  const router = useRouter()
  const { user } = useUser()
  const { releaseChannel } = useReleaseContext()
  const { getFlagVariation } = useFlag()
  const { sendUserEvent } = useEvents()
  const [isDeleting, setDeleting] = useState(false)

  const opens = (page: string, eventName?: string) => () => {
    if (eventName) sendUserEvent({ eventName })
    router.push(`/settings/${page}`)
  }
  const toHelp = (page: string) => ({
    iconRight: <Icon name="outbound" color="$coreA6" />,
    onPress: () => openAddress(`${config.HELP_CENTRE_URL}/${page}`),
  })

  return (
    // An iPad has no system button that would lead back to the hosted home.
    <SettingsPageWrapper title="Account Settings" back={isIOS}>
      <SettingsCard {...list}>
        <SettingsRow
          label="Change Username"
          isLink
          labelRight={user?.username}
          onPress={opens('change-username')}
        />
        <SettingsRow label="Change Email" isLink labelRight={user?.email} onPress={opens('change-email')} />
        <SettingsRow label="Change Password" isLink onPress={opens('change-password')} />
      </SettingsCard>

      <SettingsCard {...list}>
        <SettingsRow label="Safety" isLink onPress={opens('safety-settings')} />
        <SettingsRow label="Linked Accounts" isLink onPress={opens('linked-accounts')} />
        {getFlagVariation('tribute') === 'true' && (
          <SettingsRow label="Valorn's Tribute" isLink onPress={opens('tribute', 'tribute_button_pressed')} />
        )}
      </SettingsCard>

      <SettingsCard {...list}>
        <SettingsRow
          label="Release Channel"
          isLink
          labelRight={channelName(releaseChannel)}
          onPress={opens('release-channel', 'release_channel_pressed')}
        />
        {user?.accessibleFeatures?.includes('dev') && (
          <SettingsRow label="Developer Tools" isLink onPress={opens('dev-tools')} />
        )}
        <SettingsRow label="Guidebook" {...toHelp('getting-started')} />
        <SettingsRow label="Support" {...toHelp('account-questions')} />
        <SettingsRow
          label="Delete Account"
          dangerous
          onPress={() => {
            sendUserEvent({ eventName: 'delete_account_button_pressed' })
            setDeleting(true)
          }}
        />
      </SettingsCard>

      <SettingsCard {...notice}>
        <Icon name="controller" extraLarge color="$coreA6" />
        <Text color="$coreA8">Game settings are available in-game</Text>
      </SettingsCard>
      <LoginRequiredModal />
      {isDeleting && <DeleteAccountModal state={isDeleting} setState={setDeleting} />}
    </SettingsPageWrapper>
  )
}

const list = { padding: 0, gap: 0 } as const
const notice = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'transparent',
  borderWidth: 1,
  borderColor: '$coreA1',
} as const
