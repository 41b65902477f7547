/*
 * Defines what the invoice form holds, when it may be saved and what a new invoice begins with.
 * The object schema lets most fields be null, so that an unfinished form is a valid state, and
 * superRefine then decides what is required from the type, currency, annotations and other
 * answers. Lines are judged by faultOf, which the lines editor uses as well, so both agree on what
 * is wrong. The form's types are derived from the schema, and newInvoiceValues has to supply a
 * value for its fields.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { dayAfter, getPolishToday } from '@/core/dates'
import { type TextIn, translate } from '@/core/texts'
import { type Draft, optionalText } from '@/core/ui'
import { type InvoiceType, isCorrection } from '../shared/codes'
import { type FormLine, isEmptyLine, newLine } from './lines/formLine'

type Invoice = Row<'invoices'>
/**
 * The list columns may be null in the table; without the null their elements can type the form's
 * arrays.
 */
type ListOf<Name extends 'bank_accounts' | 'deposit_items' | 'ksef_notes'> = NonNullable<Invoice[Name]>

const text = () => z.string().nullable()
const number = () => z.number().nullable()

/**
 * A z.custom without a check gives a field its type but tests nothing at run time, so values there
 * have to be right when they are put into the form.
 */
export const invoiceSchema = z
  .object({
    contractor_id: text(),
    /** a private buyer has no record of his own: his name and address stand on the invoice alone */
    is_private: z.boolean(),
    buyer_name: optionalText(),
    buyer_address: optionalText(),
    buyer_postal_code: optionalText(),
    buyer_city: optionalText(),
    /** of a saved invoice: its buyer gets the name and address that he has today */
    renews_buyer: z.boolean(),
    branch_id: text(),
    invoice_type: z.custom<InvoiceType>(),
    /** else its pattern gives the number */
    is_number_typed: z.boolean(),
    invoice_number: optionalText(),
    invoice_date: text(),
    sale_date: text(),
    due_date: text(),
    payment_method: text(),
    payment_status: z.custom<Invoice['payment_status']>(),
    amount_paid: number(),
    currency_code: z.custom<Invoice['currency_code']>(),
    exchange_rate: number(),
    /** when the national bank set it; none for one that somebody typed */
    exchange_rate_day: text(),
    bank_accounts: z.array(z.custom<ListOf<'bank_accounts'>[number]>()),
    use_period: z.boolean(),
    period_from: text(),
    period_to: text(),
    order_number: optionalText(),
    order_date: text(),
    wz_numbers: optionalText(),
    delivery_address_enabled: z.boolean(),
    delivery_country: optionalText(),
    delivery_address_l1: optionalText(),
    delivery_address_l2: optionalText(),
    seller_email: optionalText(),
    seller_phone: optionalText(),
    place_of_issue: optionalText(),
    customer_number: optionalText(),
    fp: z.boolean(),
    tp: z.boolean(),
    split_payment: z.boolean(),
    notes: optionalText(),
    deposit_items: z.array(z.custom<ListOf<'deposit_items'>[number]>()),
    ksef_notes: z.array(z.custom<ListOf<'ksef_notes'>[number]>()),
    annotations: z.array(z.string()),
    tax_exempt_type: z.custom<Invoice['tax_exempt_type']>(),
    tax_exempt_basis: optionalText(),
    margin_procedure_type: text(),
    wdt_transport_date: text(),
    wdt_transport_type: z.enum(['land', 'water', 'air']),
    wdt_transport_value: number(),
    correction_reason: optionalText(),
    /** the advance invoices that a final one takes off */
    advances: z.array(z.string()),
    advance_invoice_ksef_number: optionalText(),
    items: z.array(z.custom<FormLine>()),
  })
  .superRefine((invoice, context) => {
    // The path ties the message to one field, where the form can show it and HeadFields can look
    // for it.
    const refuse = (name: keyof typeof invoice, message: TextIn<'invoiceForm'>) =>
      context.addIssue({ code: 'custom', path: [name], input: invoice, message: translate(`invoiceForm.${message}`) })
    // Refuses whatever is falsy, so 0 counts as missing like null or empty text: a partial payment
    // of 0 or an exchange rate of 0 does not pass.
    const needs = (name: keyof typeof invoice, message: TextIn<'invoiceForm'>) =>
      !invoice[name] && refuse(name, message)
    const { annotations, invoice_type: type, items } = invoice

    // Just the side in use is checked, since the other may still hold values from before the
    // switch.
    if (invoice.is_private) needs('buyer_name', 'needsBuyerName')
    else needs('contractor_id', 'needsBuyer')
    needs('branch_id', 'needsBranch')
    if (invoice.is_number_typed) needs('invoice_number', 'needsNumber')
    needs('invoice_date', 'needsIssueDate')
    needs('sale_date', 'needsSaleDate')
    needs('due_date', 'needsDueDate')
    needs('payment_method', 'needsPaymentMethod')
    if (invoice.payment_status === 'partial') needs('amount_paid', 'needsAmountPaid')
    if (invoice.currency_code !== 'PLN') needs('exchange_rate', 'needsExchangeRate')
    if (invoice.use_period) {
      needs('period_from', 'needsPeriodFrom')
      needs('period_to', 'needsPeriodTo')
    }
    if (annotations.includes('tax_exempt')) needs('tax_exempt_basis', 'needsExemptBasis')
    if (annotations.includes('margin')) needs('margin_procedure_type', 'needsMarginType')
    if (annotations.includes('wdt_transport')) {
      needs('wdt_transport_date', 'needsTransportDate')
      needs('wdt_transport_value', 'needsTransportValue')
    }
    if (isCorrection(type)) needs('correction_reason', 'needsReason')
    // A final invoice must name its advances in one of two ways: by ids chosen in the form, or by
    // a KSeF number typed in.
    if (type === 'ROZ' && invoice.advances.length === 0) needs('advance_invoice_ksef_number', 'needsAdvance')
    // a correction may take everything back
    if (items.every(isEmptyLine) && !isCorrection(type)) refuse('items', 'needsLine')
    // Lines without a fault fall out through the empty array. If the rest all lack a price, the
    // message says so; one without a price and one without a name together give the general
    // wrongLine.
    const faults = items.flatMap((line) => faultOf(line, isCorrection(type)) ?? [])
    if (faults.length > 0) refuse('items', faults.every((fault) => fault === 'needsPrice') ? 'needsPrice' : 'wrongLine')
  })

/** What keeps a line from being saved; the text's key. A correction may take a price back. */
export function faultOf(line: FormLine, isDifference: boolean) {
  // An empty line is passed over, so a spare row does not stop saving. Otherwise the first fault
  // found is returned, name before quantity before price, and a line shows one at a time.
  if (isEmptyLine(line)) return undefined
  if (!line.name.trim()) return 'needsName'
  if (!line.quantity) return 'needsQuantity'
  // A price of 0 passes with a discount of 100 percent or on a correction. On an ordinary line
  // with a discount of 50 it is a fault.
  return line.price_net || line.discount_percent === 100 || isDifference ? undefined : 'needsPrice'
}

/**
 * The input type is what the fields hold while typing, the output type what the schema hands over
 * after checking. UseFormReturn needs both, as a field's transformation may set them apart.
 */
export type InvoiceFormValues = z.input<typeof invoiceSchema>
export type InvoiceEntries = z.output<typeof invoiceSchema>
export type InvoiceForm = UseFormReturn<InvoiceFormValues, unknown, InvoiceEntries>

const DEFAULT_DAYS_TO_PAY = 14

/**
 * Issue and sale fall on the given day and payment 14 days later, so an invoice of the 1st is due
 * on the 15th. Buyer and branch start as null, which the schema refuses until they are chosen. The
 * list of items starts with one line, so there is a row to type into.
 */
export function newInvoiceValues(today = getPolishToday()): Draft<InvoiceFormValues> {
  const nothing = { is_private: false, renews_buyer: false, is_number_typed: false, use_period: false }
  return {
    ...nothing,
    contractor_id: null,
    buyer_name: null,
    buyer_address: null,
    buyer_postal_code: null,
    buyer_city: null,
    branch_id: null,
    invoice_type: 'VAT',
    invoice_number: null,
    invoice_date: today,
    sale_date: today,
    due_date: dayAfter(today, DEFAULT_DAYS_TO_PAY),
    payment_method: 'przelew',
    payment_status: 'unpaid',
    amount_paid: null,
    currency_code: 'PLN',
    exchange_rate: null,
    exchange_rate_day: null,
    bank_accounts: [],
    period_from: null,
    period_to: null,
    order_number: null,
    order_date: null,
    wz_numbers: null,
    delivery_address_enabled: false,
    delivery_country: 'PL',
    delivery_address_l1: null,
    delivery_address_l2: null,
    seller_email: null,
    seller_phone: null,
    place_of_issue: null,
    customer_number: null,
    fp: false,
    tp: false,
    split_payment: false,
    notes: null,
    deposit_items: [],
    ksef_notes: [],
    annotations: [],
    tax_exempt_type: null,
    tax_exempt_basis: null,
    margin_procedure_type: null,
    wdt_transport_date: null,
    wdt_transport_type: 'land',
    wdt_transport_value: null,
    correction_reason: null,
    advances: [],
    advance_invoice_ksef_number: null,
    items: [newLine()],
  }
}
