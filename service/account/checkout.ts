import { config } from '../config'
import type { Endpoint } from '../endpoints'
import { refused } from '../graphql/answers'
import { newId, Table } from '../table'

export interface Order {
  priceId: string
  successUrl: string
  cancelUrl: string
  amount?: number
}

const orders = new Table<Order & { id: string }>('checkouts', () => [])

const LEAST = 500

export function openCheckout(order: Order) {
  const { amount = 0, successUrl, cancelUrl } = order
  if (amount < LEAST) return refused('A tribute takes at least 5 dollars.')
  const isOurs = (address: string) => URL.canParse(address) && new URL(address).origin === config.appUrl
  if (!isOurs(successUrl) || !isOurs(cancelUrl)) return refused('The way back leads elsewhere.')
  const { id } = orders.add({ ...order, id: newId('checkout') })
  return { success: true, message: null, redirectUrl: `${config.serviceUrl}/checkout/${id}` }
}

const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`)

/** /checkout/<id>: stands in for the payment service. Nobody pays anything here. */
export const checkout: Endpoint = (request, [id]) => {
  const order = orders.get(id)
  if (!order) return new Response('This checkout has expired', { status: 404 })
  const isDeclined = new URL(request.url).searchParams.has('declined')
  const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Checkout</title>
<style>
  body { max-width: 400px; margin: 64px auto; padding: 0 16px; background: #181b1e; color: #d6dde4;
         font: 16px/24px system-ui, sans-serif }
  h1 { font-size: 48px; line-height: 56px; font-weight: 500 }
  a { display: block; margin: 8px 0; padding: 12px; border-radius: 8px; background: #272c30; color: inherit;
      text-align: center; text-decoration: none }
  a:hover, a:focus { background: #343a40 }
  a.pay { background: #f8ae2c; color: #000 }
  [role=alert] { color: #ff8a80 }
</style>
<p>Valorn's Tribute</p>
<h1>$${((order.amount ?? 0) / 100).toFixed(2)}</h1>
${isDeclined ? '<p role="alert">Your card was declined. Try again, or another one.</p>' : ''}
<a class="pay" href="${escaped(order.successUrl)}">Pay</a>
<a href="?declined">Pay with a card that is declined</a>
<a href="${escaped(order.cancelUrl)}">Cancel</a>
</html>`
  return new Response(page, { headers: { 'content-type': 'text/html; charset=utf-8' } })
}
