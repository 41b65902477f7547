/*
 * Compares a month's income and spending per branch with the finance report, then with the totals
 * of the expense list. The report is fetched once for all branches, the list once for each.
 * Nothing here picks the month out of the books, so they must hold that month alone.
 */
import { groszy, sum } from '../books'
import type { Branch } from '../company/branches'
import { given } from '../person'
import type { World } from '../world'

/** What came in and went out in a month, as the finance report and the lists behind it say. */
export async function checkFinance({ company, books }: World, branches: Branch[], month: string): Promise<void> {
  const { client } = await company.owner.comesIn()
  const summaries = await given(
    client.call('get_branch_revenue_summary', {
      p_org_id: company.organization,
      p_month_start: `${month}-01`,
      p_month_end: `${month}-31`,
    }),
  )
  for (const branch of branches) {
    const found = summaries.find(({ branch_id }) => branch_id === branch.id)!
    const sold = books.receipts.filter((receipt) => receipt.branch === branch.id && !receipt.voidedOn)
    const spent = books.expenses.filter((expense) => expense.branch === branch.id)
    // An invoice made for a receipt is left out, as its money is already in what the tills sold.
    const billed = books.invoices.filter(
      (invoice) => invoice.branch === branch.id && !invoice.isOfReceipt && invoice.type !== 'PRO',
    )
    const reports = books.reports.filter((report) => report.branch === branch.id)
    const soldOn = (on: string) => sum(sold.filter(({ day }) => day === on).map(({ amount }) => amount))
    books.compare(
      `${branch.name}, finance report of ${month}: sold at tills, billed, reported, reported of what tills sold, spent`,
      [
        sum(sold.map(({ amount }) => amount)),
        sum(billed.map(({ net, vat, rate = 1 }) => Math.round((net + vat) * rate))),
        sum(reports.map(({ amount }) => amount)),
        sum(reports.map(({ day, amount }) => Math.min(amount, soldOn(day)))),
        sum(spent.map(({ net, vat }) => net + vat)),
      ],
      [
        ...[found.pos_revenue, found.invoices_revenue, found.daily_reports_revenue, found.reported_pos_revenue].map(
          groszy,
        ),
        groszy(sum(Object.values(found.expenses_by_category).map(({ total }) => total))),
      ],
    )
    // One row is enough, because it carries the totals of the whole list; no row means 0.
    const [listed] = await given(
      client.call('get_organization_expenses_paginated', {
        p_organization_id: company.organization,
        p_limit: 1,
        p_offset: 0,
        p_branch_id: branch.id,
      }),
    )
    // An expense with document null is not expected in the list; one without a document of its own
    // counts with its own net and VAT.
    const documents = spent.flatMap(({ document, net, vat }) => (document === null ? [] : [document ?? { net, vat }]))
    books.compare(
      `${branch.name}, list of expenses: how many, net, VAT`,
      [documents.length, sum(documents.map(({ net }) => net)), sum(documents.map(({ vat }) => vat))],
      [listed?.total_count ?? 0, groszy(listed?.total_amount_net ?? 0), groszy(listed?.total_amount_vat ?? 0)],
    )
  }
}
