/*
 * Books one table twice on every odd day, and checks that the table's status follows the booking.
 * The noon guests are confirmed and then do not come; the evening guests sit down, eat, pay and
 * leave. Each Booking writes its status to the database and then to books.bookings, and tableIs
 * reads the table a minute after a change. The noon booking has to free the table before the
 * evening one can take it.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { given } from '../person'
import { sendRound, settle } from '../till/tables'
import type { World } from '../world'

/** Guests who book the last table by telephone: those at noon never come, those in the evening eat. */
class Booking {
  /**
   * Chosen here, so that later changes find the reservation without reading it back.
   */
  private readonly id: string = randomUUID()

  constructor(
    private readonly world: World,
    private readonly day: string,
  ) {}

  /**
   * The same last table for both bookings, which is what makes one depend on the other.
   */
  private get place() {
    const { branch } = this.world.tills.market
    return { branch, client: branch.till.client, table: branch.tables.at(-1)! }
  }

  async take(time: string): Promise<void> {
    const { branch, client, table } = this.place
    const place = { organization_id: branch.organization, branch_id: branch.id, table_id: table }
    const guests = { customer_name: 'Państwo Gil', customer_phone: '601 700 800', party_size: 4 }
    const when = { reservation_date: this.day, reservation_time: time, duration_minutes: 60 }
    await given(
      client
        .from('pos_table_reservations')
        .insert({ id: this.id, ...place, ...guests, ...when })
        .select(['id']),
    )
    this.world.books.bookings.set(this.id, 'pending')
  }

  async becomes(status: 'confirmed' | 'seated' | 'completed' | 'no_show'): Promise<void> {
    const { client } = this.place
    // single() makes the step fail if no reservation was changed, and then the books keep the
    // former status.
    await given(client.from('pos_table_reservations').update({ status }).eq('id', this.id).select(['id']).single())
    this.world.books.bookings.set(this.id, status)
  }

  /** What waiters see of the table. */
  async tableIs(status: string): Promise<void> {
    // becomes writes only to the reservation, so what is read here shows whether the table went
    // along.
    const { client, table } = this.place
    const found = await given(client.from('pos_tables').select(['status']).eq('id', table).single())
    this.world.books.compare(`the booked table on ${this.day}`, status, found.status)
  }

  async eat(): Promise<void> {
    const { market } = this.world.tills
    const bill = await sendRound(market, this.place.table, [
      ['breakfast', 2],
      ['frothyCoffee', 2],
    ])
    // The numbers are places in the round above: 0 the breakfasts, 1 the coffees, so one card pays
    // for everything.
    await settle(market, bill, [{ lines: [0, 1], method: 'card' }])
  }
}

export function planReservations(world: World, agenda: Agenda): void {
  if (agenda.number % 2 === 0) return
  const [noon, evening] = [new Booking(world, agenda.day), new Booking(world, agenda.day)]
  agenda.at('08:45', () => noon.take('12:00'))
  agenda.at('08:46', () => evening.take('18:30'))
  agenda.at('10:50', () => noon.becomes('confirmed'))
  agenda.at('10:51', () => noon.tableIs('reserved'))
  agenda.at('12:25', () => noon.becomes('no_show'))
  agenda.at('12:26', () => noon.tableIs('free'))
  // The evening booking goes from pending straight to seated; only the one at noon is confirmed
  // first.
  agenda.at('18:35', () => evening.becomes('seated'))
  agenda.at('18:36', () => evening.tableIs('occupied'))
  agenda.at('18:40', () => evening.eat())
  agenda.at('19:20', () => evening.becomes('completed'))
  agenda.at('19:21', () => evening.tableIs('free'))
}
