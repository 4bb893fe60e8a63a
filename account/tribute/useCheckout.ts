import { gql } from '@apollo/client'
import { useRef } from 'react'

import { config } from '../../foundation/config/config'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useReleaseContext } from '../../foundation/release/ReleaseContext'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { openAddress } from '../../kit'

const STRIPE_CHECKOUT: Operation<'StripeCheckout'> = gql`
  mutation StripeCheckout($priceId: String!, $successUrl: String!, $cancelUrl: String!, $amount: Int) {
    stripeCheckout(priceId: $priceId, successUrl: $successUrl, cancelUrl: $cancelUrl, amount: $amount) {
      success
      message
      redirectUrl
    }
  }
`

const cancelUrl = `${config.QUILLMERE_APP_URL}/settings/tribute`
const successUrl = `${cancelUrl}?success=true`

/** Lets the person pay so many cents in the browser, which leads back to the tribute page. */
export function useCheckout() {
  const { releaseChannel } = useReleaseContext()
  const { sendUserEvent } = useEvents()
  const [openCheckout, isLoading] = useServiceChange(STRIPE_CHECKOUT)
  /** Checkout pages by their amount: whoever comes back unpaid finds the same one. */
  const pages = useRef(new Map<string, string>())

  const priceId = releaseChannel === 'dev' ? config.TRIBUTE_PRICE_ID_DEVELOPMENT : config.TRIBUTE_PRICE_ID

  /** It opens only if the person still waits for it, and still wants to give as much. */
  async function checkout(amount: number, isStillWanted: () => boolean) {
    const key = `${priceId} ${amount}`
    const known = pages.current.get(key)
    if (known) return openAddress(known)

    const { outcome, answer } = await openCheckout(
      { priceId, successUrl, cancelUrl, amount },
      {
        failure: 'Something went wrong',
        refusal: 'Checkout failed',
        loss: 'No answer came from Quillmere. Nothing is paid yet: please try again.',
      },
    )
    if (outcome === 'underway') return
    if (outcome !== 'accepted') {
      sendUserEvent({ eventName: 'pricing_checkout_error', metadata: { priceId } })
    } else if (answer.redirectUrl) {
      pages.current.set(key, answer.redirectUrl)
      if (!isStillWanted()) return
      sendUserEvent({ eventName: 'pricing_checkout_redirect', metadata: { priceId } })
      await openAddress(answer.redirectUrl)
    }
  }

  return [checkout, isLoading] as const
}
