import type { Row } from '@/core/client/tables'
import { lastDayOf, monthAfter } from '@/core/dates'
import type { InvoiceDocument } from '../document/invoiceDocument'

/** Months between two invoices; a schedule of its own kind says them itself. */
export const FREQUENCIES = { monthly: 1, quarterly: 3, yearly: 12, custom: null } as const
export type Frequency = keyof typeof FREQUENCIES

export type Repeatable = InvoiceDocument & { invoice_type: 'VAT' | 'PRO' }

/** A correction, an advance or a settlement belongs to one sale and is not repeated. */
export const isRepeatable = (invoice: InvoiceDocument): invoice is Repeatable =>
  invoice.invoice_type === 'VAT' || invoice.invoice_type === 'PRO'

/** The first invoice comes next month, on its last day where it is shorter than `dayOfMonth`. */
export function firstDay(dayOfMonth: number, today: string): string {
  const month = monthAfter(today.slice(0, 7))
  const [day, last] = [`${month}-${String(dayOfMonth).padStart(2, '0')}`, lastDayOf(month)]
  return day < last ? day : last
}

const ITEM = [
  'name',
  'quantity',
  'unit',
  'price_net',
  'price_gross',
  'vat_rate',
  'amount_net',
  'amount_vat',
  'amount_gross',
  'pkwiu',
  'cn',
  'gtu',
  'rabat_kwota',
] as const satisfies readonly (keyof Row<'invoice_items'>)[]

const COPIED = [
  'amount_net',
  'amount_vat',
  'amount_gross',
  'notes',
  'annotations',
  'bank_accounts',
  'bank_account_number',
  'bank_name',
  'bank_swift',
  'seller_email',
  'seller_phone',
  'place_of_issue',
  'tp',
  'tax_exempt_type',
  'tax_exempt_basis',
  'margin_procedure_type',
  'delivery',
  'nr_klienta',
] as const satisfies readonly (keyof Row<'invoices'>)[]

/** Nobody but the invoice itself knows a buyer who is no contractor. */
const PRIVATE_BUYER = [
  'buyer_name',
  'buyer_address',
  'buyer_postal_code',
  'buyer_city',
] as const satisfies readonly (keyof Row<'invoices'>)[]

const pick = <Of, Name extends keyof Of>(from: Of, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, from[name]])) as Pick<Of, Name>

/** What each invoice of a schedule takes over. The receipt that went with the first one does not go with the next. */
export const templateOf = (invoice: InvoiceDocument) => ({
  ...pick(invoice, COPIED),
  ...(invoice.contractor_id === null && pick(invoice, PRIVATE_BUYER)),
  ksef_notes: invoice.ksef_notes?.filter(({ key }) => key !== 'NumerParagonu') ?? null,
  items: invoice.items.map((item) => pick(item, ITEM)),
})

declare module '@/core/client/schema' {
  interface Shapes {
    'recurring_invoices.template_data': ReturnType<typeof templateOf>
  }
}
