import { randomUUID } from 'node:crypto'
import type { Insert } from '@/core/client/tables'
import { templateOf } from '@/invoices/recurring/schedule'
import type { Agenda } from '../agenda'
import type { Invoice } from '../books'
import { today } from '../clock'
import { contractorOf } from '../company/contractors'
import { storeInvoice } from '../invoice'
import { given } from '../person'
import type { World } from '../world'
import { hotel } from './guestInvoices'

const guests = 40
/** For each guest, in groszy without VAT, at 8 %. */
const price = 18_30
const agency = {
  company_name: 'Wanderlust Reisen GmbH',
  nip: 'DE136695976',
  country_type: 'zagraniczny' as const,
  address: 'Lindenstraße 4',
  postal_code: '10969',
  city: 'Berlin',
}
const rate = 4.2731

/** So many breakfasts as a line of an invoice, and what they come to in groszy. */
function breakfasts(portions: number) {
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
async function issue(
  { company, tills, books }: World,
  buyer: { id: string; nip: string },
  portions: number,
  data: Omit<Partial<Insert<'invoices'>>, 'payment_status'> & {
    advances?: string[]
    pro_forma_id?: string
    payment_status?: string
  },
  settled = { net: 0, vat: 0 },
): Promise<Invoice> {
  const { branch } = tills.market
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
    type: data.invoice_type,
    rate: data.exchange_rate ?? undefined,
  }
  books.invoices.push(invoice)
  return invoice
}

const monthly = { portions: 25, day: 5 }

/** The hotel has breakfasts of its own: the first invoice is written by hand, and repeated each month by itself. */
async function subscribe(world: World, buyer: { id: string; nip: string }, agenda: Agenda): Promise<void> {
  const { id } = await issue(world, buyer, monthly.portions, {})
  const { client } = await world.company.owner.comesIn()
  const whole = client.from('invoices').select(['*', { 'items:invoice_items': ['*'] }])
  const invoice = await given(whole.eq('id', id).single())
  await given(
    client
      .from('recurring_invoices')
      .insert({
        organization_id: invoice.organization_id,
        branch_id: invoice.branch_id,
        contractor_id: buyer.id,
        name: 'Śniadania hotelu',
        frequency: 'monthly',
        day_of_month: monthly.day,
        next_generation_date: agenda.dayNumber(monthly.day),
        payment_method: invoice.payment_method,
        source_invoice_id: id,
        template_data: templateOf({ ...invoice, contractor: null, branch: null, advances: [] }),
        auto_send_ksef: true,
      })
      .select(['id']),
  )
}

/** On its day the owner finds the invoice in the schedule's history, and enters what it has to come to. */
async function findMonthly({ company, tills, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const [issued, ...others] = await given(
    client.from('recurring_invoice_history').select(['status', { invoice_id: ['id', 'invoice_number'] }]),
  )
  books.compare('invoices that the schedule has issued', ['generated', 0], [issued?.status, others.length])
  const { id, invoice_number } = issued!.invoice_id!
  const { net, vat } = breakfasts(monthly.portions)
  books.invoices.push({
    id,
    number: invoice_number,
    branch: tills.market.branch.id,
    day: today(),
    net,
    vat,
    buyer: hotel.nip,
  })
}

/** A hotel books breakfasts for a group: a pro forma, half of it paid before, and the rest once the guests have eaten. */
export function planBanquets(world: World, agenda: Agenda): void {
  const { company } = world
  const buyer = async (told: Parameters<typeof contractorOf>[2]) => ({
    id: await contractorOf(await company.owner.comesIn(), company.organization, told),
    nip: told.nip,
  })
  const last = (type: string) => world.books.invoices.findLast((invoice) => invoice.type === type)!
  if (agenda.number % 10 === 1)
    agenda.at('11:00', async () => issue(world, await buyer(hotel), guests, { invoice_type: 'PRO' }))
  if (agenda.number % 10 === 2) {
    const advance = { invoice_type: 'ZAL' as const, payment_status: 'paid' }
    agenda.at('11:10', async () =>
      issue(world, await buyer(hotel), guests / 2, { ...advance, pro_forma_id: last('PRO').id }),
    )
    agenda.at('12:05', async () => {
      const settled = last('ZAL')
      await issue(world, await buyer(hotel), guests, { invoice_type: 'ROZ', advances: [settled.id] }, settled)
    })
  }
  if (agenda.number === 2) agenda.at('12:06', async () => subscribe(world, await buyer(hotel), agenda))
  if (agenda.number === monthly.day) agenda.at('08:10', () => findMonthly(world))
  if (agenda.number % 10 === 1)
    agenda.at('11:20', async () =>
      issue(world, await buyer(agency), guests, { currency_code: 'EUR', exchange_rate: rate }),
    )
}
