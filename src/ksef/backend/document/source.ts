import type { Row } from '@/core/client/tables'
import type { Run } from '#backend/database/database'

type Item = Row<'invoice_items'>

/** Another invoice that this one names, as it stands in KSeF. */
export interface NamedInvoice {
  invoice_number: string
  invoice_date: string
  ksef_number: string | null
  /** it is on its way there, or nobody has sent it yet; nothing where it was issued without KSeF */
  lacks: 'number' | 'sending' | null
}

/** The buyer whom an invoice names. */
export type NamedBuyer = Pick<
  Row<'invoices'>,
  'buyer_name' | 'buyer_nip' | 'buyer_vat_id' | 'buyer_address' | 'buyer_postal_code' | 'buyer_city' | 'buyer_country'
>

/** All that an invoice's document says. */
export interface InvoiceSource {
  invoice: Row<'invoices'>
  items: Item[]
  /** the whole order that an advance is for, where that is an event's; else its own lines say it */
  ordered?: Item[]
  /** nothing on its menu is taxed or, without a menu, on its invoices */
  is_exempt_seller?: boolean
  payments: { amount: number; payment_date: string }[]
  /** what the branch knows of the seller; nothing once it has become another company's */
  branch: Partial<Pick<Row<'branches'>, 'company_bank_account' | 'company_bank_name' | 'company_krs' | 'company_regon'>>
  /** the invoice that a correction corrects */
  corrected: (NamedInvoice & { currency_code: string; buyer: NamedBuyer }) | null
  /** what the advances of the corrected final invoice came to before this correction */
  corrected_advances: number
  advances: (NamedInvoice & { vat_rate: string; amount_net: number; amount_vat: number; amount_gross: number })[]
}

const lacks = (invoice: string) => `
  case when ${invoice}.ksef_status = 'rejected' or exists (
      select from ksef_outgoing_invoices where invoice_id = ${invoice}.id and status not in ('confirmed', 'rejected')) then 'number'
    when not access.is_older_than_ksef(${invoice}) then 'sending' end`

export async function readSource(run: Run, invoiceId: string): Promise<InvoiceSource | null> {
  const [row] = await run<{ source: InvoiceSource }>(
    `select jsonb_build_object(
      'invoice', to_jsonb(invoice),
      'items', (select coalesce(jsonb_agg(to_jsonb(item) order by created_at), '[]') from invoice_items item
        where invoice_id = invoice.id),
      'ordered', (select coalesce(jsonb_agg(to_jsonb(item) || jsonb_build_object('before_correction', false, 'price_gross', null,
          'vat_rate', case item.vat_rate when -1 then 'zw' when -2 then 'np' else item.vat_rate::text end) order by display_order), '[]')
        from event_items item where invoice.currency_code = 'PLN' and invoice.invoice_type like '%ZAL' and event_id = coalesce(
          invoice.event_id, (select event_id from invoices original where original.id = invoice.corrected_invoice_id))),
      'is_exempt_seller', not coalesce(
        (select bool_or(vat_rate > 0) from pos_products
          where organization_id = invoice.organization_id and branch_id = invoice.branch_id and is_active),
        exists (select from invoices other where other.branch_id = invoice.branch_id and amount_vat <> 0)),
      'payments', (select coalesce(jsonb_agg(jsonb_build_object('amount', amount, 'payment_date', payment_date)
        order by payment_date), '[]') from invoice_payments where invoice_id = invoice.id),
      'branch', coalesce((select jsonb_build_object('company_bank_account', company_bank_account, 'company_bank_name',
          company_bank_name, 'company_krs', company_krs, 'company_regon', company_regon)
        from branches branch join organizations company on company.id = branch.organization_id
        where branch.id = branch_id
          and access.digits(coalesce(nullif(trim(company_nip), ''), nip)) = access.digits(invoice.seller_nip)), '{}'),
      'corrected', (select jsonb_build_object('invoice_number', original.invoice_number, 'invoice_date',
          original.invoice_date, 'ksef_number', original.ksef_invoice_reference, 'lacks', ${lacks('original')},
          'currency_code', original.currency_code, 'buyer', to_jsonb(corrected))
        from invoices original join lateral (
          -- an earlier correction may have changed his name
          select * from invoices known where known.id = original.id
            or known.corrected_invoice_id = original.id and known.created_at < invoice.created_at
          order by created_at desc limit 1) corrected on true
        where original.id = invoice.corrected_invoice_id),
      'corrected_advances', (select coalesce(sum(amount_gross), 0) from invoice_advances
        where invoice_id in (select id from invoices earlier
          where invoice.corrected_invoice_id in (id, corrected_invoice_id) and earlier.created_at < invoice.created_at)),
      'advances', (select coalesce(jsonb_agg(to_jsonb(taken) || jsonb_build_object(
          'ksef_number', coalesce(advance.ksef_invoice_reference, taken.ksef_number),
          'lacks', case when advance.id is not null then ${lacks('advance')} end) order by taken.created_at), '[]')
        from invoice_advances taken left join invoices advance on advance.id = taken.advance_id
        where taken.invoice_id = invoice.id)
     ) as source from invoices invoice where id = $1`,
    [invoiceId],
  )
  return row?.source ?? null
}
