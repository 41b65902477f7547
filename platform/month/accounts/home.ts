import { groszy } from '../books'
import { given } from '../person'
import type { World } from '../world'

/** The widgets of the home page: cash, and shifts for which nobody has clocked in. */
export async function checkHome({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const organization = { p_organization_id: company.organization }
  const registers = await given(client.call('get_cash_balances', organization))
  for (const { register_id, name, branch_name, current_balance } of registers)
    books.compare(
      `home page, cash in ${name} of ${branch_name}`,
      books.cash.get(register_id) ?? 0,
      groszy(current_balance),
    )
  const missing = await given(client.call('get_missing_timesheets', { ...organization, p_limit: 100 }))
  const planned = missing.map(({ full_name, schedule_date }) => `${full_name} ${schedule_date}`)
  books.compare('home page, shifts without hours', books.missed, planned.toSorted())
}
