import { useRef, useState } from 'react'

import { useAuthContext } from '../../foundation/identity/AuthContext'
import type { Credentials } from '../../foundation/identity/firebaseLoginRegister'
import { useMayLeave } from '../../foundation/identity/useMayLeave'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { noMessage } from '../../kit'
import { useArrival } from './useArrival'

type Way = Omit<Credentials, 'option'>

interface Options {
  option: 'login' | 'register'
  /** What the person asked for besides the account. */
  beforehand?: () => Promise<unknown>
}

const emailEvents = {
  login: { accepted: 'account_email_logged_in', refused: 'login_email_error_quillmere' },
  register: { accepted: 'account_email_registered', refused: 'registration_with_email_failed' },
}
const steps = { login: 'Sign in', register: 'Create account' }
const providerEvents = { accepted: 'account_third_party_logged_in', refused: 'login_with_third_party_failed' }

/** What the pages of signing in and of registering share: one attempt at a time, whichever way, and where it leads. */
export function useSignIn({ option, beforehand }: Options) {
  const { loginRegister } = useAuthContext()
  const mayLeave = useMayLeave(steps[option])
  const { sendUserEvent, sendSystemEvent } = useEvents()
  const [message, setMessage] = useState(noMessage)
  const [isBusy, setBusy] = useState(false)
  const isRunning = useRef(false)
  const arrival = useArrival(isBusy)

  async function signIn(way: Way) {
    if (isRunning.current) return
    isRunning.current = true
    setBusy(true)
    setMessage(noMessage)
    if (await mayLeave()) await signInNow(way)
    isRunning.current = false
    setBusy(false)
  }

  async function signInNow(way: Way) {
    await beforehand?.()
    const events = way.method === 'email' ? emailEvents[option] : providerEvents
    const eventVariation = way.method === 'email' ? undefined : way.method
    const refusal = await loginRegister({ ...way, option })
    if (refusal) {
      sendSystemEvent({ eventName: events.refused, eventVariation, metadata: { error: refusal } })
      setMessage([refusal, 'error'])
    } else {
      sendUserEvent({ eventName: events.accepted, eventVariation })
      arrival.arrive()
    }
  }

  return { ...arrival, signIn, isBusy, message, setMessage }
}
