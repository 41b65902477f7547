/*
 * Compares finished hours and rates branch by branch with the earnings summary, and adds up their
 * wages on the way. That sum, with the monthly salaries, must then equal the salaries in the
 * finance report. The report covers the whole company, so the branches passed in must include each
 * one where somebody worked by the hour.
 */
import { groszy, sum } from '../books'
import type { Branch } from '../company/branches'
import { nameOf } from '../company/people'
import { given } from '../person'
import type { World } from '../world'

/** Hours and pay of everybody, in the list of hours, in the summary by which people are paid, and in the finance report. */
export async function checkWages(world: World, branches: Branch[], from: string, to: string): Promise<void> {
  const { company, books } = world
  const { client } = await company.owner.comesIn()
  const finance = await given(
    client.call('get_branch_revenue_summary', { p_org_id: company.organization, p_month_start: from, p_month_end: to }),
  )
  let byTheHour = 0
  for (const branch of branches) {
    // Whoever has not clocked out yet is left out here, as rows without worked minutes are left
    // out of the summary below.
    const worked = books.hours.filter((entry) => entry.branch === branch.id && entry.until !== null)
    byTheHour += sum(worked.map((entry) => books.wageOf(entry)))
    const summary = await given(
      client.call('get_earnings_summary', {
        p_organization_id: company.organization,
        p_date_from: from,
        p_date_to: to,
        p_user_id: null,
        p_allowed_user_ids: null,
        p_branch_id: branch.id,
      }),
    )
    const done = summary.filter(({ worked_minutes }) => worked_minutes !== null)
    books.compareEach(
      `${branch.name}, minutes worked and rate`,
      worked.map((entry) => [
        `${nameOf(world, entry.user)} on ${entry.day}`,
        [books.minutesOf(entry), books.rates.get(entry.user)],
      ]),
      done.map(({ user_id, clock_in, worked_minutes, hourly_rate }) => [
        `${nameOf(world, user_id)} on ${clock_in.slice(0, 10)}`,
        [worked_minutes, groszy(hourly_rate)],
      ]),
    )
  }
  // A salary counts by its days out of 31, both ends included, and one without an end runs to the
  // last day: 310000 groszy from the 11th to the 31st is 21 days, or 210000.
  const salaries = books.salaries.map(({ month, from: first, until }) => {
    const days = Number((until ?? to).slice(8)) - Number(first.slice(8)) + 1
    return Math.round((month * days) / 31)
  })
  books.compare(
    `wages of all branches in the finance report`,
    byTheHour + sum(salaries),
    sum(finance.map((branch) => groszy(branch.salaries))),
  )
}
