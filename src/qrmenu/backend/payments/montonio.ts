import { decodeJwt, jwtVerify, SignJWT } from 'jose'
import type { Backend } from '#backend/backend'
import type { OnlineWay } from '../../serverFunctions'
import { type Account, addressOf, type Charge, type Notice, noticeAddress, type PaymentPage } from './provider'
import { PaymentRefused } from './provider'
import { montonioApi } from './standIn/montonioApi'

const PATIENCE_MS = 10_000
/**
 * Lets the two clocks differ: a token that expired at 12:00 is still read at 12:04, but not at
 * 12:06.
 */
const OTHER_CLOCK_SECONDS = 5 * 60

const keyOf = ({ secret }: Account) => new TextEncoder().encode(secret)

/**
 * The content is spread last, so an accessKey in it would replace the account's own.
 */
export const signToken = (account: Account, content: Record<string, unknown>) =>
  new SignJWT({ accessKey: account.id, ...content })
    .setProtectedHeader({ alg: 'HS256', typ: 'JWT' })
    .setIssuedAt()
    .setExpirationTime('1h')
    .sign(keyOf(account))

/** What a token says that the account's secret has signed; nothing of any other. */
export async function readToken(account: Account, token: string): Promise<Record<string, unknown> | null> {
  try {
    const { payload } = await jwtVerify(token, keyOf(account), {
      algorithms: ['HS256'],
      clockTolerance: OTHER_CLOCK_SECONDS,
    })
    // only requests have to name it
    return (payload.accessKey ?? account.id) === account.id ? payload : null
  } catch {
    // A wrong signature, another algorithm, an expired token and text that is no token all end
    // here alike.
    return null
  }
}

/** One value of a token, before anybody knows whether it is genuine. */
export function peek(token: unknown, name: string): string | null {
  try {
    const value = decodeJwt(String(token))[name]
    return typeof value === 'string' ? value : null
  } catch {
    return null
  }
}

/**
 * With content it posts the token in the body; without, it gets the path with the token as bearer.
 * It throws on a timeout, on an answer that is no JSON and on an error status.
 */
async function ask<Answer>(backend: Backend, account: Account, path: string, content?: object): Promise<Answer> {
  const address = addressOf(backend, 'montonio', account)
  const token = await signToken(account, { ...content })
  const response = await (address ? fetch : montonioApi(account))(`${address ?? 'http://stand-in'}/${path}`, {
    ...(content
      ? { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify({ data: token }) }
      : { headers: { authorization: `Bearer ${token}` } }),
    signal: AbortSignal.timeout(PATIENCE_MS),
  })
  // Read before the status is checked, so that the provider's message gets into the error.
  const answer = (await response.json()) as Answer & { message?: unknown }
  if (!response.ok) throw new Error(`${response.status} ${JSON.stringify(answer.message)}`)
  return answer
}

const methods: Record<OnlineWay, string> = { blik: 'blik', card: 'cardPayments' }
export const usualWays = Object.keys(methods) as OnlineWay[]

/** How guests can pay this restaurant besides by a transfer; nothing while the provider does not say. */
export async function findWays(backend: Backend, account: Account): Promise<OnlineWay[] | null> {
  try {
    const offered = JSON.stringify(await ask(backend, account, 'stores/payment-methods'))
    // The order is that of methods, not of the answer, so blik comes first when both are offered.
    return usualWays.filter((way) => offered.includes(`"${methods[way]}"`))
  } catch (error) {
    backend.log('warning', `montonio did not say how guests can pay: ${(error as Error).message}`)
    return null
  }
}

/** Registers a payment; the guest's browser is then sent to the page that the provider names. */
export async function beginMontonio(backend: Backend, account: Account, charge: Charge): Promise<PaymentPage> {
  // No answer (null) falls back to the usual ways, and so to blik. An empty list leaves way
  // undefined, and the payment begins as a transfer.
  const way = charge.way ?? ((await findWays(backend, account)) ?? usualWays)[0]
  try {
    const { paymentUrl } = await ask<{ paymentUrl: string }>(backend, account, 'orders', {
      merchantReference: charge.order,
      merchantReferenceDisplay: String(charge.orderNumber),
      returnUrl: charge.returnUrl,
      notificationUrl: noticeAddress(backend, 'montonio'),
      currency: 'PLN',
      grandTotal: charge.amount,
      locale: 'pl',
      payment: {
        method: way ? methods[way] : 'paymentInitiation',
        currency: 'PLN',
        amount: charge.amount,
        ...(!way && { methodOptions: { paymentDescription: `Zamówienie ${charge.orderNumber}` } }),
      },
    })
    return { payment_url: paymentUrl }
  } catch (error) {
    // Thrown by addressOf when no address is set; its own message is kept for the guest.
    if (error instanceof PaymentRefused) throw error
    backend.log('warning', `montonio did not begin a payment: ${(error as Error).message}`)
    throw new PaymentRefused('Dostawca płatności nie odpowiada.')
  }
}

/**
 * A status that is not listed gives no outcome.
 */
const outcomes: Record<string, Notice['outcome']> = { PAID: 'paid', VOIDED: 'taken_back', ABANDONED: 'failed' }

export async function readMontonio(account: Account, token: string): Promise<Notice | null> {
  const told = await readToken(account, token)
  if (!told || (told.currency ?? 'PLN') !== 'PLN') return null
  return {
    outcome: outcomes[String(told.paymentStatus)] ?? null,
    amount: Number(told.grandTotal),
    reference: typeof told.uuid === 'string' ? told.uuid : '',
  }
}
