/*
 * Enters two weeks' worth of thrown away food and used oil for the first branch. Entries name only
 * what departs from the usual, and the missing unit and way of disposal are filled in while the
 * rows are built. The contractor is looked up first, because the oil's row refers to it.
 */
import type { Sample } from '#backend/sample/sample'
import { minutesAgo } from './when'

/**
 * In minutes, the unit of minutesAgo: 0.2 of a day is 288 minutes.
 */
const DAY = 24 * 60

/**
 * Quantities are in kilograms unless a unit is given. `collected` is no column; it only marks
 * waste that a contractor took away.
 */
const waste = [
  {
    days: 0.2,
    product_name: 'Ciasto na pizzę',
    quantity: 2.4,
    reason: 'overproduction',
    waste_type: 'preparation_waste',
    estimated_value: 14.4,
  },
  {
    days: 1,
    product_name: 'Rukola',
    quantity: 0.8,
    reason: 'spoiled',
    waste_type: 'spoiled_food',
    estimated_value: 27.2,
  },
  {
    days: 2,
    product_name: 'Krem z dyni',
    quantity: 6,
    unit: 'l',
    reason: 'temperature_abuse',
    waste_type: 'spoiled_food',
    estimated_value: 84,
  },
  {
    days: 4,
    product_name: 'Jogurt naturalny',
    quantity: 5,
    unit: 'pcs',
    reason: 'expired',
    waste_type: 'expired_food',
    estimated_value: 16.5,
  },
  {
    days: 6,
    product_name: 'Pizza Capricciosa',
    quantity: 2,
    unit: 'portions',
    reason: 'customer_return',
    waste_type: 'plate_waste',
    estimated_value: 31,
  },
  {
    days: 9,
    product_name: 'Olej po smażeniu',
    quantity: 12,
    unit: 'l',
    reason: 'other',
    reason_details: 'Wymiana we frytownicy',
    waste_type: 'oil',
    disposal_method: 'special_disposal',
    collected: true,
    disposal_document_number: 'KPO 118/2026',
  },
  {
    days: 12,
    product_name: 'Ser ricotta',
    quantity: 1.5,
    reason: 'expired',
    waste_type: 'expired_food',
    estimated_value: 48,
  },
]

export async function fillWaste({ insert, run, organization, branches, people }: Sample): Promise<void> {
  // With no such contractor this is undefined, and the oil is entered without a contractor_id.
  const [collector] = await run<{ id: string }>(
    `select id from contractors where organization_id = $1 and company_name like 'EkoOlej%'`,
    [organization],
  )
  // The defaults apply only where an entry has no value of its own: the cream keeps its litres,
  // and the oil its special disposal. `days` and `collected` are taken out here so that the
  // closing spread doesn't hand them to the insert as columns.
  await insert(
    'haccp_waste_records',
    waste.map(({ days, unit = 'kg', disposal_method = 'bio_waste', collected, ...record }) => ({
      organization_id: organization,
      branch_id: branches[0],
      record_date: minutesAgo(days * DAY),
      unit,
      disposal_method,
      contractor_id: collected && collector?.id,
      recorded_by: people.cook,
      ...record,
    })),
  )
}
