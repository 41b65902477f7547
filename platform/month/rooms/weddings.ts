/*
 * Follows one wedding's invoicing over three days in ten: booking and a first advance, then a
 * second advance and the final invoice, then a late correction. A `Wedding` remembers its advances
 * and its current final invoice, and each method builds on what earlier ones left there, so their
 * order matters. Amounts are derived from portions through `breakfasts`, and the server's view is
 * compared with them along the way.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { groszy, type Invoice, sum } from '../books'
import { breakfasts, correct, issue } from '../catering'
import { contractorOf } from '../company/contractors'
import { given } from '../person'
import type { World } from '../world'
import { hotel } from './guestInvoices'

const guests = 60

/** A breakfast for a wedding's guests: the hotel pays for some of them before, some advances are corrected, and the rest is billed. */
class Wedding {
  private readonly id: string = randomUUID()
  private readonly advances: { invoice: Invoice; portions: number }[] = []
  private final: Invoice | null = null

  constructor(private readonly world: World) {}

  private async buyer() {
    const { company } = this.world
    return { id: await contractorOf(await company.owner.comesIn(), company.organization, hotel), nip: hotel.nip }
  }

  async isBooked(day: string): Promise<void> {
    const { company, tills } = this.world
    const { client } = await company.owner.comesIn()
    const place = { organization_id: company.organization, branch_id: tills.market.branch.id }
    const { line } = breakfasts(guests)
    const booked = { event_name: `Wesele ${day}`, event_date: day, delivery_time: '10:00', people_count: guests }
    const contractor_id = (await this.buyer()).id
    await given(
      client.call('save_event', {
        p_event: { id: this.id, ...place, ...booked, contractor_id },
        p_items: [{ ...line, description: null, product_id: null, vat_rate: 8 }],
      }),
    )
  }

  async isPaidBefore(portions: number): Promise<void> {
    // `event_id` ties the advance to this wedding; `isBilled` later picks its advances out by it.
    const data = { invoice_type: 'ZAL' as const, payment_status: 'paid', event_id: this.id }
    const invoice = await issue(this.world, await this.buyer(), portions, data)
    this.advances.push({ invoice, portions })
  }

  /** The final invoice begins with all advances that are still free, as the form does. */
  async isBilled(): Promise<void> {
    const { company, tills, books } = this.world
    const { client } = await company.owner.comesIn()
    const buyer = await this.buyer()
    const asked = { p_branch_id: tills.market.branch.id, p_contractor_id: buyer.id }
    // The call is asked by branch and buyer, so it may also return the hotel's advances for other
    // events; those are filtered out.
    const free = (await given(client.call('advances_to_settle', asked))).filter(({ event_id }) => event_id === this.id)
    // Worked out from the portions remembered here, so it can contradict the server's list. At the
    // first billing that is 20 + 15 = 35 portions, and after the first advance is corrected 10 +
    // 15 = 25.
    const paid = breakfasts(sum(this.advances.map(({ portions }) => portions)))
    books.compare(
      'advances that the final invoice of a wedding takes off',
      [this.advances.length, paid.net + paid.vat],
      [free.length, groszy(sum(free.map(({ amount_gross }) => amount_gross)))],
    )
    const data = { invoice_type: 'ROZ' as const, event_id: this.id, advances: free.map(({ id }) => id) }
    this.final = await issue(this.world, buyer, guests, data, paid)
  }

  async isBilledTwiceInVain(): Promise<void> {
    // The refusal is turned into its message, and that must name the final invoice's number; an
    // invoice that did go through would show as `issued`.
    const outcome = await issue(this.world, await this.buyer(), guests, { event_id: this.id }).then(
      () => 'issued',
      (error: Error) => error.message,
    )
    this.world.books.compare(
      'a second invoice for a wedding',
      `To wydarzenie ma już fakturę ${this.final!.number}.`,
      outcome,
    )
  }

  /** Fewer came than an advance was paid for. */
  async correctsAdvance(place: number, portions: number): Promise<void> {
    const advance = this.advances[place]!
    const [former, latest] = [breakfasts(advance.portions), breakfasts(portions)]
    // The difference is new less old, so it is negative when portions fall, as from 20 to 10.
    const back = { net: latest.net - former.net, vat: latest.vat - former.vat }
    await correct(this.world, advance.invoice, portions, back)
    // Set only after the correction went through. A refused attempt leaves the old count, and a
    // second try works out the same difference.
    advance.portions = portions
  }

  /** While KSeF does not have the final invoice, that can be made anew, and has to be. */
  async correctsBilledAdvance(place: number, portions: number): Promise<void> {
    const { books, company } = this.world
    const final = this.final!
    // The first attempt is meant to be refused with a message naming the final invoice. That
    // invoice is then deleted on the server and taken out of the books, the correction is
    // repeated, and `isBilled` makes a new final invoice from the corrected advances.
    const outcome = await this.correctsAdvance(place, portions).then(
      () => 'corrected',
      (error: Error) => error.message,
    )
    books.compare('an advance whose final invoice is still here names it', true, outcome.includes(final.number))
    const { client } = await company.owner.comesIn()
    await given(client.from('invoices').delete().eq('id', final.id).select(['id']).single())
    books.invoices.splice(books.invoices.indexOf(final), 1)
    await this.correctsAdvance(place, portions)
    await this.isBilled()
  }

  /** Once KSeF has it, the final invoice says by how much it is wrong, and a correction puts that right. */
  async correctsSentAdvance(place: number, portions: number): Promise<void> {
    const { books, company } = this.world
    const { client } = await company.owner.comesIn()
    const missing = async () =>
      (await given(client.call('final_invoice_to_correct', { p_invoice_id: this.final!.id }))).map((row) =>
        groszy(row.missing),
      )
    // Read before the advance is corrected, since that overwrites its portions: 15 − 5 gives 10
    // here, but would give 0 afterwards. The final invoice took off 10 portions too many, so it
    // now lacks their value, and the correction adds it back while the guests stay at 60.
    const { net, vat } = breakfasts(this.advances[place]!.portions - portions)
    await this.correctsAdvance(place, portions)
    books.compare('what a final invoice lacks once its advance is corrected', [net + vat], await missing())
    await correct(this.world, this.final!, guests, { net, vat })
    books.compare('the same once it is corrected, too', [], await missing())
  }
}

/**
 * Kept outside the planner because the wedding lasts longer than one agenda: day 1 creates it,
 * days 2 and 3 use it, and day 11 replaces it.
 */
let wedding: Wedding

export function planWeddings(world: World, agenda: Agenda): void {
  const inTen = agenda.number % 10
  if (inTen === 1) {
    // The wedding is created when the step runs, not when it is planned, and is booked for the
    // following day.
    agenda.at('10:30', () => (wedding = new Wedding(world)).isBooked(agenda.dayNumber(agenda.number + 1)))
    agenda.at('10:40', () => wedding.isPaidBefore(20))
  }
  if (inTen === 2) {
    agenda.at('10:30', () => wedding.isPaidBefore(15))
    agenda.at('10:45', () => wedding.isBilled())
    agenda.at('10:50', () => wedding.isBilledTwiceInVain())
    agenda.at('10:55', () => wedding.correctsBilledAdvance(0, 10))
  }
  if (inTen === 3) agenda.at('10:30', () => wedding.correctsSentAdvance(1, 5))
}
