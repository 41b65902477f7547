/*
 * Translates between a stored invoice and the values of its form. entriesOf opens a row for
 * editing, with sharedValuesOf supplying the part that is not its alone; recordOf and linesOf go
 * the other way when it is saved. The two directions have to stay in step: a field that is split,
 * joined or renamed in one needs its counterpart in the other, or it changes merely by being
 * opened and saved.
 */
import type { Row } from '@/core/client/tables'
import type { RatedAmounts } from '../shared/amounts'
import { SPLIT_PAYMENT } from '../shared/codes'
import { type InvoiceEntries, type InvoiceFormValues, newInvoiceValues } from './invoice'
import { type FormLine, formLineOf, isEmptyLine, storedLineOf } from './lines/formLine'

type Invoice = Row<'invoices'>

/**
 * The two optional fields come together: readInvoice sets both for an invoice that corrects
 * another and neither otherwise.
 */
export interface StoredInvoice {
  invoice: Invoice
  /** how its lines stand now */
  items: Row<'invoice_items'>[]
  /** of a correction, how they stood */
  before?: FormLine[]
  /** the ids of those that it takes off */
  advances: string[]
  /** of a correction, by how much more they are worth */
  advanceChanges?: RatedAmounts[]
}

export const transportOf = (invoice: Invoice) => {
  // The first column with something in it decides, in this order. With no mileage and 12 boat
  // hours the result is water and 12; with nothing written it is land and null.
  const [type, value] = (
    [
      ['land', invoice.wdt_transport_mileage],
      ['water', invoice.wdt_transport_boat_hours],
      ['air', invoice.wdt_transport_aircraft_hours],
    ] as const
  ).find(([, written]) => written) ?? ['land' as const, null]
  // recordOf writes the value as text, so it is made a number again here. Null is kept apart
  // because Number(null) would be 0.
  return { wdt_transport_type: type, wdt_transport_value: value === null ? null : Number(value) }
}

/** Older rows keep one account and one deposit in columns of their own. */
const accountsOf = (invoice: Invoice) =>
  invoice.bank_accounts ??
  (invoice.bank_account_number
    ? [
        {
          account_number: invoice.bank_account_number,
          bank_name: invoice.bank_name,
          swift: invoice.bank_swift,
          description: invoice.bank_account_description,
        },
      ]
    : [])
/**
 * Only null falls back to the older column. An empty list stays empty, and since recordOf writes
 * one when there are no deposits, a deposit that was removed does not return from deposit_amount.
 */
const depositsOf = (invoice: Invoice) =>
  invoice.deposit_items ??
  (invoice.deposit_amount > 0
    ? [{ description: invoice.deposit_description || DEPOSIT, amount: invoice.deposit_amount }]
    : [])

/**
 * depositsOf above may use this although it is declared later, because it is read only when that
 * function is called. Calling it while this module is still loading would throw.
 */
export const DEPOSIT = 'Kaucja za opakowania zwrotne'

/**
 * Later entries win over earlier ones: the defaults, then the shared values, then what belongs to
 * this invoice alone. The number counts as typed, since recordOf would otherwise write null in its
 * place.
 */
export const entriesOf = ({ invoice, items, advances }: StoredInvoice): InvoiceFormValues => ({
  ...(newInvoiceValues() as InvoiceFormValues),
  ...sharedValuesOf(invoice),
  is_number_typed: true,
  invoice_number: invoice.invoice_number,
  invoice_date: invoice.invoice_date,
  sale_date: invoice.sale_date,
  due_date: invoice.due_date,
  payment_status: invoice.payment_status,
  amount_paid: invoice.amount_paid || null,
  exchange_rate: invoice.exchange_rate,
  exchange_rate_day: invoice.exchange_rate_day,
  fp: invoice.fp,
  ksef_notes: invoice.ksef_notes ?? [],
  deposit_items: depositsOf(invoice),
  wdt_transport_date: invoice.wdt_transport_date,
  ...transportOf(invoice),
  correction_reason: invoice.correction_reason,
  advance_invoice_ksef_number: invoice.advance_invoice_ksef_number,
  advances,
  items: items.map(formLineOf),
})

/** What a correction and a copy say as their invoice does. */
export const sharedValuesOf = (invoice: Invoice) => ({
  contractor_id: invoice.contractor_id,
  is_private: invoice.contractor_id === null,
  ...(invoice.contractor_id === null && {
    buyer_name: invoice.buyer_name,
    buyer_address: invoice.buyer_address,
    buyer_postal_code: invoice.buyer_postal_code,
    buyer_city: invoice.buyer_city,
  }),
  branch_id: invoice.branch_id,
  invoice_type: invoice.invoice_type,
  payment_method: invoice.payment_method || 'przelew',
  currency_code: invoice.currency_code,
  bank_accounts: accountsOf(invoice),
  use_period: invoice.okres_od !== null,
  period_from: invoice.okres_od,
  period_to: invoice.okres_do,
  order_number: invoice.order_reference,
  order_date: invoice.order_date,
  wz_numbers: invoice.dokumenty_wz?.join(', ') ?? null,
  delivery_address_enabled: Boolean(invoice.delivery?.address_l1),
  delivery_country: invoice.delivery?.country || 'PL',
  delivery_address_l1: invoice.delivery?.address_l1 ?? null,
  delivery_address_l2: invoice.delivery?.address_l2 ?? null,
  seller_email: invoice.seller_email,
  seller_phone: invoice.seller_phone,
  place_of_issue: invoice.place_of_issue,
  customer_number: invoice.nr_klienta,
  tp: invoice.tp,
  split_payment: invoice.annotations?.includes(SPLIT_PAYMENT) ?? false,
  notes: invoice.notes,
  annotations: (invoice.annotations ?? []).filter((one) => one !== SPLIT_PAYMENT),
  tax_exempt_type: invoice.tax_exempt_type,
  tax_exempt_basis: invoice.tax_exempt_basis,
  margin_procedure_type: invoice.margin_procedure_type,
})

/**
 * Takes apart what sharedValuesOf joins with commas, dropping blanks: "WZ/1, , WZ/2" gives two
 * numbers, and null or an empty text gives an empty list.
 */
const listed = (written: string | null) =>
  written
    ?.split(',')
    .map((one) => one.trim())
    .filter(Boolean) ?? []

/**
 * What is switched off is written as null, such as the period, the delivery address or the
 * exchange rate of an invoice in PLN. The buyer's own fields and the advances are different: where
 * they do not apply, their keys are left out of the record altogether.
 */
export function recordOf(invoice: InvoiceEntries) {
  // The first account also goes into the older single columns. With no accounts all four become
  // null along with the list; otherwise accountsOf would find the old number there and bring a
  // removed account back.
  const [account] = invoice.bank_accounts
  const wz = listed(invoice.wz_numbers)
  // Without its annotation the transport value is dropped, and all three columns below become
  // null.
  const hours = invoice.annotations.includes('wdt_transport') ? invoice.wdt_transport_value : null
  // At most one column gets the value. For water and 12 the boat hours are "12" and the other two
  // null; a mileage left from before would win in transportOf, which looks at land first. A value
  // of 0 is written as null.
  const transport = (type: InvoiceEntries['wdt_transport_type']) =>
    hours && invoice.wdt_transport_type === type ? String(hours) : null
  // Split payment goes back among the annotations here. sharedValuesOf took it out into a field of
  // its own, so it is neither lost nor listed twice.
  return {
    contractor_id: invoice.is_private ? null : invoice.contractor_id,
    ...(invoice.is_private && {
      buyer_name: invoice.buyer_name,
      buyer_address: invoice.buyer_address,
      buyer_postal_code: invoice.buyer_postal_code,
      buyer_city: invoice.buyer_city,
    }),
    branch_id: invoice.branch_id,
    invoice_type: invoice.invoice_type,
    invoice_number: invoice.is_number_typed ? invoice.invoice_number : null,
    invoice_date: invoice.invoice_date,
    sale_date: invoice.sale_date,
    due_date: invoice.due_date,
    payment_method: invoice.payment_method,
    payment_status: invoice.payment_status,
    amount_paid: invoice.amount_paid,
    currency_code: invoice.currency_code,
    exchange_rate: invoice.currency_code === 'PLN' ? null : invoice.exchange_rate,
    exchange_rate_day: invoice.currency_code === 'PLN' ? null : invoice.exchange_rate_day,
    bank_accounts: invoice.bank_accounts.length ? invoice.bank_accounts : null,
    bank_account_number: account?.account_number ?? null,
    bank_name: account?.bank_name ?? null,
    bank_swift: account?.swift ?? null,
    bank_account_description: account?.description ?? null,
    okres_od: invoice.use_period ? invoice.period_from : null,
    okres_do: invoice.use_period ? invoice.period_to : null,
    order_reference: invoice.order_number,
    order_date: invoice.order_date,
    dokumenty_wz: wz.length ? wz : null,
    delivery: invoice.delivery_address_enabled
      ? {
          country: invoice.delivery_country || 'PL',
          address_l1: invoice.delivery_address_l1,
          address_l2: invoice.delivery_address_l2,
        }
      : null,
    seller_email: invoice.seller_email,
    seller_phone: invoice.seller_phone,
    place_of_issue: invoice.place_of_issue,
    nr_klienta: invoice.customer_number,
    fp: invoice.fp,
    tp: invoice.tp,
    notes: invoice.notes,
    deposit_items: invoice.deposit_items.filter(({ amount }) => amount),
    ksef_notes: invoice.ksef_notes.length ? invoice.ksef_notes : null,
    annotations: [...invoice.annotations, ...(invoice.split_payment ? [SPLIT_PAYMENT] : [])],
    tax_exempt_type: invoice.tax_exempt_type,
    tax_exempt_basis: invoice.tax_exempt_basis,
    margin_procedure_type: invoice.margin_procedure_type,
    wdt_transport_date: invoice.wdt_transport_date,
    wdt_transport_mileage: transport('land'),
    wdt_transport_boat_hours: transport('water'),
    wdt_transport_aircraft_hours: transport('air'),
    correction_reason: invoice.correction_reason,
    advance_invoice_ksef_number: invoice.advance_invoice_ksef_number,
    ...(invoice.invoice_type === 'ROZ' && { advances: invoice.advances }),
  }
}

/**
 * A line is left out only if it has neither a name nor a net price. One with a name and a price of
 * 0 is kept, as something given away may look like that.
 */
export const linesOf = (invoice: InvoiceEntries) => invoice.items.filter((line) => !isEmptyLine(line)).map(storedLineOf)
