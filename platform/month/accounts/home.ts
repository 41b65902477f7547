import { dayOf, today } from '../clock'
import { given } from '../person'
import { holiday } from '../rota'
import type { World } from '../world'
import { compareCash } from './cash'

/** The widgets of the home page: cash, and entries of the schedule for which nobody has clocked in in the last seven days. */
export async function checkHome({ company, books, people }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const organization = { p_organization_id: company.organization }
  const registers = await given(client.call('get_cash_balances', organization))
  compareCash(
    books,
    'home page, cash',
    registers.map(({ register_id, ...told }) => ({ ...told, register: register_id })),
  )
  const missing = await given(client.call('get_missing_timesheets', { ...organization, p_limit: 100 }))
  // a holiday stands there from its first hour, until the manager says what explains it
  const isRecent = (day: string) => day >= dayOf(today(), -7) && day <= today()
  const away = Array.from({ length: holiday.to - holiday.from + 1 }, (_, index) =>
    dayOf(`${today().slice(0, 8)}01`, holiday.from - 1 + index),
  )
  books.compare(
    'home page, entries without hours',
    away.filter(isRecent).map((day) => `${people.zofia!.name} ${day}`),
    missing.map(({ full_name, schedule_date }) => `${full_name} ${schedule_date}`).toSorted(),
  )
}
