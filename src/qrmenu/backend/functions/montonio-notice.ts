/*
 * Takes notices of payments and of refunds, told apart by the token that arrives; a payment token
 * goes first if both do. A value peeked from the token leads to the order and its account, the
 * account is used to read the token properly, and then the order is settled or the refund
 * recorded. A token that finds no account or cannot be read gets a 401.
 */
import type { Backend } from '#backend/backend'
import { asService } from '#backend/auth/accounts'
import { refuse, webHook } from '#backend/functions/serverFunction'
import { readJson } from '#backend/json'
import { accountFor } from '../payments/accounts'
import { peek, readMontonio, readToken } from '../payments/montonio'
import { settle } from '../payments/settle'

const refuseUnsigned = () => refuse('The notice is not signed by the provider', 401)

async function hearOfPayment(backend: Backend, token: string) {
  // The order has to be known before the token can be checked, since the account to check it with
  // depends on it.
  const order = peek(token, 'merchantReference')
  const account = order && (await accountFor(backend, 'montonio', order))
  const told = account && (await readMontonio(account, token))
  if (!told) return refuseUnsigned()
  await settle(backend, 'montonio', order!, told)
}

/** What the restaurant gives back at the provider itself. */
async function hearOfRefund(backend: Backend, token: string) {
  const run = asService(backend)
  const payment = peek(token, 'orderUuid')
  const [found] = await run<{ id: string | null }>(`select access.order_of_payment('montonio', $1) as id`, [payment])
  const account = found?.id && (await accountFor(backend, 'montonio', found.id))
  const told = account && (await readToken(account, token))
  if (!told) return refuseUnsigned()
  const { refundStatus, refundAmount, refundUuid } = told
  // Another status books nothing and still ends in the plain answer, not in a refusal.
  if (refundStatus !== 'SUCCESSFUL') return
  const values = [found!.id, 'montonio', Number(refundAmount), payment, String(refundUuid)]
  await run('select return_qr_payment($1, $2, $3, $4, $5)', values)
}

/** How the provider tells that a guest has paid or will not, and that he got money back: in the body or in the address. */
export default webHook(['POST'], async (body, { backend, request }) => {
  const sent = readJson(new TextDecoder().decode(body)) as Record<string, unknown> | null
  const tokenOf = (inBody: string, inAddress: string) => {
    // The address is asked when the body lacks the token or holds null. An empty string stays and
    // counts as no token below.
    const token = sent?.[inBody] ?? request.url.searchParams.get(inAddress)
    return typeof token === 'string' ? token : null
  }
  const [payment, refund] = [tokenOf('orderToken', 'order-token'), tokenOf('refundToken', 'refund-token')]
  if (payment) await hearOfPayment(backend, payment)
  else if (refund) await hearOfRefund(backend, refund)
  else refuseUnsigned()
  return {}
})
