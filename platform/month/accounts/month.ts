/*
 * Recounts a branch's month from the receipts in the books and compares it with the product's
 * reports on sales, discounts and products. All three parts start from the same receipts, those of
 * the branch that were not voided. Totals must match to the grosz, while net amounts and revenue
 * by product may differ by as much as rounding explains.
 */
import { groszy, sum } from '../books'
import { dayOf, momentOf } from '../clock'
import type { Branch } from '../company/branches'
import { dishOf } from '../company/menu'
import { nameOf } from '../company/people'
import { given } from '../person'
import type { World } from '../world'

/** The reports of a month: its sales, its discounts by whoever gave them, and what sold. */
export async function checkMonth(world: World, branch: Branch, month: string): Promise<void> {
  const { company, books } = world
  const { client } = await company.owner.comesIn()
  const sold = books.receipts.filter((receipt) => receipt.branch === branch.id && !receipt.voidedOn)
  // The last day is 30 days after the first, which is the 31st, so the month is taken to have 31
  // days.
  const [first, last] = [`${month}-01`, dayOf(`${month}-01`, 30)]
  const [start, end] = [momentOf(first, '00:00').toISOString(), momentOf(last, '23:59').toISOString()]
  const organization = { p_organization_id: company.organization }
  const amount = sum(sold.map((receipt) => receipt.amount))
  const what = (report: string) => `${branch.name} in ${month}, ${report}`

  const months = await given(client.call('get_monthly_sales_by_branch', { ...organization, p_start_date: start }))
  const whole = months.find((row) => row.branch_id === branch.id && row.month.startsWith(month))
  const days = await given(
    client.call('get_partial_month_sales', { ...organization, p_start_date: start, p_end_date: end }),
  )
  const together = days.find((row) => row.branch_id === branch.id)
  for (const [report, found] of [
    ['trends', whole],
    ['the same days of the month', together],
  ] as const) {
    // A report without a row for the branch counts as zero sales and zero orders, which is right
    // only if the books have none either.
    books.compare(what(report), [amount, sold.length], [groszy(found?.total_amount ?? 0), found?.order_count ?? 0])
    // a discount is shared by goods of several rates in whole grosze
    const apart = Math.round(groszy(found?.total_amount_net ?? 0) - sum(sold.map(({ net }) => net)))
    // Each discounted receipt allows one grosz of difference: with 3 of them, 2 groszy apart pass
    // as 0, but 4 are reported as 4.
    const discounted = sold.filter((receipt) => receipt.amount < receipt.full).length
    books.compare(what(`${report}: groszy too much without VAT`), 0, Math.abs(apart) <= discounted ? 0 : apart)
  }

  const discounts = await given(client.call('sum_discounts', { ...organization, p_date_from: first, p_date_to: last }))
  // Only sellers who gave a discount get an entry. A bill of 2000 groszy paid with 1800 adds 200
  // to its seller.
  const taken = new Map<string, number>()
  for (const { seller, full, amount: paid } of sold)
    if (paid < full) taken.set(seller, (taken.get(seller) ?? 0) + full - paid)
  books.compareEach(
    what('discounts'),
    Array.from(taken, ([seller, amount]) => [nameOf(world, seller), amount]),
    discounts
      .filter(({ branch_id }) => branch_id === branch.id)
      .map(({ user_id, discount_amount }) => [nameOf(world, user_id!), groszy(discount_amount)]),
  )

  const products = await given(
    client.call('get_top_products_for_month', {
      ...organization,
      p_month_start: start,
      p_month_end: end,
      p_branch_id: branch.id,
      p_limit: 1000,
    }),
  )
  const pieces = new Map<string, number>()
  for (const { dishes } of sold)
    for (const [dish, quantity] of dishes) {
      // Dishes that belong to the same product are added up under its name, as the report is
      // compared by product.
      const { product } = dishOf(dish)
      pieces.set(product, (pieces.get(product) ?? 0) + quantity)
    }
  const found = new Map<string, number>()
  for (const { product_name, quantity } of products) {
    // Cuts off whatever the report adds in brackets, so rows that differ only there are added
    // together before the comparison.
    const [name] = product_name.split(' (')
    found.set(name!, (found.get(name!) ?? 0) + quantity)
  }
  books.compareEach(what('products sold'), pieces, found)
  // each product's share of the discounts is rounded
  const apart = groszy(sum(products.map(({ revenue }) => revenue))) - amount
  // Allows half a grosz for each row: 40 rows may be up to 20 groszy apart from the receipts.
  books.compare(what('money for products'), 0, Math.abs(apart) <= products.length / 2 ? 0 : apart)
}
