import { groszy, sum } from '../books'
import type { Branch } from '../company/branches'
import { given } from '../person'
import type { World } from '../world'

/** Hours and pay of everybody, in the list of hours, in the summary by which people are paid, and in the finance report. */
export async function checkWages(
  { company, books }: World,
  branches: Branch[],
  from: string,
  to: string,
): Promise<void> {
  const { client } = await company.owner.comesIn()
  const finance = await given(
    client.call('get_branch_revenue_summary', { p_org_id: company.organization, p_month_start: from, p_month_end: to }),
  )
  let byTheHour = 0
  for (const branch of branches) {
    const worked = books.hours.filter((entry) => entry.branch === branch.id && entry.until !== null)
    const earned = sum(worked.map((entry) => books.wageOf(entry)))
    byTheHour += earned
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
    books.compare(
      `${branch.name}, hours: entries, minutes, pay`,
      [worked.length, sum(worked.map((entry) => books.minutesOf(entry))), earned],
      [
        done.length,
        sum(done.map(({ worked_minutes }) => worked_minutes!)),
        sum(done.map(({ worked_minutes, hourly_rate }) => Math.round((worked_minutes! * groszy(hourly_rate)) / 60))),
      ],
    )
  }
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
