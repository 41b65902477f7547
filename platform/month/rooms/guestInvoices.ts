/*
 * Sells bread to a hotel at the till, issues an invoice for that receipt and hands it to KSeF. The
 * sale comes first because the invoice refers to its order, and the books take the invoice only
 * once it has been accepted for sending. Prices are gross and in grosze here, so net and VAT are
 * worked out from the total and sent in złoty.
 */
import type { Agenda } from '../agenda'
import { today } from '../clock'
import { contractorOf } from '../company/contractors'
import { dishOf } from '../company/menu'
import { given } from '../person'
import { closing } from '../rota'
import type { Till } from '../till/Till'
import type { World } from '../world'

/**
 * Exported because formerProgram.ts issues an invoice to the same buyer.
 */
export const hotel = {
  company_name: 'Hotel pod Wawelem',
  nip: '6760102034',
  address: 'Grodzka 5',
  postal_code: '31-001',
  city: 'Kraków',
}

/** The hotel buys its bread at the till and wants an invoice for the receipt, which goes to KSeF like any other. */
async function sellOnInvoice({ books, company }: World, till: Till): Promise<void> {
  const { branch } = till
  const { client, id: account } = branch.till
  const quantity = 3
  const receipt = await till.sells({ dishes: [['bread', quantity]], methods: ['card'] })
  const place = { organization_id: company.organization }
  const buyer = await contractorOf(await company.owner.comesIn(), company.organization, hotel)
  const { price, vat, product } = dishOf('bread')
  const gross = quantity * price
  // Takes the VAT out of the gross total: 15_00 at 5 % holds 71 grosze, which leaves 14_29 net.
  // The line's amounts come from this total and not from the rounded net price, as 3 × 4.76 would
  // give 14.28.
  const tax = Math.round((gross * vat) / (100 + vat))
  const { invoice_id, invoice_number } = await given(
    client.call('create_invoice_atomic', {
      p_pattern_id: null,
      p_created_by: account,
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
  // The invoice was stored as a draft; this call is what sends it.
  const sent = {
    action: 'send_invoice',
    organization_id: company.organization,
    invoice_id,
    in_background: true,
  } as const
  const { error } = await given(client.invoke('ksef-api', { body: sent }))
  // The answer can carry an error of its own, apart from a failure of the call, so it is checked
  // separately.
  if (error) throw new Error(`KSeF does not take the invoice of a guest: ${error}`)
  const sums = { net: gross - tax, vat: tax }
  const named = { id: invoice_id, number: invoice_number, branch: branch.id, day: today(), buyer: hotel.nip }
  // isOfReceipt marks it as a guest's invoice; doubleNumber in formerProgram.ts picks one by this
  // mark and needs it to be there by noon of day 3.
  books.invoices.push({ ...named, ...sums, seller: branch.seller, isOfReceipt: true })
}

export function planGuestInvoices(world: World, agenda: Agenda): void {
  const { market, station } = world.tills
  if (agenda.number % 5 === 3) agenda.at('09:45', () => sellOnInvoice(world, market))
  // The station sells on invoice only on days before closing.
  if (agenda.number % 5 === 2 && agenda.number < closing) agenda.at('09:50', () => sellOnInvoice(world, station))
}
