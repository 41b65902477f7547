import { randomUUID } from 'node:crypto'
import { today } from '../clock'
import { given, type Person } from '../person'
import type { Company } from './signUp'

/** Pay in groszy: for an hour, or for a month. */
export type Pay = { hour: number } | { month: number }

/** The owner enters what was agreed with an employee; an hourly pay has a rate with a name. */
export async function signContract({ owner, organization }: Company, person: Person, pay: Pay): Promise<string> {
  const { client } = await owner.comesIn()
  const id = randomUUID()
  const place = { organization_id: organization, user_id: person.id }
  const isHourly = 'hour' in pay
  const contract = {
    ...place,
    id,
    contract_type: isHourly ? ('umowa_zlecenie' as const) : ('umowa_o_prace' as const),
    start_date: today(),
    end_date: null,
    position: null,
    department: null,
    payment_type: isHourly ? ('hourly' as const) : ('monthly' as const),
    salary_amount: isHourly ? null : pay.month / 100,
    additional_info: null,
  }
  await given(client.from('employee_contracts').insert(contract).select(['id']))
  if (isHourly) {
    const rate = { id: randomUUID(), contract_id: id, rate_name: 'Podstawowa', hourly_rate: pay.hour / 100 }
    await given(
      client
        .from('contract_hourly_rates')
        .insert({ ...rate, is_active: true })
        .select(['id']),
    )
  }
  return id
}
