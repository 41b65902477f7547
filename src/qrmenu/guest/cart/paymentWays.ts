import type { QRMenuLook } from '../records'

export type PaymentWay = 'online' | 'table'

/** How guests may pay here, the usual way first. Staff are always there to be paid. */
export function paymentWays({ payment_online_enabled, payment_at_table_enabled }: QRMenuLook): PaymentWay[] {
  const atTable = payment_at_table_enabled ?? true
  if (!payment_online_enabled) return ['table']
  return atTable ? ['online', 'table'] : ['online']
}
