import { given } from '../person'
import type { World } from '../world'
import { compareCash } from './cash'

/** The widgets of the home page: cash, and entries of the schedule for which nobody has clocked in in the last seven days. */
export async function checkHome({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const organization = { p_organization_id: company.organization }
  const registers = await given(client.call('get_cash_balances', organization))
  compareCash(
    books,
    'home page, cash',
    registers.map(({ register_id, ...told }) => ({ ...told, register: register_id })),
  )
  const missing = await given(client.call('get_missing_timesheets', { ...organization, p_limit: 100 }))
  books.compare(
    'home page, entries without hours',
    // whoever works clocks in, and nobody misses the hours of a holiday
    [],
    missing.map(({ full_name, schedule_date }) => `${full_name} ${schedule_date}`).toSorted(),
  )
}
