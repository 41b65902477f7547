/*
 * Checks three reports on the staff of one branch against the books: closed shifts, holidays and
 * salary costs. The shifts are compared with receipts, the other two with the hours written down.
 * The range should lie within one month, because the holiday is counted by day numbers alone.
 */
import { groszy, paidBy, sum } from '../books'
import type { Branch } from '../company/branches'
import { given } from '../person'
import { holiday } from '../rota'
import type { World } from '../world'

/** The reports about people: what cashiers took in their shifts, who was on holiday, and what each one has cost. */
export async function checkPeople({ company, books, people }: World, branch: Branch, from: string, to: string) {
  const { client } = await company.owner.comesIn()
  const days = { p_branch_id: branch.id, p_date_from: from, p_date_to: to }
  const shifts = await given(client.call('get_closed_shifts_for_branch', days))
  const sold = books.receipts.filter((receipt) => receipt.branch === branch.id && !receipt.voidedOn)
  const online = paidBy(sold, 'online')
  // Online payments are taken off because no cashier receives them, while deposits are added
  // because they lie outside the amount. Differences are summed without their sign, so that 200
  // groszy too much in one shift cannot hide 200 too little in another.
  books.compare(
    `${branch.name}, what the shifts took and what differed`,
    [sum(sold.map(({ amount, deposits }) => amount + deposits)) - online, 0],
    [
      groszy(sum(shifts.map(({ total_sales }) => total_sales!))),
      groszy(sum(shifts.map((shift) => Math.abs(shift.cash_difference!) + Math.abs(shift.card_difference!)))),
    ],
  )

  const page = { p_organization_id: company.organization, p_branch_id: branch.id, p_limit: 100, p_offset: 0 }
  const away = await given(
    client.call('get_organization_leave_entries_paginated', {
      ...page,
      p_user_id: people.zofia!.id,
      p_date_from: from,
      p_date_to: to,
    }),
  )
  // Her holiday is expected only at a branch where she has hours in the books.
  const isHers = books.hours.some((entry) => entry.branch === branch.id && entry.user === people.zofia!.id)
  // Counts both ends and stops at the last day asked for: a holiday from the 10th to the 20th,
  // asked up to the 15th, gives 6 days. A range that ends before the holiday gives zero or less,
  // which becomes 0 below.
  const over = Math.min(holiday.to, Number(to.slice(8))) - holiday.from + 1
  books.compare(`${branch.name}, days of holiday`, isHers ? Math.max(0, over) : 0, away.length)

  const details = { p_org_id: company.organization, p_branch_id: branch.id, p_date_start: from, p_date_end: to }
  const costs = await given(client.call('get_branch_salary_details', details))
  // Goes through everybody with an hourly rate, even those without hours here, for whom a missing
  // row and a row of zeros are equally right.
  for (const [user] of books.rates) {
    const worked = books.hours.filter((entry) => entry.branch === branch.id && entry.user === user)
    const found = costs.find(({ user_id }) => user_id === user)
    books.compare(
      `${branch.name}, entries and cost of ${found?.employee_name ?? user}`,
      [worked.length, sum(worked.map((entry) => books.wageOf(entry)))],
      [found?.entries ?? 0, groszy(found?.total_cost ?? 0)],
    )
  }
}
