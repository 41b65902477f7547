/*
 * Bills the café's delivered orders in one weekly invoice and later corrects the number of loaves
 * on it. The books hold the orders and invoices that both steps work from: billing turns delivered
 * orders into an invoice with its goods, and a correction starts from the latest invoice that has
 * goods. A correction is itself stored with goods, so the next one continues from it.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { sum } from '../books'
import { today } from '../clock'
import { rateOf, type Traded, tradePrices } from '../company/cafe'
import { openCorrection } from '../invoice'
import { given } from '../person'
import type { World } from '../world'

const traded = Object.keys(tradePrices) as Traded[]
/**
 * Rounded once for the whole quantity: 3 pieces at 3_33 and 5 % give 50 grosze, whereas rounding
 * each piece would give 51.
 */
const vatOf = (good: Traded, quantity: number) => Math.round((quantity * tradePrices[good] * rateOf(good)) / 100)

/** Once a week the bakery bills all deliveries at once; the invoice goes to KSeF by itself. */
async function bill({ company, cafe, books, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const delivered = books.orders.filter(({ state }) => state === 'delivered')
  if (delivered.length === 0) return
  const orders = delivered.map(({ id }) => id)
  const { branch } = tills.market
  const { buyer } = await given(client.call('preview_b2b_sales_invoice', { p_order_ids: orders }))
  const contractor = await given(
    client.call('find_or_create_b2b_contractor', {
      p_org_id: company.organization,
      p_linked_org_id: cafe.organization,
      p_company_name: buyer.name,
      p_nip: buyer.nip,
      p_address: buyer.address,
    }),
  )
  const patterns = await given(client.call('invoice_numbering', { p_branch_id: branch.id }))
  const { invoice_id, invoice_number } = await given(
    client.call('create_b2b_sales_invoice', {
      p_order_ids: orders,
      p_contractor_id: contractor,
      p_branch_id: branch.id,
      p_pattern_id: patterns.find(({ invoice_type }) => invoice_type === 'VAT')!.id,
      p_invoice_date: today(),
      p_sale_date: today(),
      p_due_date: today(),
      p_payment_method: '6',
      p_notes: null,
    }),
  )
  // Adds up each good over the orders, so 10 and 12 loaves become 22. An order needs an entry for
  // each traded good, even if it is 0, or the sum is no number.
  const billed = new Map(traded.map((good) => [good, sum(delivered.map(({ goods }) => goods.get(good)!))]))
  // Only after the invoice exists: a failure before this leaves the orders to be billed next time,
  // and success keeps them from being billed twice.
  for (const ordered of delivered) ordered.state = 'billed'
  books.invoices.push({
    id: invoice_id,
    number: invoice_number,
    branch: branch.id,
    day: today(),
    net: sum(Array.from(billed, ([good, quantity]) => quantity * tradePrices[good])),
    vat: sum(Array.from(billed, ([good, quantity]) => vatOf(good, quantity))),
    buyer: cafe.nip,
    goods: billed,
  })
}

/** The café has sent loaves back, or found one of them after all: the last invoice is corrected by so many. */
async function correct(world: World, loaves: number): Promise<void> {
  const { books } = world
  // Guests' invoices carry no goods and are passed over. Before the first bill there is nothing to
  // correct, as on day 2.
  const last = books.invoices.findLast(({ goods }) => goods)
  if (!last) return
  const { items, store } = await openCorrection(world, last.id)
  const good: Traded = 'Chleb żytni'
  // The correction lists the full state after the change, not the difference. Lines of other goods
  // keep their amounts as they were.
  const lines = items.map(({ name, quantity, unit, price_net, vat_rate, amount_net, amount_vat, amount_gross }) => {
    const line = { name, unit: unit ?? '', price_net, price_gross: null, vat_rate }
    if (name !== good) return { ...line, quantity, amount_net, amount_vat, amount_gross }
    // Back to grosze before rounding: 20 loaves less 2 at 4.00 give 72_00 net, and at 5 % 3_60
    // VAT.
    const left = Math.round((quantity + loaves) * price_net * 100)
    const vat = Math.round((left * rateOf(good)) / 100)
    return {
      ...line,
      quantity: quantity + loaves,
      amount_net: left / 100,
      amount_vat: vat / 100,
      amount_gross: (left + vat) / 100,
    }
  })
  const id = randomUUID()
  const { invoice_number } = await given(store(id, lines))
  const billed = last.goods!.get(good)!
  const now = billed + loaves
  // The VAT is the difference of two rounded totals. From 10 to 8 loaves at 3_33 and 5 % it is 133
  // - 167 = -34, while the VAT of 2 loaves alone would be 33.
  const difference = { net: loaves * tradePrices[good], vat: vatOf(good, now) - vatOf(good, billed) }
  // A new map, so the corrected invoice keeps its own quantities; the later entry for the good
  // replaces the copied one.
  const left = new Map([...last.goods!, [good, now]])
  // Buyer and branch carry over from the last invoice, while net and VAT hold only the difference.
  books.invoices.push({
    ...last,
    ...difference,
    goods: left,
    id,
    number: invoice_number,
    day: today(),
    isCorrection: true,
  })
}

export function planInvoices(world: World, agenda: Agenda): void {
  if (agenda.number % 7 === 0) agenda.at('16:00', () => bill(world))
  if (agenda.number % 7 === 2) {
    agenda.at('11:30', () => correct(world, -2))
    // Builds on the correction of 11:30: 20 loaves become 18 and then 19.
    agenda.at('11:50', () => correct(world, 1))
  }
}
