import type { ApolloClient, OperationVariables, StoreObject, TypedDocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { create } from 'zustand'

import { useToastController } from '../../kit'
import { unlessLeft } from '../identity/unlessLeft'
import { askAgainAbout } from './askAgainAbout'
import type { Concern } from './askAgainAbout'
import { requestChange } from './requestChange'
import type { Answered, Expectation, Outcome, Sent } from './requestChange'

/** What stands ahead of the reason, or a function that makes the whole text. `null` says nothing. */
export type Wording = string | ((reason: string) => string) | null

interface Wordings {
  /** What to tell the person when the change isn't made. */
  failure: Wording
  /** The same for a refusal, where that is worded differently. */
  refusal?: Wording
  /** The same where no answer came, which leaves open whether it is made. */
  loss?: string
}

interface ChangeOptions<Data, Answer> extends Expectation<Data, Answer>, Wordings {
  /**
   * What the change is about, beside the records in `expected`. It is asked for anew unless the change is accepted, until
   * the service tells what has become of it.
   */
  concerns?: readonly Concern[]
  /** Says it in a better place than a toast. */
  tell?: (text: string, type: 'warning' | 'error') => void
}

/** `settled` waits for what has become of a change whose answer didn't come, and says whether the service has told. */
type Told<Answer> = Outcome<Answer> & { settled: Promise<boolean> }

/** The same change was asked for before and still waits for its answer, so nothing was sent. */
type Underway = { outcome: 'underway'; answer?: undefined; message: ''; settled?: undefined }

interface Change {
  client: ApolloClient
  mutation: object
  record: string
  queue?: string
}

/** Lives outside the components: the menu that sent a change closes before the answer, and may open again. */
const useUnderway = create<readonly Change[]>(() => [])

/**
 * Asks the service for a change, and tells the person when it isn't made.
 *
 *     const [follow, isFollowing] = useServiceChange(FOLLOW_USER, user.id)
 *     const { outcome } = await follow({ targetUserId: user.id }, { failure: 'Error following' })
 *
 * Until the answer is there, nothing more is sent for the same record, and the second value is true. Without a
 * record only the very same variables wait, and the second value tells of any such change. A choice that may be
 * changed again at once comes with a `queue`: then all are sent, one after another. What must not happen twice, such
 * as a payment, takes its variables through `once`.
 */
export function useServiceChange<
  Data extends Record<string, Answered>,
  Variables extends OperationVariables,
  Answer extends Answered = Data[keyof Data],
>(mutation: TypedDocumentNode<Data, Variables>, record?: string | null) {
  const client = useApolloClient()
  const toast = useToastController()
  const isOurs = (change: Change) => change.client === client && change.mutation === mutation
  const isBusy = useUnderway((all) => all.some((one) => isOurs(one) && (!record || one.record === record)))

  const showToast = (text: string, type: 'warning' | 'error') => toast.show(text, { customData: { type } })

  async function change(
    variables: Sent<Variables>,
    { failure, refusal, loss, concerns = [], tell = showToast, ...expectation }: ChangeOptions<Data, Answer>,
  ): Promise<Told<Answer> | Underway> {
    const { queue } = expectation
    const current = { client, mutation, record: record || JSON.stringify(variables), queue }
    const isAsked = useUnderway.getState().some((one) => isOurs(one) && one.record === current.record)
    if (isAsked && !queue) return { outcome: 'underway', message: '' }

    useUnderway.setState((all) => [...all, current], true)
    const result = await unlessLeft(
      requestChange<Data, Variables, Answer>(client, mutation, variables, expectation).finally(() =>
        useUnderway.setState((all) => all.filter((one) => one !== current), true),
      ),
    )

    if (result.outcome === 'accepted') return { ...result, settled: Promise.resolve(true) }

    const settled = askAgainAbout(client, [...recordsIn(expectation.expected), ...concerns])
    const text = whyNotMade(result, { failure, refusal, loss })
    if (text !== null) tell(text, result.outcome === 'refused' ? 'warning' : 'error')
    return { ...result, settled }
  }

  return [change, isBusy] as const
}

/** Whether an answer is still to come to a change in one of the queues that are meant. */
export const useIsQueued = (isMeant: (queue: string) => boolean) =>
  useUnderway((all) => all.some(({ queue }) => queue && isMeant(queue)))

/** What stands in an answer beside `success` and `message`. */
const recordsIn = (answer: object = {}) =>
  Object.values(answer)
    .flatMap((response: object) => Object.values(response))
    .filter((value): value is StoreObject => value?.__typename && value.id)

export const NO_ANSWER = 'No answer came from Quillmere. This may have worked or not.'

/** Tells of a change that wasn't accepted. Nothing when there is nothing to say. */
export function whyNotMade(
  { outcome, message }: Pick<Outcome, 'outcome' | 'message'>,
  { failure, refusal = failure, loss = NO_ANSWER }: Wordings,
) {
  const wording = outcome === 'refused' ? refusal : failure
  if (wording === null) return null
  return outcome === 'lost' ? loss : worded(wording, message)
}

export function worded(wording: NonNullable<Wording>, reason: string) {
  if (typeof wording === 'function') return wording(reason)
  return reason ? `${wording}: ${reason}` : wording
}
