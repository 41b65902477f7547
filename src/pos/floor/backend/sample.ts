import type { SampleRoom } from '#backend/sample/sample'
import { seatGuests } from './sampleGuests'

type Spot = [number: string, x: number, y: number, seats: number, more?: Record<string, unknown>]

const round = { shape: 'circle', width: 100, height: 100 }
const long = { width: 120 }
const upright = { width: 160, rotation: 90 }

const hall: Spot[] = [
  ['1', 40, 40, 2],
  ['2', 180, 40, 2],
  ['3', 320, 40, 2],
  ['4', 460, 40, 2],
  ['5', 40, 200, 4, long],
  ['6', 240, 200, 4, long],
  ['7', 440, 200, 4, long],
  ['8', 60, 360, 4, round],
  ['9', 250, 360, 4, round],
  ['10', 440, 360, 4, round],
  ['11', 660, 180, 6, upright],
  ['12', 660, 380, 6, upright],
]
const garden: Spot[] = [
  ['21', 60, 60, 4, { name: 'Pod lipą' }],
  ['22', 240, 60, 4],
  ['23', 420, 60, 4],
  ['24', 60, 220, 6, { width: 160 }],
  ['25', 320, 220, 6, { width: 160 }],
]

/** Days from today, the hour, the table, how many come, who, and what became of it. */
type Booking = [days: number, time: string, table: string, guests: number, name: string, more?: Record<string, unknown>]

const bookings: Booking[] = [
  [-1, '18:00', '5', 4, 'Marta Zielińska', { status: 'completed' }],
  [-1, '19:30', '9', 3, 'Paweł Nowak', { status: 'no_show' }],
  [0, '12:30', '6', 4, 'Kancelaria Wrona', { notes: 'Faktura na firmę' }],
  [0, '17:00', '5', 3, 'Anna Maj'],
  [0, '18:00', '11', 6, 'Rodzina Lisów', { duration_minutes: 150, notes: 'Tort własny, urodziny Zosi' }],
  [0, '18:30', '9', 2, 'Tomasz Baran', { status: 'pending' }],
  [0, '19:00', '21', 4, 'Ewa Król', { status: 'cancelled' }],
  [0, '19:30', '7', 4, 'Piotr Sowa'],
  [0, '20:30', '10', 2, 'Julia Wójcik', { status: 'pending', notes: 'Krzesełko dla dziecka' }],
  [1, '13:00', '12', 6, 'Przedszkole nr 14'],
  [1, '19:00', '5', 4, 'Robert Gaj', { status: 'pending' }],
  [3, '18:00', '11', 6, 'Alicja Mróz'],
]

const bookTables = `
  insert into pos_table_reservations (organization_id, branch_id, table_id, customer_name, customer_phone, party_size,
      reservation_date, reservation_time, duration_minutes, notes, status)
  select place.organization_id, place.branch_id, place.id, booked.name, phone, guests, today + days, "time",
    coalesce(duration_minutes, 90), booked.notes,
    case when today + days + "time" + interval '2 hours' < clock and booked.status is distinct from 'cancelled'
      then coalesce(nullif(booked.status, 'pending'), 'completed') else coalesce(booked.status, 'confirmed') end
  from json_to_recordset($2::json) booked (days integer, "time" time, "table" text, guests integer, name text, phone text,
      duration_minutes integer, notes text, status text)
    join pos_tables place on table_number = "table" and place.branch_id = any ($1::uuid[]),
    (select now() at time zone 'Europe/Warsaw' as clock, (now() at time zone 'Europe/Warsaw')::date as today) warsaw`

/** Two rooms and a second screen in each branch; the second branch serves its guests at the tables. */
export default {
  // open bills are no sales yet: what is made of sales is made before
  after: ['pos/catalog', 'reports'],
  async fill(sample) {
    const { run, insert, organization: organization_id, branches } = sample
    for (const branch_id of branches) {
      const place = { organization_id, branch_id }
      const [inside, outside] = await insert('pos_floor_plans', [
        { ...place, name: 'Sala główna', width: 860, height: 520, display_order: 0 },
        { ...place, name: 'Ogródek', width: 620, height: 380, display_order: 1 },
      ])
      const tablesOf = (floor_plan_id: string | undefined, spots: Spot[]) =>
        spots.map(([table_number, position_x, position_y, seats, more]) => ({
          ...place,
          floor_plan_id,
          table_number,
          position_x,
          position_y,
          seats,
          ...more,
        }))
      await insert('customer_display_config', [{ ...place, is_enabled: true }])
      await insert('pos_tables', [...tablesOf(inside, hall), ...tablesOf(outside, garden)])
    }
    const booked = bookings.map(([days, time, table, guests, name, more], place) => ({
      days,
      time,
      table,
      guests,
      name,
      phone: `+48 601 200 ${110 + 7 * place}`,
      ...more,
    }))
    await run(bookTables, [branches, JSON.stringify(booked)])
    for (const branch of branches) await seatGuests(sample, branch)
    await run('update pos_branch_settings set table_service_mode = true where branch_id = $1', [branches[1]])
  },
} satisfies SampleRoom
