import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { sum } from '../books'
import { today } from '../clock'
import { rateOf, type Traded, tradePrices } from '../company/cafe'
import { openCorrection } from '../invoice'
import { countFrom } from '@/organisation/branch/patterns/numbering'
import { given } from '../person'
import type { World } from '../world'

const traded = Object.keys(tradePrices) as Traded[]
const vatOf = (good: Traded, quantity: number) => Math.round((quantity * tradePrices[good] * rateOf(good)) / 100)

/** The company has issued invoices with another program this month: it says how many, and all its branches count on from there. */
async function bringNumber({ company, books, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const last = 49
  const { id } = tills.market.branch
  const usual = (await given(client.call('invoice_numbering', { p_branch_id: id }))).find(
    ({ invoice_type }) => invoice_type === 'VAT',
  )!
  const counter = client.from('invoice_patterns').update(countFrom(last, today()))
  await given(counter.eq('id', usual.id).select(['id']).single())
  const numbered = (number: number) => usual.next_number!.replace('001', String(number).padStart(3, '0'))
  books.formerNumbers = Array.from({ length: last }, (_, index) => numbered(index + 1))
  for (const { branch } of Object.values(tills)) {
    const numbering = await given(client.call('invoice_numbering', { p_branch_id: branch.id }))
    const next = numbering.find(({ invoice_type }) => invoice_type === 'VAT')!.next_number
    books.compare(`${branch.name}, its next invoice after the former program's`, numbered(last + 1), next)
  }
}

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
  const billed = new Map(traded.map((good) => [good, sum(delivered.map(({ goods }) => goods.get(good)!))]))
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

/** The café has sent two loaves back: the last invoice is corrected by them. */
async function correct(world: World): Promise<void> {
  const { cafe, books } = world
  const last = books.invoices.findLast((invoice) => !invoice.isCorrection && invoice.buyer === cafe.nip)
  if (!last) return
  const { items, store } = await openCorrection(world, last.id)
  const good: Traded = 'Chleb żytni'
  const lines = items.map(({ name, quantity, unit, price_net, vat_rate, amount_net, amount_vat, amount_gross }) => {
    const line = { name, unit: unit ?? '', price_net, price_gross: null, vat_rate }
    if (name !== good) return { ...line, quantity, amount_net, amount_vat, amount_gross }
    const left = Math.round((quantity - 2) * price_net * 100)
    const vat = Math.round((left * rateOf(good)) / 100)
    return {
      ...line,
      quantity: quantity - 2,
      amount_net: left / 100,
      amount_vat: vat / 100,
      amount_gross: (left + vat) / 100,
    }
  })
  const id = randomUUID()
  const { invoice_number } = await given(store(id, lines))
  const billed = last.goods!.get(good)!
  const back = { net: -2 * tradePrices[good], vat: vatOf(good, billed - 2) - vatOf(good, billed) }
  books.invoices.push({ ...last, ...back, id, number: invoice_number, day: today(), isCorrection: true })
}

export function planInvoices(world: World, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:14', () => bringNumber(world))
  if (agenda.number % 7 === 0) agenda.at('16:00', () => bill(world))
  if (agenda.number % 7 === 2) agenda.at('11:30', () => correct(world))
}
