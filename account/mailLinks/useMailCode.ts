import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { create } from 'zustand'

import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { codeOf, failureText, isUnanswered } from '../../foundation/identity/identityService'
import { useEvent, type Message } from '../../kit'

export type Outcome =
  | { isDone: true }
  /** `mayRetry`: the code isn't to blame. */
  | { isDone: false; message: Message; mayRetry?: boolean }

/** A code is good for one use, while a sign-in mounts its page anew: what became of it is remembered out here. */
const useOutcomes = create<ReadonlyMap<string, Outcome | 'underway'>>(() => new Map())
const movedOn = new Set<string>()

const outcomeOf = (code: string) => useOutcomes.getState().get(code)
const note = (code: string, outcome: Outcome | 'underway') =>
  useOutcomes.setState((outcomes) => new Map(outcomes).set(code, outcome), true)

/** Uses the code of a mailed link, at once or when `redeem` is called. */
export function useMailCode(code: string, work: () => Promise<Outcome>, isAutomatic = true) {
  const known = useOutcomes((outcomes) => outcomes.get(code))

  async function redeem() {
    const current = outcomeOf(code)
    if (current === 'underway' || current?.isDone) return
    note(code, 'underway')
    note(code, await work())
  }

  const begin = useEffectEvent(() => {
    if (!outcomeOf(code)) void redeem()
  })
  useEffect(() => {
    if (isAutomatic) begin()
  }, [code, isAutomatic])

  const isBusy = known === 'underway'
  return { redeem, isBusy, outcome: isBusy ? undefined : known }
}

/** What follows a success: at a press, or by itself after a while if the person still looks at the page. */
export function useNextStep(code: string, isReady: boolean, delay: number, step: () => void) {
  const isFocused = useIsFocused()
  const hasStepped = useRef(false)
  const run = useEvent(() => {
    if (hasStepped.current) return
    hasStepped.current = true
    movedOn.add(code)
    step()
  })
  useEffect(() => {
    if (!isReady || !isFocused || movedOn.has(code)) return
    const timer = setTimeout(run, delay)
    return () => clearTimeout(timer)
  }, [code, isReady, isFocused, delay, run])
  return run
}

/** A refused code is used up or too old. A lost connection, or too many tries, say nothing about the code. */
export function failedOutcome(failure: unknown, refusal: string): Outcome {
  if (isUnanswered(failure)) return { isDone: false, message: [NO_ANSWER, 'error'], mayRetry: true }
  return codeOf(failure) === 'auth/too-many-requests'
    ? { isDone: false, message: [failureText(failure), 'warning'], mayRetry: true }
    : { isDone: false, message: [refusal, 'warning'] }
}

export const INVALID_CODE =
  'Code is invalid or expired. Please request a new verification email and try again.'
