import { randomUUID } from 'node:crypto'
import type { Insert } from '@/core/client/tables'
import type { Invoice } from './books'
import { today } from './clock'
import { openCorrection, storeInvoice } from './invoice'
import { given } from './person'
import type { World } from './world'

/** For each guest, in groszy without VAT, at 8 %. */
const price = 18_30

/** So many breakfasts as a line of an invoice, and what they come to in groszy. */
export function breakfasts(portions: number) {
  const net = portions * price
  const vat = Math.round(net * 0.08)
  const line = {
    name: 'Śniadanie dla grupy',
    quantity: portions,
    unit: 'os.',
    price_net: price / 100,
    price_gross: null,
    vat_rate: '8',
    amount_net: net / 100,
    amount_vat: vat / 100,
    amount_gross: (net + vat) / 100,
  }
  return { net, vat, line }
}

/** An invoice of some kind for so many breakfasts. */
export async function issue(
  { company, tills, books }: World,
  buyer: { id: string; nip: string },
  portions: number,
  data: Omit<Partial<Insert<'invoices'>>, 'payment_status' | 'event_id'> & {
    advances?: string[]
    pro_forma_id?: string
    event_id?: string
    payment_status?: string
  },
  settled = { net: 0, vat: 0 },
  branch = tills.market.branch,
): Promise<Invoice> {
  const { net, vat, line } = breakfasts(portions)
  const id = randomUUID()
  const place = { organization_id: company.organization, branch_id: branch.id, contractor_id: buyer.id }
  const { invoice_number } = await given(storeInvoice(await company.owner.comesIn(), { id, ...place, ...data }, [line]))
  const invoice: Invoice = {
    id,
    number: invoice_number,
    branch: branch.id,
    day: today(),
    net: net - settled.net,
    vat: vat - settled.vat,
    buyer: buyer.nip,
    seller: branch.seller,
    type: data.invoice_type,
    rate: data.exchange_rate ?? undefined,
  }
  books.invoices.push(invoice)
  return invoice
}

/** Corrects an invoice to so many breakfasts; of a final one, it says what is left beyond its advances. */
export async function correct(
  world: World,
  corrected: Invoice,
  portions: number,
  difference: { net: number; vat: number },
): Promise<Invoice> {
  const { store } = await openCorrection(world, corrected.id)
  const id = randomUUID()
  const { invoice_number } = await given(store(id, [breakfasts(portions).line]))
  const correction: Invoice = {
    ...corrected,
    ...difference,
    id,
    number: invoice_number,
    day: today(),
    isCorrection: true,
    type: undefined,
  }
  world.books.invoices.push(correction)
  return correction
}
