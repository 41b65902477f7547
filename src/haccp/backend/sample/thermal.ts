/*
 * Enters heat treatments for the first branch and judges each against the same 75 °C, so the
 * verdict always follows from the temperature in the list.
 */
import type { Sample } from '#backend/sample/sample'
import { minutesAgo } from './when'

/**
 * `began` is in minutes before now: 2900 is two days and 20 minutes ago.
 */
const treatments = [
  { began: 190, product: 'Pierś kurczaka', process: 'grilling', reached: 78.5 },
  { began: 1480, product: 'Kotlet mielony', process: 'frying', reached: 76 },
  { began: 1610, product: 'Sos pomidorowy', process: 'cooking', reached: 92 },
  {
    began: 2900,
    product: 'Pierś kurczaka',
    process: 'grilling',
    reached: 71.5,
    action: 'Dogrzana do 79 °C przed wydaniem.',
  },
  { began: 4360, product: 'Krem z dyni', process: 'cooking', reached: 94 },
]

/**
 * Exactly 75 still passes. The chicken that reached 71.5 fails, and it is the one entry with a
 * corrective action; the others leave that field undefined.
 */
export const fillThermal = ({ insert, organization, branches, people }: Sample) =>
  insert(
    'haccp_thermal_processing',
    treatments.map(({ began, product, process, reached, action }) => ({
      organization_id: organization,
      branch_id: branches[0],
      processing_date: minutesAgo(began),
      product_name: product,
      process_type: process,
      target_temperature: 75,
      achieved_temperature: reached,
      temperature_acceptable: reached >= 75,
      corrective_action: action,
      processed_by: people.cook,
    })),
  )
