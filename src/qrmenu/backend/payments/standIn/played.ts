import { randomUUID } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { accountFor } from '../accounts'
import { orderOfForm, readForm, writeNotice } from '../autopay'
import { peek, readToken, signToken } from '../montonio'
import { isPlayed } from '../provider'
import { isTaken } from './autopayForm'

/** A payment as the provider that is played knows it. */
export interface Played {
  amount: number
  /** What the provider adds to the address tells how far the payment had come. */
  returnUrl: (isPaid: boolean) => Promise<string>
  /** Tells the server what became of it, as the provider would: signed, and over the network. */
  tell: (isPaid: boolean) => Promise<void>
  /** The bank takes the payment back, or the restaurant returns it at the provider, where that is told. */
  undo?: (by: 'bank' | 'restaurant') => Promise<void>
}

const withParameters = (address: string, added: Record<string, string>) => {
  const url = new URL(address)
  for (const [name, value] of Object.entries(added)) url.searchParams.set(name, value)
  return url.href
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
  const order = token ? peek(token, 'merchantReference') : orderOfForm(sent)
  const provider = token ? 'montonio' : 'autopay'
  const account = order && isPlayed(backend, provider) ? await accountFor(backend, provider, order) : null
  if (!account) return null

  if (token) {
    const asked = await readToken(account, token)
    if (!asked) return null
    const { merchantReference, currency, grandTotal } = asked
    const sign = (content: Record<string, unknown>) => signToken(account, { accessKey: undefined, ...content })
    const tokenOf = (paymentStatus: string) =>
      sign({ uuid: reference, merchantReference, currency, grandTotal, paymentStatus })
    const tell = async (status: string) => send(provider, JSON.stringify({ orderToken: await tokenOf(status) }))
    return {
      amount: Number(grandTotal),
      returnUrl: async (isPaid) =>
        withParameters(String(asked.returnUrl), { 'order-token': await tokenOf(isPaid ? 'PAID' : 'PENDING') }),
      tell: (isPaid) => tell(isPaid ? 'PAID' : 'ABANDONED'),
      async undo(by) {
        if (by === 'bank') return tell('VOIDED')
        const refund = { orderUuid: reference, refundUuid: randomUUID(), refundAmount: grandTotal }
        for (const refundStatus of ['PENDING', 'SUCCESSFUL'])
          await send(provider, JSON.stringify({ refundToken: await sign({ ...refund, refundStatus }) }))
      },
    }
  }
  const asked = readForm(account, sent)
  if (!asked || !isTaken(asked)) return null
  const { ServiceID = '', OrderID = '', Amount = '', Currency = '', ReturnURL = '' } = asked
  return {
    amount: Number(Amount),
    returnUrl: () => Promise.resolve(withParameters(ReturnURL, { ServiceID, OrderID })),
    tell: (isPaid) =>
      send(
        provider,
        writeNotice(account, {
          orderID: OrderID,
          remoteID: reference.slice(0, 8),
          amount: Amount,
          currency: Currency,
          paymentStatus: isPaid ? 'SUCCESS' : 'FAILURE',
          // the guest, as his bank writes him
          customerData: { fName: 'HANNA ', lName: 'NOWAK', title: `Zamowienie ${OrderID}` },
        }),
      ),
  }
}
