/*
 * Plans the invoices of a hotel and a foreign agency. Every ten days a pro forma is followed the
 * next day by an advance and a final invoice, and each of these looks up the one before it in the
 * books. Besides, one invoice becomes the template of a monthly schedule, and some days later the
 * invoice made from it is looked for. The times matter, since a step fails if its predecessor has
 * not been entered yet.
 */
import { templateOf } from '@/invoices/recurring/schedule'
import type { Agenda } from '../agenda'
import { breakfasts, issue } from '../catering'
import { today } from '../clock'
import { contractorOf } from '../company/contractors'
import { given } from '../person'
import type { World } from '../world'
import { hotel } from './guestInvoices'

const guests = 40
const agency = {
  company_name: 'Wanderlust Reisen GmbH',
  nip: 'DE136695976',
  country_type: 'zagraniczny' as const,
  address: 'Lindenstraße 4',
  postal_code: '10969',
  city: 'Berlin',
}
const rate = 4.2731

/**
 * Used in three places that must agree: the first invoice, the day of the schedule, and the sums
 * expected of the repeated invoice.
 */
const monthly = { portions: 25, day: 5 }

/** The hotel has breakfasts of its own: the first invoice is written by hand, and repeated each month by itself. */
async function subscribe(world: World, buyer: { id: string; nip: string }, agenda: Agenda): Promise<void> {
  const { id } = await issue(world, buyer, monthly.portions, {})
  const { client } = await world.company.owner.comesIn()
  const whole = client.from('invoices').select(['*', { 'items:invoice_items': ['*'] }])
  // Read back with all its items, because the template is made from the stored invoice and not
  // from what was sent.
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
  // The query has no filter, so the history must hold exactly one row; a second one would show as
  // a count other than 0.
  const [issued, ...others] = await given(
    client.from('recurring_invoice_history').select(['status', { invoice_id: ['id', 'invoice_number'] }]),
  )
  books.compare('invoices that the schedule has issued', ['generated', 0], [issued?.status, others.length])
  const { id, invoice_number } = issued!.invoice_id!
  const { net, vat } = breakfasts(monthly.portions)
  // The schedule has issued this invoice, not a step of the plan, so it is entered here by hand.
  // The sums come from the number of portions and not from the invoice, so later checks against
  // the books can find a wrong amount.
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
  // Takes the latest invoice of a type, so on day 12 the pro forma of day 11 is found and not that
  // of day 1. It expects that there is one.
  const last = (type: string) => world.books.invoices.findLast((invoice) => invoice.type === type)!
  if (agenda.number % 10 === 1)
    agenda.at('11:00', async () => issue(world, await buyer(hotel), guests, { invoice_type: 'PRO' }))
  if (agenda.number % 10 === 2) {
    // Half of the 40 guests are paid in advance, so this invoice is for 20 portions, marked as
    // paid and tied to the pro forma.
    const advance = { invoice_type: 'ZAL' as const, payment_status: 'paid' }
    agenda.at('11:10', async () =>
      issue(world, await buyer(hotel), guests / 2, { ...advance, pro_forma_id: last('PRO').id }),
    )
    agenda.at('12:05', async () => {
      // Looked up when the step runs at 12:05, not while planning: the advance of 11:10 is not in
      // the books before that.
      const settled = last('ZAL')
      await issue(world, await buyer(hotel), guests, { invoice_type: 'ROZ', advances: [settled.id] }, settled)
    })
  }
  if (agenda.number === 2) agenda.at('12:06', async () => subscribe(world, await buyer(hotel), agenda))
  // Day 5, the day given to the schedule, which was set up on day 2.
  if (agenda.number === monthly.day) agenda.at('08:10', () => findMonthly(world))
  if (agenda.number % 10 === 1)
    agenda.at('11:20', async () =>
      issue(world, await buyer(agency), guests, { currency_code: 'EUR', exchange_rate: rate }),
    )
}
