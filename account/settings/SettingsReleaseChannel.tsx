import { useApolloClient } from '@apollo/client/react'
import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { config } from '../../foundation/config/config'
import { useMayLeave } from '../../foundation/identity/useMayLeave'
import { NativeUpdateStatus } from '../../foundation/release/NativeUpdateStatus'
import { useReleaseContext } from '../../foundation/release/ReleaseContext'
import type { ReleaseChannel } from '../../foundation/release/releaseChannels'
import { saveAll } from '../../foundation/saving/autosave'
import { useUser, type User } from '../../foundation/user/useUser'
import {
  Button,
  Center,
  CheckMark,
  chosen,
  Column,
  Field,
  Heading,
  Icon,
  openAddress,
  Select,
  Text,
} from '../../kit'
import { channelName } from './channelName'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'

interface Channel {
  value: ReleaseChannel
  label: string
  isOffered: (user?: User) => boolean
  description?: string
}

const channels: Channel[] = [
  {
    value: 'production',
    label: 'Production (Recommended)',
    isOffered: () => true,
    description:
      "Production provides the most up-to-date version of Quillmere features. This is the best Quillmere experience. If unsure, don't change.",
  },
  {
    value: 'beta',
    label: 'Beta',
    isOffered: () => true,
    description:
      'Beta is a testing channel for new features. If you opt-in to receiving beta features, you may encounter issues.',
  },
  {
    value: 'alpha',
    label: 'Alpha',
    isOffered: (user) => user?.isAlpha === true,
    description: 'Alpha is an unstable testing channel for new features. You will encounter issues.',
  },
  { value: 'internal', label: 'Internal', isOffered: (user) => user?.isInternal === true },
  { value: 'dev', label: 'Development', isOffered: () => false },
]

/** Which versions of app and service the person uses. */
export function SettingsReleaseChannel() {
  const { releaseChannel, selectDeployment, checkForNativeUpdate, updateVersion } = useReleaseContext()
  const { isTabletWebview } = useLoadingContext()
  const { user } = useUser()

  const client = useApolloClient()
  const { isFocused } = useNavigation()
  // Who has gone on elsewhere by then isn't interrupted.
  const mayRestart = async () => (await saveAll(client, { triesRefused: false })) && isFocused()
  const lookForUpdate = useEffectEvent(() => void checkForNativeUpdate(releaseChannel, mayRestart))
  useEffect(() => lookForUpdate(), [])

  const mayLeave = useMayLeave('Change channel')
  async function select(channel: ReleaseChannel) {
    if (channel !== releaseChannel && (await mayLeave())) await selectDeployment(channel)
  }

  const current = channels.find(({ value }) => value === releaseChannel)
  const offered = channels.filter(({ isOffered }) => isOffered(user))
  const isProduction = releaseChannel === 'production'

  return (
    <SettingsPageWrapper title="Release Channel" back>
      <SettingsCard alignItems="center">
        <Center width="$8" height="$8" borderRadius="$10" backgroundColor="$coreA1">
          <Icon
            name={isProduction ? 'checkmark' : 'triangle_warn'}
            color={isProduction ? '$color' : '$primary'}
            extraLarge
          />
        </Center>
        <Heading large>{channelName(releaseChannel)}</Heading>
        <NativeUpdateStatus statusMessage="" receivedBytes={0} totalBytes={0} updateVersion={updateVersion} />
        {current?.description && <Text textAlign="center">{current.description}</Text>}
        {releaseChannel !== 'dev' && (
          <Button theme="core2" onPress={() => openAddress(config.COMMUNITY_DISCORD_URL)}>
            <Button.Text>Report Issue</Button.Text>
          </Button>
        )}
      </SettingsCard>

      <SettingsCard>
        <Field label="Change Release Channel">
          {isTabletWebview ? (
            <Column gap="$1" role="radiogroup">
              {offered.map(({ value, label }) => {
                const isCurrent = value === releaseChannel
                return (
                  <Button
                    key={value}
                    width="100%"
                    justifyContent="flex-start"
                    {...chosen(isCurrent)}
                    onPress={() => select(value)}
                  >
                    <CheckMark isOn={isCurrent} />
                    <Button.Text>{label}</Button.Text>
                  </Button>
                )
              })}
            </Column>
          ) : (
            <Select
              accessibilityLabel="Change Release Channel"
              value={releaseChannel}
              items={offered}
              onValueChange={(value) => select(value as ReleaseChannel)}
            />
          )}
        </Field>
      </SettingsCard>
    </SettingsPageWrapper>
  )
}
