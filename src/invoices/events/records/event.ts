import type { Row } from '@/core/client/tables'
import { round2, vatPercent } from '@/core/money'

export type EventStatus = Row<'events'>['status']

/** In the order in which an event goes through them. */
export const EVENT_STATUSES = ['new', 'confirmed', 'in_progress', 'ready', 'delivered', 'cancelled'] as const
/** Nobody has to do anything more for these. */
export const FINISHED_STATUSES: readonly EventStatus[] = ['ready', 'delivered', 'cancelled']

/** An exempt line is -1, one that VAT does not concern -2. */
export const EVENT_VAT_RATE_OPTIONS = [
  { value: 23, label: '23%' },
  { value: 8, label: '8%' },
  { value: 5, label: '5%' },
  { value: 0, label: '0%' },
  { value: -1, label: 'zw.' },
  { value: -2, label: 'np.' },
]
export const rateLabel = (rate: number) =>
  EVENT_VAT_RATE_OPTIONS.find(({ value }) => value === rate)?.label ?? `${rate}%`

export interface EventItem {
  product_id: string | null
  name: string
  description: string | null
  /** null while somebody types */
  quantity: number | null
  unit: string | null
  price_net: number | null
  vat_rate: number
  amount_net: number
  amount_vat: number
  amount_gross: number
}

export function calculateEventItemAmounts(quantity: number | null, price_net: number | null, vat_rate: number) {
  const amount_net = round2((quantity ?? 0) * (price_net ?? 0))
  const amount_vat = round2((amount_net * vatPercent(vat_rate)) / 100)
  return { amount_net, amount_vat, amount_gross: round2(amount_net + amount_vat) }
}

export const createEmptyEventItem = (): EventItem => ({
  product_id: null,
  name: '',
  description: null,
  quantity: 1,
  unit: 'szt.',
  price_net: 0,
  vat_rate: 8,
  ...calculateEventItemAmounts(1, 0, 8),
})

export function eventTotals(items: readonly EventItem[]) {
  const sum = (amount: 'amount_net' | 'amount_vat' | 'amount_gross') =>
    round2(items.reduce((total, item) => total + item[amount], 0))
  return { net: sum('amount_net'), vat: sum('amount_vat'), gross: sum('amount_gross') }
}
