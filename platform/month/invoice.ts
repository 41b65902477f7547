import { randomUUID } from 'node:crypto'
import { correctionTypeOf } from '@/invoices/shared/codes'
import type { InvoiceLine } from '@/invoices/shared/invoiceLine'
import type { Invoice } from './books'
import { today } from './clock'
import { given, type Person } from './person'
import type { World } from './world'

/** What the form sends for an invoice of today that is to be paid by transfer; it gets its number as it is stored. */
export const storeInvoice = <Data extends object>({ client, id }: Person, data: Data, lines: InvoiceLine[]) =>
  client.call('create_invoice_atomic', {
    p_pattern_id: null,
    p_invoice_data: {
      invoice_date: today(),
      sale_date: today(),
      due_date: today(),
      payment_method: 'przelew',
      payment_status: 'unpaid',
      currency_code: 'PLN',
      ...data,
    },
    p_items: lines,
    p_created_by: id,
  })

/** Opens the correction of an invoice from which goods came back: its lines, and what stores it with those that are left. */
export async function openCorrection({ company }: World, corrected: string) {
  const owner = await company.owner.comesIn()
  const { invoice, state_id, items } = await given(owner.client.call('invoice_to_correct', { p_invoice_id: corrected }))
  const data = {
    organization_id: company.organization,
    contractor_id: invoice.contractor_id,
    branch_id: invoice.branch_id,
    invoice_type: correctionTypeOf(invoice.invoice_type),
    correction_reason: 'Zwrot towaru',
    corrected_invoice_id: corrected,
    state_id,
  }
  return { items, store: (id: string, lines: InvoiceLine[]) => storeInvoice(owner, { ...data, id }, lines) }
}

/** The bakery bills the café for a loaf; the invoice goes to KSeF by itself. */
export async function issueInvoice({ company, books, tills, cafe }: World): Promise<Invoice> {
  const id = randomUUID()
  const data = {
    id,
    organization_id: company.organization,
    branch_id: tills.market.branch.id,
    buyer_name: cafe.name,
    buyer_nip: cafe.nip,
    buyer_address: 'Rynek 1',
    buyer_postal_code: '30-001',
    buyer_city: 'Kraków',
  }
  const amounts = { amount_net: 10, amount_vat: 0.5, amount_gross: 10.5 }
  const loaf = { name: 'Chleb', unit: 'szt', quantity: 1, price_net: 10, price_gross: null, vat_rate: '5', ...amounts }
  const { invoice_number } = await given(storeInvoice(await company.owner.comesIn(), data, [loaf]))
  const invoice = {
    id,
    number: invoice_number,
    branch: tills.market.branch.id,
    day: today(),
    net: 10_00,
    vat: 50,
    buyer: cafe.nip,
  }
  books.invoices.push(invoice)
  return invoice
}
