import { randomUUID } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { accountFor } from '../accounts'
import { orderOfForm, readForm, writeNotice } from '../autopay'
import { orderOfToken, readToken, signToken } from '../montonio'
import { isPlayed } from '../provider'

/** A payment as the provider that is played knows it. */
export interface Played {
  amount: number
  returnUrl: string
  /** Tells the server what became of it, as the provider would: signed, and over the network. */
  tell: (isPaid: boolean) => Promise<void>
}

/** Payments are made out of what the guest's browser brings, so they outlive a restart. */
export async function findPlayed(backend: Backend, sent: URLSearchParams): Promise<Played | null> {
  const reference = randomUUID()
  const send = async (provider: string, body: string) => {
    const { status } = await fetch(`http://127.0.0.1:${backend.settings.port}/functions/v1/${provider}-notice`, {
      method: 'POST',
      body,
    })
    if (status >= 300) backend.log('warning', `the notice of a played payment was answered with ${status}`)
  }

  const token = sent.get('token')
  const order = token ? orderOfToken(token) : orderOfForm(sent)
  const provider = token ? 'montonio' : 'autopay'
  const account = order && isPlayed(backend, provider) ? await accountFor(backend, provider, order) : null
  if (!account) return null

  if (token) {
    const asked = await readToken(account, token)
    if (!asked) return null
    const { accessKey, merchantReference, currency, grandTotal } = asked
    const known = { uuid: reference, accessKey, merchantReference, currency, grandTotal }
    return {
      amount: Number(grandTotal),
      returnUrl: String(asked.returnUrl),
      tell: async (isPaid) =>
        send(
          provider,
          JSON.stringify({
            orderToken: await signToken(account, { ...known, paymentStatus: isPaid ? 'PAID' : 'ABANDONED' }),
          }),
        ),
    }
  }
  const asked = readForm(account, sent)
  if (!asked) return null
  return {
    amount: Number(asked.Amount),
    returnUrl: asked.ReturnURL!,
    tell: (isPaid) =>
      send(
        provider,
        writeNotice(account, {
          orderID: asked.OrderID!,
          remoteID: reference.slice(0, 8),
          amount: asked.Amount!,
          currency: asked.Currency!,
          paymentStatus: isPaid ? 'SUCCESS' : 'FAILURE',
        }),
      ),
  }
}
