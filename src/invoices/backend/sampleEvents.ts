/*
 * Gives the sample company catering events with their items. The table below holds days relative
 * to today and lines built from two menus, so the events stay current whenever they are filled in.
 * Each event's items are priced by the functions of the event records, summed to its totals, and
 * stored after the event itself, because they carry its id.
 */
import type { Sample } from '#backend/sample/sample'
import { toPolishDay } from '@/core/dates'
import { calculateEventItemAmounts, createEmptyEventItem, eventTotals } from '../events/records/event'

const DAY_MS = 86_400_000
/**
 * Shifts the present moment by whole days and takes the Polish date of the result, so -1 is
 * yesterday and 0 today.
 */
const dayIn = (days: number) => toPolishDay(new Date(Date.now() + days * DAY_MS).toISOString())

/**
 * The order matters: price_net and vat_rate are both numbers, so swapping them would still
 * compile.
 */
type Line = [name: string, quantity: number, unit: string, price_net: number, vat_rate: number]
/**
 * Most lines grow with the guests. For 45 people Math.ceil(45 / 8) makes 6 cheese boards, and
 * delivery stays at 1.
 */
const buffet = (people: number): Line[] => [
  ['Bufet ciepły, 3 dania', people, 'os.', 62, 8],
  ['Deska serów i wędlin', Math.ceil(people / 8), 'szt.', 145, 8],
  ['Woda i lemoniady', people, 'szt.', 9.5, 23],
  ['Dowóz i rozstawienie', 1, 'szt.', 180, 23],
]
const pizzas = (count: number): Line[] => [
  ['Pizza 42 cm, mieszane', count, 'szt.', 44.44, 8],
  ['Tiramisu', count, 'szt.', 17.5, 8],
]

interface SampleEvent {
  name: string
  days: number
  time: string
  people: number
  /**
   * Stored as new when left out.
   */
  status?: string
  /**
   * An index into the sample's branches; left out it is 0, the first one.
   */
  branch?: 1
  /** "Studio Architektury Lipowa" orders it */
  ordered?: true
  lines: Line[]
  /**
   * Further columns of the event by name. They are spread last into the row, so they would win
   * over a value set there.
   */
  more?: Record<string, string>
}

const events: SampleEvent[] = [
  {
    name: 'Obiad dla Studia Lipowa',
    days: 0,
    time: '13:00',
    people: 18,
    status: 'in_progress',
    ordered: true,
    lines: pizzas(8),
    more: {
      delivery_address: 'ul. Lipowa 8/3',
      delivery_postal_code: '00-316',
      delivery_contact_name: 'Ewa Dudek',
      delivery_contact_phone: '+48 601 332 118',
      special_requirements: '2 × bez glutenu\n5 × wegetariańska',
      internal_notes: 'Winda nie działa, II piętro.',
    },
  },
  { name: 'Jubileusz szkoły tańca', days: -1, time: '17:00', people: 45, status: 'in_progress', lines: buffet(45) },
  { name: 'Urodziny Basi', days: 3, time: '17:00', people: 24, status: 'confirmed', lines: pizzas(12) },
  {
    name: 'Wernisaż na Lipowej',
    days: 10,
    time: '18:30',
    people: 60,
    ordered: true,
    lines: buffet(60),
    more: { delivery_address: 'ul. Lipowa 8/3', delivery_postal_code: '00-316', notes: 'Faktura po wydarzeniu.' },
  },
  { name: 'Studniówka', days: 21, time: '18:00', people: 120, status: 'confirmed', branch: 1, lines: buffet(120) },
  {
    name: 'Szkolenie w Studiu Lipowa',
    days: -9,
    time: '12:30',
    people: 14,
    status: 'delivered',
    ordered: true,
    lines: pizzas(7),
  },
  { name: 'Piknik osiedlowy', days: -16, time: '12:00', people: 80, status: 'cancelled', lines: buffet(80) },
]

export async function sampleEvents({ insert, run, organization, branches, people }: Sample): Promise<void> {
  // Looked up by its exact name, which must match the sample contractor. When there is none, the
  // events are still stored, with a null contractor.
  const [customer] = await run<{ id: string }>(
    `select id from contractors where organization_id = $1 and company_name = 'Studio Architektury Lipowa'`,
    [organization],
  )
  for (const { name, days, time, people: count, status, branch = 0, ordered, lines, more } of events) {
    // The order of the spreads counts: the empty item gives the defaults, the line overwrites
    // them, and the calculated amounts come last. The position in the list becomes display_order,
    // from 0.
    const items = lines.map(([dish, quantity, unit, price_net, vat_rate], display_order) => ({
      ...createEmptyEventItem(),
      name: dish,
      quantity,
      unit,
      price_net,
      vat_rate,
      display_order,
      ...calculateEventItemAmounts(quantity, price_net, vat_rate),
    }))
    const { net, vat, gross } = eventTotals(items)
    // One row goes in, so the first id that comes back is this event's.
    const [event_id] = await insert('events', [
      {
        organization_id: organization,
        branch_id: branches[branch],
        contractor_id: ordered && customer ? customer.id : null,
        event_name: name,
        event_date: dayIn(days),
        delivery_time: time,
        people_count: count,
        status: status ?? 'new',
        pricing_type: 'per_item',
        total_net: net,
        total_vat: vat,
        total_gross: gross,
        delivery_city: 'Warszawa',
        created_by: people.owner,
        ...more,
      },
    ])
    await insert(
      'event_items',
      items.map((item) => ({ ...item, event_id })),
    )
  }
}
