import type { Agenda } from '../agenda'
import { today } from '../clock'
import { contractorOf } from '../company/contractors'
import { dishOf } from '../company/menu'
import { given } from '../person'
import type { World } from '../world'

export const hotel = {
  company_name: 'Hotel pod Wawelem',
  nip: '6760102034',
  address: 'Grodzka 5',
  postal_code: '31-001',
  city: 'Kraków',
}

/** The hotel buys its bread at the till and wants an invoice for the receipt, which goes to KSeF like any other. */
async function sellOnInvoice({ tills, books, company }: World): Promise<void> {
  const { branch } = tills.market
  const { client, id: till } = branch.till
  const quantity = 3
  const receipt = await tills.market.sells({ dishes: [['bread', quantity]], methods: ['card'] })
  const place = { organization_id: company.organization }
  const buyer = await contractorOf(await company.owner.comesIn(), company.organization, hotel)
  const { price, vat, product } = dishOf('bread')
  const gross = quantity * price
  const tax = Math.round((gross * vat) / (100 + vat))
  const { invoice_id, invoice_number } = await given(
    client.call('create_invoice_atomic', {
      p_pattern_id: null,
      p_created_by: till,
      p_items: [
        {
          name: product,
          quantity,
          unit: 'szt.',
          price_net: Math.round((price * 100) / (100 + vat)) / 100,
          price_gross: price / 100,
          vat_rate: String(vat),
          amount_net: (gross - tax) / 100,
          amount_vat: tax / 100,
          amount_gross: gross / 100,
        },
      ],
      p_invoice_data: {
        ...place,
        branch_id: branch.id,
        contractor_id: buyer,
        invoice_date: today(),
        due_date: today(),
        sale_date: today(),
        payment_method: 'karta',
        payment_status: 'paid',
        payment_date: today(),
        deposit_items: [],
        invoice_type: 'VAT',
        fp: true,
        ksef_notes: null,
        ksef_status: 'draft',
        pos_order_id: receipt.order,
      },
    }),
  )
  const sent = {
    action: 'send_invoice',
    organization_id: company.organization,
    invoice_id,
    in_background: true,
  } as const
  const { error } = await given(client.invoke('ksef-api', { body: sent }))
  if (error) throw new Error(`KSeF does not take the invoice of a guest: ${error}`)
  const sums = { net: gross - tax, vat: tax }
  const named = { id: invoice_id, number: invoice_number, branch: branch.id, day: today(), buyer: hotel.nip }
  books.invoices.push({ ...named, ...sums, isOfReceipt: true })
}

export function planGuestInvoices(world: World, agenda: Agenda): void {
  if (agenda.number % 5 === 3) agenda.at('09:45', () => sellOnInvoice(world))
}
