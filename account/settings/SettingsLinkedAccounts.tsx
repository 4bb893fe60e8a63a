import { useState } from 'react'

import { useAuthContext } from '../../foundation/identity/AuthContext'
import { unlinkProviderAccount } from '../../foundation/identity/identityService'
import { useMayLeave } from '../../foundation/identity/useMayLeave'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { BusyButton, Column, FormMessage, Icon, noMessage, Row, Text, Theme } from '../../kit'
import { useOneAtATime } from '../useOneAtATime'
import { changeFailure } from './credentialFailure'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'

const providers = [
  { method: 'google', id: 'google.com', name: 'Google', icon: 'social_google' },
  { method: 'apple', id: 'apple.com', name: 'Apple', icon: 'social_apple' },
] as const

type Provider = (typeof providers)[number]

/** Where less is left beside the button, that goes below. */
const nameWidth = 104

/** The other ways into the account. */
export function SettingsLinkedAccounts() {
  const { firebaseUser, loginRegister } = useAuthContext()
  const mayLeave = useMayLeave('Connect account')
  const { sendUserEvent } = useEvents()
  const [message, setMessage] = useState(noMessage)
  const [run, isBusy] = useOneAtATime()
  /** Counts as gone before the identity service has agreed. */
  const [leaving, setLeaving] = useState<string>()

  const links = firebaseUser?.providerData ?? []

  const connect = ({ method }: Provider) =>
    run(async () => {
      setMessage(noMessage)
      if (!(await mayLeave())) return
      sendUserEvent({ eventName: 'account_firebase_link_initiated', eventVariation: method })
      // A success mounts this page anew, with the new link.
      const refusal = await loginRegister({ method, option: 'link' })
      if (refusal) setMessage([refusal, 'error'])
    })

  const disconnect = ({ id, name }: Provider) =>
    run(async () => {
      if (links.length < 2) {
        const reason = `${name} is the only way into this account. Please set a password first, or connect another account.`
        return setMessage([reason, 'warning'])
      }
      setMessage(noMessage)
      setLeaving(id)
      sendUserEvent({ eventName: 'account_firebase_unlink_initiated', eventVariation: id })
      try {
        await unlinkProviderAccount(firebaseUser, id)
      } catch (failure) {
        setMessage([changeFailure(failure), 'error'])
      }
      setLeaving(undefined)
    })

  return (
    <SettingsPageWrapper title="Linked Accounts" back>
      <Theme name="core2">
        <SettingsCard padding={0} gap={0}>
          {providers.map((provider, index) => {
            const link = links.find(({ providerId }) => providerId === provider.id)
            const isLinked = link !== undefined && leaving !== provider.id
            return (
              <Row
                key={provider.id}
                flexWrap="wrap"
                alignItems="center"
                justifyContent="flex-end"
                gap="$2"
                padding="$3"
                borderTopWidth={index && 1}
                borderColor="$blackA3"
              >
                <Column gap="$2" flexGrow={1} flexBasis={nameWidth}>
                  <Text large aria-label={provider.name}>
                    <Icon name={provider.icon} large asText />
                    {`   ${provider.name}`}
                  </Text>
                  {isLinked && link.email && (
                    <Text label textTransform="none" numberOfLines={1}>
                      {link.email}
                    </Text>
                  )}
                </Column>
                <BusyButton
                  theme={isLinked ? 'redA' : undefined}
                  label={isLinked ? 'Disconnect' : 'Connect Account'}
                  aria-label={`${isLinked ? 'Disconnect' : 'Connect'} ${provider.name}`}
                  disabled={isBusy}
                  onPress={() => (isLinked ? disconnect(provider) : connect(provider))}
                />
              </Row>
            )
          })}
        </SettingsCard>
      </Theme>
      <FormMessage message={message} />
    </SettingsPageWrapper>
  )
}
