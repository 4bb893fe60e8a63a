import { useEffect, useState } from 'react'

import { config } from '../../foundation/config/config'
import { getItem } from '../../foundation/store/deviceStore'
import { Button, ErrorMessage, hint, openAddress, Row, Separator, Text } from '../../kit'

const providers = [
  { method: 'google', icon: 'social_google', label: 'Sign in with Google' },
  { method: 'apple', icon: 'social_apple', label: 'Sign in with Apple' },
] as const

interface ThirdPartyOptionsProps {
  signIn: (way: { method: 'google' | 'apple' }) => void
}

/** The ways in that need no password of ours. */
export function ThirdPartyOptions({ signIn }: ThirdPartyOptionsProps) {
  const [isOnTablet, setOnTablet] = useState(false)

  useEffect(() => {
    getItem('isTablet').then(
      (stored) => setOnTablet(Boolean(stored)),
      (error) => console.warn('Reading "isTablet" failed:', error),
    )
  }, [])

  return (
    <>
      <Row gap={1} borderRadius="$1" overflow="hidden">
        {providers.map(({ method, icon, label }) => (
          <Button
            key={method}
            flex={1}
            theme="coreA1"
            borderRadius={0}
            aria-label={label}
            {...hint(label)}
            onPress={() => signIn({ method })}
          >
            <Button.Icon name={icon} />
          </Button>
        ))}
      </Row>
      {isOnTablet && (
        <ErrorMessage
          type="info"
          onPress={() => openAddress(`${config.HELP_CENTRE_URL}/tablet-sign-in-workaround`)}
        >
          {"Google and Apple logins aren't working in the app on some tablet devices. Click here for help."}
        </ErrorMessage>
      )}
      <Row alignItems="center" gap="$2">
        <Separator borderColor="$coreA1" />
        <Text small color="$coreA8" margin={0}>
          OR
        </Text>
        <Separator borderColor="$coreA1" />
      </Row>
    </>
  )
}
