import type { ReactNode } from 'react'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { Center, Column, GlassBox, useWindowDimensions } from '../../kit'
import { AccountPage } from '../auth/AccountPage'
import { EmailVerificationSuccess } from './EmailVerificationSuccess'
import { InvalidRequest } from './InvalidRequest'
import { PasswordResetSuccess } from './PasswordResetSuccess'
import { RecoverEmail } from './RecoverEmail'
import { VerifyAndChangeEmailSuccess } from './VerifyAndChangeEmailSuccess'

export interface MailLink {
  code: string
  /** Where the person was when the mail was asked for. */
  continueUrl?: string
}

const views = new Map<string | undefined, (link: MailLink) => ReactNode>([
  ['verifyEmail', (link) => <EmailVerificationSuccess {...link} />],
  ['resetPassword', (link) => <PasswordResetSuccess {...link} />],
  ['recoverEmail', (link) => <RecoverEmail {...link} />],
  ['verifyAndChangeEmail', (link) => <VerifyAndChangeEmailSuccess {...link} />],
])

/** Does what the links in the identity service's mails are for. */
export function FirebaseCustomEmailHandlersScreen() {
  const { height } = useWindowDimensions()
  const { mode, oobCode, continueUrl } = useRouteParams<'mode' | 'oobCode' | 'continueUrl'>()
  if (!oobCode) return <InvalidRequest />

  return (
    <AccountPage title={mode} revealTitleOnScroll size="$mobile">
      <Center minHeight={height - 256}>
        <GlassBox style={card}>
          <Column key={oobCode} padding="$3" gap="$3">
            {views.get(mode)?.({ code: oobCode, continueUrl })}
          </Column>
        </GlassBox>
      </Center>
      {/* The code is used up by then, so there is nothing to come back to. */}
      <LoginRequiredModal redirect="/" />
    </AccountPage>
  )
}

const card = { alignSelf: 'stretch', marginHorizontal: 40, borderRadius: 16 } as const
