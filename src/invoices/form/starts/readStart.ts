/*
 * Works out what a new invoice form opens with, from the parameters of the page. readStart picks
 * one source: an invoice to correct, one to copy, an event, an order of the till, or merely a
 * branch and a contractor. Each gives a Start, whose values fill the form and whose links are
 * stored with the invoice. Within the values a later spread wins, so the order of the spreads
 * decides whether a branch default or the source prevails.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { fetchData, fetchRows } from '@/core/queries'
import { correctionTypeOf, type InvoiceType, isCorrection } from '../../shared/codes'
import type { RatedAmounts } from '../../shared/amounts'
import { toInvoiceVatCode } from '../../shared/order/invoiceCodes'
import type { InvoiceFormValues } from '../invoice'
import { sharedValuesOf, transportOf } from '../record'
import { type FormLine, formLineOf } from '../lines/formLine'
import { applyBranchDefaults, type BranchSettings } from './branchDefaults'

/**
 * Adds the answer of this database function to the shapes that the client knows, so that the call
 * below is typed. A null answer becomes NothingToStartFrom.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    invoice_to_correct: {
      invoice: Row<'invoices'>
      /**
       * Goes back with the correction when it is stored. If another correction has come in
       * between, the database refuses the new one, so two people cannot both correct the same
       * state.
       */
      state_id: string
      items: Row<'invoice_items'>[]
      advances: RatedAmounts[]
    } | null
  }
}

/** The invoice that a correction corrects, with the lines as they stand before it. */
export interface Corrected {
  number: string
  day: string
  lines: FormLine[]
  /** Of a final invoice, by how much more its advances are worth since. */
  advances: RatedAmounts[]
}

export interface Start {
  values: Partial<InvoiceFormValues>
  /** goes with the invoice when it is stored */
  links?: {
    corrected_invoice_id?: string
    state_id?: string
    event_id?: string
    pos_order_id?: string
    pro_forma_id?: string
    /** when what is paid already was paid */
    payment_date?: string
  }
  corrected?: Corrected
  /** The fiscal receipt that the sale has already. */
  receipt?: { number: string; nip: string | null }
  /** Perhaps by several guests, and the lines are those of all. */
  isPaidInParts?: boolean
  /** What is to be invoiced has its invoice already. */
  known?: { id: string; invoice_number: string }
}

/** What it starts from is gone, or somebody else's. */
export class NothingToStartFrom extends Error {}

type Branches = readonly BranchSettings[]

/**
 * Gives an empty object for a null id or a branch that is not in the list, so spreading the result
 * then changes nothing.
 */
const defaultsOf = (branches: Branches, id: string | null) => {
  const branch = branches.find((one) => one.id === id)
  return branch ? applyBranchDefaults(branch) : {}
}

/** A correction begins with the invoice as the last correction left it. */
async function prefillCorrectionFromInvoice(id: string): Promise<Start> {
  const found = await fetchData(backendClient.call('invoice_to_correct', { p_invoice_id: id }))
  if (!found) throw new NothingToStartFrom()
  const { invoice, items, advances, state_id } = found
  // Used twice: as the lines to edit in the form and, in corrected, as the state before the
  // correction.
  const lines = items.map(formLineOf)
  // Read once, so that issue, sale and the comparison of the due date cannot fall on two sides of
  // midnight. Corrected on 12 June, an invoice due on 20 June passes on its due date, and one due
  // on 10 June passes on none.
  const today = getPolishToday()
  return {
    values: {
      ...sharedValuesOf(invoice),
      invoice_type: correctionTypeOf(invoice.invoice_type),
      invoice_date: today,
      sale_date: today,
      // what it asks for beyond its invoice is not late from the first day
      ...(invoice.due_date && invoice.due_date > today && { due_date: invoice.due_date }),
      exchange_rate: invoice.exchange_rate,
      exchange_rate_day: invoice.exchange_rate_day,
      split_payment: false,
      fp: invoice.fp,
      ksef_notes: invoice.ksef_notes ?? [],
      wdt_transport_date: invoice.wdt_transport_date,
      ...transportOf(invoice),
      advance_invoice_ksef_number: invoice.advance_invoice_ksef_number,
      ...(lines.length && { items: lines }),
    },
    links: { corrected_invoice_id: invoice.id, state_id },
    corrected: { number: invoice.invoice_number, day: invoice.invoice_date, lines, advances },
  }
}

/**
 * Leaves out the rows that tell how lines stood before a correction; otherwise a copied correction
 * would get its old and new lines together.
 */
const readInvoiceWithLines = (id: string) =>
  fetchData(
    backendClient
      .from('invoices')
      .select(['*', { invoice_items: ['*'] }])
      .eq('id', id)
      .nested('invoice_items', (items) => items.eq('before_correction', false).order('created_at'))
      .maybeSingle(),
  )

/** A copy is a new invoice: unpaid, of today, and with no receipt. */
async function prefillDuplicateFromInvoice(id: string, forcedType: string | null, branches: Branches): Promise<Start> {
  const found = await readInvoiceWithLines(id)
  if (!found) throw new NothingToStartFrom()
  const { invoice_items, ...invoice } = found
  // A type asked for wins. Otherwise a correction is copied as a plain VAT invoice, and any other
  // type stays what it is.
  const type = (forcedType ?? (isCorrection(invoice.invoice_type) ? 'VAT' : invoice.invoice_type)) as InvoiceType
  // Branch defaults come after the copied values, so the copy gets the present bank account and
  // contacts where the branch has them. The lines lose their ids because they will be rows of
  // their own. Only a pro forma that is copied as another type is linked to its copy.
  return {
    values: {
      ...sharedValuesOf(invoice),
      ...defaultsOf(branches, invoice.branch_id),
      invoice_type: type,
      ksef_notes: (invoice.ksef_notes ?? []).filter(({ key }) => key !== 'NumerParagonu'),
      deposit_items: invoice.deposit_items ?? [],
      ...(invoice_items.length && { items: invoice_items.map((item) => formLineOf({ ...item, id: undefined })) }),
    },
    links: invoice.invoice_type === 'PRO' && type !== 'PRO' ? { pro_forma_id: id } : {},
  }
}

async function prefillInvoiceFromEvent(id: string, branches: Branches): Promise<Start> {
  const event = await fetchData(
    backendClient
      .from('events')
      .select(['contractor_id', 'branch_id', 'event_date', { event_items: ['*'] }])
      .eq('id', id)
      .nested('event_items', (items) => items.order('display_order'))
      .maybeSingle(),
  )
  if (!event) throw new NothingToStartFrom()
  // an event that names no company may have advances of a private buyer
  const buyer = event.contractor_id
    ? null
    : await fetchData(
        backendClient
          .from('invoices')
          .select(['contractor_id', 'buyer_name', 'buyer_address', 'buyer_postal_code', 'buyer_city'])
          .eq('event_id', id)
          .eq('invoice_type', 'ZAL')
          .order('created_at', 'desc')
          .limit(1)
          .maybeSingle(),
      )
  // The event's own contractor comes first, then that of its latest advance invoice. If a buyer
  // was found and this is still null, the buyer is known by name alone and is entered below as
  // private.
  const contractor_id = event.contractor_id ?? buyer?.contractor_id ?? null
  // With neither a contractor nor a buyer there is nobody to look up advances for, so the call is
  // skipped.
  const advances =
    contractor_id || buyer
      ? await fetchRows(
          backendClient.call('advances_to_settle', {
            p_branch_id: event.branch_id,
            p_contractor_id: contractor_id,
            p_buyer_name: buyer?.buyer_name ?? null,
          }),
        )
      : []
  // The lookup goes by buyer and may bring advances for other events too; only those of this event
  // are settled.
  const paid = advances.filter(({ event_id }) => event_id === id)
  const lines = event.event_items.map(({ vat_rate, ...item }) =>
    formLineOf({ ...item, id: undefined, price_gross: null, vat_rate: toInvoiceVatCode(vat_rate) }),
  )
  // The contractor and the branch are set after the spreads, so the event's branch holds even when
  // it is not among the given ones. One advance is enough to make this a final invoice, ROZ, that
  // settles it; with none the type is left open.
  return {
    values: {
      ...defaultsOf(branches, event.branch_id),
      ...(buyer && !contractor_id && { ...buyer, is_private: true }),
      contractor_id,
      branch_id: event.branch_id,
      sale_date: event.event_date,
      ...(paid.length > 0 && { invoice_type: 'ROZ', advances: paid.map((advance) => advance.id) }),
      ...(lines.length && { items: lines }),
    },
    links: { event_id: id },
  }
}

/** The same invoice that the till would have issued. */
async function prefillInvoiceFromPosOrder(id: string, asked: URLSearchParams, branches: Branches): Promise<Start> {
  // An order that has an invoice is not filled in again: the oldest one is reported as known and
  // nothing more is read.
  const [known] = await fetchRows(
    backendClient.from('invoices').select(['id', 'invoice_number']).eq('pos_order_id', id).order('created_at').limit(1),
  )
  if (known) return { values: {}, known }
  const { readOrderInvoice } = await import('../../shared/order/orderInvoice')
  const { lines, branch_id, contractor_id, ksef_notes, receipt_nip, is_paid_in_parts, ...order } =
    await readOrderInvoice(id)
  // An empty parameter counts as none, hence || and not ??.
  const branch = asked.get('branch_id') || branch_id
  // The order overrides the branch defaults, and the keys written out below override both. The
  // sale counts as paid: it is due today, and its payment is dated to the day of the sale.
  return {
    values: {
      ...defaultsOf(branches, branch),
      ...order,
      contractor_id: asked.get('contractor_id') || contractor_id,
      branch_id: branch,
      due_date: getPolishToday(),
      payment_status: 'paid',
      ksef_notes: ksef_notes ?? [],
      ...(lines.length && { items: lines.map(formLineOf) }),
    },
    links: { pos_order_id: id, payment_date: order.sale_date },
    isPaidInParts: is_paid_in_parts,
    ...(order.fp && {
      receipt: { number: ksef_notes?.[0]?.value ?? '', nip: receipt_nip },
    }),
  }
}

/**
 * The first parameter present decides, in this order: with both correction_for and event_id the
 * event is ignored. A correction, a copy or an event whose source is not found rejects with
 * NothingToStartFrom.
 */
export async function readStart(asked: URLSearchParams, branches: Branches): Promise<Start> {
  const correction = asked.get('correction_for')
  if (correction) return prefillCorrectionFromInvoice(correction)
  const copy = asked.get('duplicate_of')
  if (copy) return prefillDuplicateFromInvoice(copy, asked.get('force_type'), branches)
  const event = asked.get('event_id')
  if (event) return prefillInvoiceFromEvent(event, branches)
  const order = asked.get('pos_order_id')
  if (order) return prefillInvoiceFromPosOrder(order, asked, branches)
  return {
    values: {
      ...defaultsOf(branches, asked.get('branch_id')),
      contractor_id: asked.get('contractor_id') || null,
    },
  }
}
