import { decodeJwt, jwtVerify, SignJWT } from 'jose'
import type { Backend } from '#backend/backend'
import { type Account, addressOf, type Charge, type Notice, noticeAddress, type PaymentPage } from './provider'
import { PaymentRefused, standInPath } from './provider'

const PATIENCE_MS = 10_000

const keyOf = ({ secret }: Account) => new TextEncoder().encode(secret)

export const signToken = (account: Account, content: Record<string, unknown>) =>
  new SignJWT(content).setProtectedHeader({ alg: 'HS256' }).setIssuedAt().setExpirationTime('1h').sign(keyOf(account))

/** What a token says that the account's secret has signed; nothing of any other. */
export async function readToken(account: Account, token: string): Promise<Record<string, unknown> | null> {
  try {
    const { payload } = await jwtVerify(token, keyOf(account), { algorithms: ['HS256'] })
    return payload.accessKey === account.id ? payload : null
  } catch {
    return null
  }
}

/** Which order a token is about, before anybody knows whether it is genuine. */
export function orderOfToken(token: unknown): string | null {
  try {
    const { merchantReference } = decodeJwt(String(token))
    return typeof merchantReference === 'string' ? merchantReference : null
  } catch {
    return null
  }
}

/** Registers a payment; the guest's browser is then sent to the page that the provider names. */
export async function beginMontonio(backend: Backend, account: Account, charge: Charge): Promise<PaymentPage> {
  const token = await signToken(account, {
    accessKey: account.id,
    merchantReference: charge.order,
    returnUrl: charge.returnUrl,
    notificationUrl: noticeAddress(backend, 'montonio'),
    currency: 'PLN',
    grandTotal: charge.amount,
    locale: 'pl',
    payment: { method: 'paymentInitiation', currency: 'PLN', amount: charge.amount },
  })
  const address = addressOf(backend, 'montonio', account)
  if (!address) return { payment_url: `${new URL(charge.returnUrl).origin}${standInPath}?token=${token}` }
  try {
    const response = await fetch(`${address}/orders`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ data: token }),
      signal: AbortSignal.timeout(PATIENCE_MS),
    })
    const { paymentUrl, message } = (await response.json()) as Answer
    if (paymentUrl) return { payment_url: paymentUrl }
    throw new Error(`${response.status} ${JSON.stringify(message)}`)
  } catch (error) {
    backend.log('warning', `montonio did not begin a payment: ${(error as Error).message}`)
    throw new PaymentRefused('Dostawca płatności nie odpowiada.')
  }
}

interface Answer {
  paymentUrl?: string
  message?: unknown
}

const ends: Record<string, boolean> = { PAID: true, VOIDED: false, ABANDONED: false }

export async function readMontonio(account: Account, token: string): Promise<Notice | null> {
  const told = await readToken(account, token)
  if (!told || (told.currency ?? 'PLN') !== 'PLN') return null
  return {
    isPaid: ends[String(told.paymentStatus)] ?? null,
    amount: Number(told.grandTotal),
    reference: typeof told.uuid === 'string' ? told.uuid : '',
  }
}
