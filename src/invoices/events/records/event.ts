import type { Row } from '@/core/client/tables'
import { round2, VAT_RATE_OPTIONS } from '@/core/money'
import { amountsFromNet, type LineAmounts } from '../../shared/invoiceLine'

export type EventStatus = Row<'events'>['status']

/** In the order in which an event goes through them. */
export const EVENT_STATUSES = ['new', 'confirmed', 'in_progress', 'ready', 'delivered', 'cancelled'] as const
/** Nobody has to do anything more for these. */
export const FINISHED_STATUSES: readonly EventStatus[] = ['ready', 'delivered', 'cancelled']

/** A pro forma or an advance invoice is not yet the invoice for the event. */
export const isInvoiced = (
  event: Pick<Row<'events'>, 'invoice_id'> & { invoices: Pick<Row<'invoices'>, 'invoice_type'> | null },
) => event.invoice_id !== null && !['PRO', 'ZAL'].includes(event.invoices?.invoice_type ?? '')

export const rateLabel = (rate: number) => VAT_RATE_OPTIONS.find(({ value }) => value === rate)?.label ?? `${rate}%`

export interface EventItem extends LineAmounts {
  product_id: string | null
  name: string
  description: string | null
  /** null while somebody types */
  quantity: number | null
  unit: string | null
  price_net: number | null
  vat_rate: number
}

export const calculateEventItemAmounts = (quantity: number | null, price_net: number | null, vat_rate: number) =>
  amountsFromNet((quantity ?? 0) * (price_net ?? 0), vat_rate)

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
  const sum = (amount: keyof LineAmounts) => round2(items.reduce((total, item) => total + item[amount], 0))
  return { net: sum('amount_net'), vat: sum('amount_vat'), gross: sum('amount_gross') }
}
