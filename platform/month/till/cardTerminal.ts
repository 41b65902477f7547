import { randomUUID } from 'node:crypto'
import { type Receipt, sum } from '../books'
import type { Branch } from '../company/branches'
import { given } from '../person'

type Kind = 'CARD' | 'BLIK_PAYMENT' | 'REFUND'

/** Who pays a larger bill by card leaves something on the terminal, in groszy. It is the waiter's, and no part of the bill. */
export const tipOf = (amount: number): number => (amount >= 45_00 ? 3_00 : 0)

/** Some have more taken off their card, and the rest handed to them out of the drawer. */
export const cashbackOf = (amount: number): number => (amount >= 60_00 && amount < 70_00 ? 20_00 : 0)

const ofCharges = (receipts: readonly Receipt[], besides: (amount: number) => number): number =>
  sum(
    receipts.flatMap(({ paid }) =>
      paid.filter(([method]) => method === 'card' || method === 'blik').map(([, amount]) => besides(amount)),
    ),
  )

/** What guests left beside these bills. It stays when a bill is taken back, and so does the cash that they were handed. */
export const tipsOf = (receipts: readonly Receipt[]): number => ofCharges(receipts, tipOf)

/** What the terminal's report says beyond what these bills came to. */
export const besidesOf = (receipts: readonly Receipt[]): number =>
  ofCharges(receipts, (amount) => tipOf(amount) + cashbackOf(amount)) -
  sum(receipts.map(({ refunded = 0 }) => refunded))

/** A call of the branch's card terminal: what the till tells the backend before it, and once the terminal has answered. */
export function callTerminal({ till, cardTerminal }: Branch, kind: Kind, amount: number, sale?: string) {
  const key: string = randomUUID()
  const tell = (
    outcome: {
      p_status: string
      p_result?: string
      p_auth_code?: string
      p_tip_amount?: number | null
      p_cashback_amount?: number | null
    },
    order: string | null = null,
    at = Date.now(),
  ) =>
    given(
      till.client.call('record_lan_terminal_transaction', {
        p_idempotency_key: key,
        p_payment_terminal_id: cardTerminal,
        p_amount: amount / 100,
        p_currency: 'PLN',
        p_transaction_type: kind,
        p_channel: 'lan',
        p_pos_order_id: order,
        p_origin_reference: sale,
        p_seconds_ago: (Date.now() - at) / 1000,
        ...outcome,
      }),
    )
  return {
    key,
    begins: (order?: string) => tell({ p_status: 'waiting' }, order),
    /** Without a network the till tells of it later, and how long ago it was. */
    accepts: (order?: string, at?: number) =>
      tell(
        {
          p_status: 'confirmed',
          p_result: 'ACCEPTED',
          p_auth_code: '123456',
          p_tip_amount: kind === 'REFUND' ? null : tipOf(amount) / 100 || null,
          p_cashback_amount: kind === 'REFUND' ? null : cashbackOf(amount) / 100 || null,
        },
        order,
        at,
      ),
  }
}
