/*
 * Holds one branch's receipts of one day against the reports that the product draws from them. The
 * receipts are picked from the books once, then each report is asked for as the owner and compared
 * under a name with branch and day. Two sets matter throughout: all receipts, and those kept,
 * without the voided. Which one a figure uses depends on whether taking a sale back undoes it in
 * that report.
 */
import { groszy, paidBy, sum } from '../books'
import { momentOf } from '../clock'
import type { Branch } from '../company/branches'
import { dishOf, type Good, goods } from '../company/menu'
import { given } from '../person'
import { tipsOf } from '../till/cardTerminal'
import type { World } from '../world'

/** By the clocks in Poland. */
const hourOf = (moment: number): string =>
  new Date(moment).toLocaleTimeString('sv', { timeZone: 'Europe/Warsaw' }).slice(0, 2)

/** Every list and report that speaks of one day of a branch says what was sold there. */
export async function checkDay({ company, books }: World, branch: Branch, day: string): Promise<void> {
  const { client } = await company.owner.comesIn()
  const all = books.receipts.filter((receipt) => receipt.branch === branch.id && receipt.day === day)
  const kept = all.filter(({ voidedOn }) => !voidedOn)
  const [amount, deposits] = [sum(kept.map((receipt) => receipt.amount)), sum(kept.map((receipt) => receipt.deposits))]
  const what = (report: string) => `${branch.name} on ${day}, ${report}`

  const organization = { p_organization_id: branch.organization }
  // A branch missing from the answer counts as 0 sales and 0 orders, which agrees with a day on
  // which nothing was kept.
  const daily = (await given(client.call('get_daily_sales', { ...organization, p_days: [day] }))).find(
    ({ branch_id }) => branch_id === branch.id,
  )
  books.compare(
    what('sales of the day'),
    [amount, kept.length],
    [groszy(daily?.total_amount ?? 0), daily?.order_count ?? 0],
  )
  // average prices are rounded, and a pack costs what its invoice says
  const used = sum(
    kept.flatMap(({ dishes }) =>
      dishes.flatMap(([dish, quantity]) =>
        Object.entries(dishOf(dish).takes).map(([good, each]) => quantity * each * goods[good as Good].price),
      ),
    ),
  )
  const costs = await given(client.call('get_daily_costs', { ...organization, p_day: day }))
  const cost = Number(costs.find(({ branch_id }) => branch_id === branch.id)?.cost ?? 0)
  // The margin is one percent, but at least 0.05: for 200.00 used, a cost from 198.00 to 202.00
  // passes; for 3.00 used, one from 2.95 to 3.05.
  const isClose = Math.abs(cost - used) <= Math.max(0.05, used / 100)
  // Within the margin the same text stands on both sides, because compare() knows only equal or
  // not; beyond it the product's own figure appears in the difference.
  books.compare(what('what the goods cost'), used.toFixed(2), isClose ? used.toFixed(2) : cost.toFixed(2))
  const hours = await given(client.call('get_hourly_sales', { p_branch_id: branch.id, p_day: day }))
  const byHour = new Map<string, number>()
  for (const receipt of kept) {
    // A sale counts in the hour its bill was opened, if that is known: opened at 13:50 and paid at
    // 14:10, it belongs to 13.
    const hour = hourOf(receipt.opened ?? receipt.at)
    byHour.set(hour, (byHour.get(hour) ?? 0) + receipt.amount)
  }
  books.compareEach(
    what('sales by the hour'),
    byHour,
    hours.map(({ hour, total_amount }) => [String(hour).padStart(2, '0'), groszy(total_amount)]),
  )
  const [till] = await given(client.call('get_pos_sales_for_daily_report', { p_branch_id: branch.id, p_date: day }))
  books.compare(
    what('sales for the daily report'),
    // a printer's total keeps what was taken back after it
    [
      sum(all.map((receipt) => receipt.amount)),
      deposits + tipsOf(all),
      paidBy(kept, 'online') + sum(kept.map(({ refunded = 0 }) => refunded)),
    ],
    [till!.sales, till!.packaging_deposits, till!.other_payments].map(groszy),
  )

  const period = {
    p_branch_id: branch.id,
    p_from: momentOf(day, '00:00').toISOString(),
    p_before: momentOf(day, '23:59').toISOString(),
  }
  // The history is asked by moments, not by a day, so the branch's day is first turned into a
  // start and an end.
  const [counted] = await given(client.call('count_pos_orders', period))
  const { printed_count, unprinted_count, voided_count } = counted!
  books.compare(
    what('order history: printed, not printed, voided'),
    // who had nothing to pay gets no receipt
    [kept.filter((receipt) => receipt.amount > 0).length, 0, all.length - kept.length],
    [printed_count, unprinted_count, voided_count],
  )
  const [history] = await given(client.call('sum_pos_orders', period))
  const byPayment = history!.sums.filter(({ part }) => part === 'payment')
  // Receipts keep deposits apart from their amount, while the payments cover both: 40.00 of food
  // with 2.00 of deposits is 42.00 taken.
  books.compare(
    what('order history: money taken'),
    amount + deposits,
    groszy(sum(byPayment.map(({ revenue }) => revenue))),
  )
  // a cup is gone also when its coffee was taken back
  for (const [charge, counted] of [
    ['deposits', sum(all.map((receipt) => receipt.deposits))],
    ['sup', sum(all.map(({ packaging }) => packaging))],
  ] as const) {
    const [found] = await given(client.call('sum_packaging_charges', { ...period, p_charge: charge }))
    const types = found!.sums.filter(({ part }) => part === 'type')
    books.compare(what(`report of ${charge}`), counted, groszy(sum(types.map((type) => type.amount))))
  }
}
