/*
 * Reads an operator invoice and turns it into its two file forms. `readSaasInvoice` supplies the
 * row that both writers expect, and each passes it through `asSalesInvoice`, except that XML
 * already stored for KSeF is returned as it stands.
 */
import { beside } from '#backend/beside/beside'
import type { Run } from '#backend/database/database'
import type drawServiceInvoice from '@/invoices/backend/beside/draw-service-invoice'
import { asSalesInvoice, type SaasInvoice } from './saasInvoice'

export async function readSaasInvoice(run: Run, id: string): Promise<SaasInvoice | null> {
  // The left join keeps an invoice that has no copy in `invoices`; its verification URL is then
  // null. `corrected` is null unless `corrects` names an existing invoice, and `asSalesInvoice`
  // chooses between a plain invoice and a correction by it.
  const [row] = await run<{ invoice: SaasInvoice }>(
    `select to_jsonb(saas) || jsonb_build_object('ksef_verification_url', copy.ksef_verification_url,
       'corrected', (select to_jsonb(named) from (
         select invoice_number, invoice_date, ksef_number from saas_invoices where id = saas.corrects) named)) as invoice
     from saas_invoices saas left join invoices copy on copy.id = saas.invoice_id where saas.id = $1`,
    [id],
  )
  return row?.invoice ?? null
}

/** The invoice as an A4 document, with the status that it has now. */
export function drawSaasInvoice(saas: SaasInvoice): Promise<Uint8Array> {
  const { invoice, items } = asSalesInvoice(saas)
  // Any status but these two is drawn as open.
  const status = saas.status === 'paid' || saas.status === 'cancelled' ? saas.status : 'open'
  return beside<typeof drawServiceInvoice>('draw-service-invoice', saas.organization_id ?? saas.id, {
    invoice: { ...invoice, contractor: null, branch: null, items, advances: [] },
    status,
    regon: saas.seller_regon,
  })
}

/** The same invoice in KSeF's own form: as it was handed over, else as it would be. */
export async function writeSaasInvoiceXml(asService: Run, saas: SaasInvoice): Promise<string> {
  // With a null `invoice_id` the comparison matches no row, so the XML is written anew below. Of
  // several stored documents the newest wins.
  const [sent] = await asService<{ xml: string }>(
    'select xml from ksef_outgoing_invoices where invoice_id = $1 and xml is not null order by created_at desc limit 1',
    [saas.invoice_id],
  )
  if (sent) return sent.xml
  const { writeInvoiceXml } = await import('@/ksef/backend/document/invoiceXml')
  const { invoice, items } = asSalesInvoice(saas)
  // `asSalesInvoice` fills `payment_date` whenever it says paid, which is what makes the assertion
  // hold. The payment covers the whole gross amount.
  const payments =
    invoice.payment_status === 'paid' ? [{ amount: invoice.amount_gross, payment_date: invoice.payment_date! }] : []
  return writeInvoiceXml(
    {
      invoice,
      items,
      payments,
      branch: {
        company_bank_account: null,
        company_bank_name: null,
        company_krs: null,
        company_regon: saas.seller_regon,
      },
      corrected: null,
      corrected_advances: 0,
      advances: [],
    },
    new Date(saas.created_at),
  )
}
