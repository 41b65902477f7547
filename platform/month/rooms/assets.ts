/*
 * Plans the life of an oven and a van over the month. The first day enters both under ids fixed
 * for the whole run, and later steps refer to them by these ids. On some days the oven breaks down
 * in the morning and is mended at noon, and the owner's home page is compared after each step.
 * Repairs and fuel are booked as expenses and also added to the books.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { today } from '../clock'
import { given } from '../person'
import type { World } from '../world'
import { spend } from '../spending'

/** What the bakery works with: an oven that breaks down, and a van that needs fuel and an inspection. */
export const things = { oven: randomUUID(), van: randomUUID() }
/**
 * Both are day numbers of the agenda: the inspection runs out on day 15 and is renewed on day 12,
 * three days before.
 */
const inspection = { due: 15, renewed: 12 }

async function buyThings({ company, tills }: World, agenda: Agenda): Promise<void> {
  const { client } = await company.owner.comesIn()
  const place = { organization_id: company.organization, branch_id: tills.market.branch.id }
  const oven = { unique_code: 'PIEC-1', equipment_type: 'Piec', brand: 'Żar', model: 'K4', serial_number: 'Z-17' }
  await given(
    client
      .from('equipment')
      .insert({ ...place, ...oven, id: things.oven })
      .select(['id']),
  )
  // The insurance lasts until day 200, far enough away that the inspection is the one date
  // expected among the alerts.
  const dates = {
    technical_inspection_date: agenda.dayNumber(inspection.due),
    insurance_expiry_date: agenda.dayNumber(200),
  }
  const van = { id: things.van, brand: 'Wóz', model: 'Furgon', license_plate: 'KR 1PK27', ...dates }
  await given(
    client
      .from('vehicles')
      .insert({ ...place, ...van })
      .select(['id']),
  )
}

/** The home page of the owner says what is out of order and which dates come near. */
async function look({ company, books }: World, broken: number, isDue: boolean): Promise<void> {
  const { client } = await company.owner.comesIn()
  const organization = { p_organization_id: company.organization }
  const [state] = await given(client.call('get_equipment_status', organization))
  // A reported fault is expected in both counts, broken and in repair, and mending takes it out of
  // both.
  books.compare(`out of order on ${today()}`, [broken, broken], [state!.broken, state!.in_repair])
  const due = await given(client.call('get_vehicle_alerts', organization))
  books.compare(
    `dates of the van on ${today()}`,
    isDue ? ['inspection'] : [],
    due.map(({ kind }) => kind),
  )
}

/** The oven breaks down, somebody comes to mend it, and his bill is paid. */
async function mend(world: World, repair: string): Promise<void> {
  const { company, books, tills } = world
  const { client } = await company.owner.comesIn()
  // 420_00 and 23% of it, 96_60, come to 516_60. The repair is saved with 516.6, as the call takes
  // whole units and the books the smallest ones.
  const cost = { net: 420_00, vat: 96_60 }
  const done = { status: 'naprawiony', return_date: today(), cost: (cost.net + cost.vat) / 100 }
  const saved = await client.call('save_equipment_repair', {
    p_id: repair,
    p_equipment_id: things.oven,
    p_changes: done,
  })
  if (saved.error) throw new Error(saved.error.message)
  // Entered after the error check, so a repair that was refused leaves no cost in the books.
  books.repairs.push(cost.net + cost.vat)
  await spend(world, tills.market.branch, { ...cost, number: `SERWIS ${today()}`, rate: 23 })
}

async function refuel(world: World): Promise<void> {
  const cost = { net: 210_00 + world.throws(90_00), vat: 0 }
  // Rounded to a whole number of the smallest unit: a net of 250_10 gives 57_523 / 1000 of a unit
  // less precisely, so 57_52 is booked.
  cost.vat = Math.round(cost.net * 0.23)
  const fuel = { vehicle_id: things.van, expense_vehicle_type: 'paliwo' as const }
  await spend(world, world.tills.market.branch, { ...cost, number: `PALIWO ${today()}`, rate: 23, ...fuel })
  world.books.fuel += cost.net + cost.vat
}

async function inspect({ company }: World, agenda: Agenda): Promise<void> {
  const { client } = await company.owner.comesIn()
  // Far beyond the month, so the alert for the inspection must be gone after this.
  const next = { technical_inspection_date: agenda.dayNumber(380) }
  await given(client.from('vehicles').update(next).eq('id', things.van).select(['id']).single())
}

export function planAssets(world: World, agenda: Agenda): void {
  const { number } = agenda
  // Early on the first day, because later steps name the oven and the van by id and need their
  // rows.
  if (number === 1) agenda.at('05:14', () => buyThings(world, agenda))
  if (number % 4 === 2) agenda.at('13:05', () => refuel(world))
  if (number === inspection.renewed) agenda.at('14:40', () => inspect(world, agenda))
  // Days 2, 9, 16, 23 and so on. The id is made once while planning, so the report in the morning
  // and the mending at noon concern the same repair.
  if (number % 7 === 2) {
    const repair = randomUUID()
    // The alert is expected from 14 days before the inspection, here day 1, until it is renewed on
    // day 12. So days 2 and 9 expect it, and days 16 and 23 do not.
    const isDue = number >= inspection.due - 14 && number < inspection.renewed
    agenda.at('07:20', async () => {
      const { client } = await world.people.zofia!.comesIn()
      const fault = { p_id: repair, p_equipment_id: things.oven, p_description: 'Nie grzeje' }
      const { error } = await client.call('report_equipment_fault', fault)
      if (error) throw new Error(error.message)
    })
    agenda.at('07:30', () => look(world, 1, isDue))
    agenda.at('12:10', () => mend(world, repair))
    agenda.at('12:15', () => look(world, 0, isDue))
  }
}
