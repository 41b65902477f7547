import { randomUUID } from 'node:crypto'
import type { Invoice } from './books'
import { today } from './clock'
import { given } from './person'
import type { World } from './world'

/** The bakery bills the café for a loaf; the invoice goes to KSeF by itself. */
export async function issueInvoice({ company, books, tills, cafe }: World): Promise<Invoice> {
  const { client, id: owner } = await company.owner.comesIn()
  const id = randomUUID()
  const { invoice_number } = await given(
    client.call('create_invoice_atomic', {
      p_pattern_id: null,
      p_invoice_data: {
        id,
        organization_id: company.organization,
        branch_id: tills.market.branch.id,
        invoice_type: 'VAT',
        invoice_number: null,
        invoice_date: today(),
        sale_date: today(),
        due_date: today(),
        payment_method: 'przelew',
        payment_status: 'unpaid',
        currency_code: 'PLN',
        buyer_name: cafe.name,
        buyer_nip: cafe.nip,
        buyer_address: 'Rynek 1',
        buyer_postal_code: '30-001',
        buyer_city: 'Kraków',
      },
      p_items: [
        {
          name: 'Chleb',
          unit: 'szt',
          quantity: 1,
          price_net: 10,
          price_gross: null,
          rabat_kwota: null,
          pkwiu: null,
          cn: null,
          gtu: null,
          vat_rate: '5',
          amount_net: 10,
          amount_vat: 0.5,
          amount_gross: 10.5,
        },
      ],
      p_created_by: owner,
    }),
  )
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
