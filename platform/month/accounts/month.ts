import { groszy, sum } from '../books'
import { dayOf, momentOf } from '../clock'
import type { Branch } from '../company/branches'
import { dishOf } from '../company/menu'
import { given } from '../person'
import type { World } from '../world'

/** The reports of a month: its sales, its discounts by whoever gave them, and what sold. */
export async function checkMonth({ company, books }: World, branch: Branch, month: string): Promise<void> {
  const { client } = await company.owner.comesIn()
  const sold = books.receipts.filter((receipt) => receipt.branch === branch.id && !receipt.voidedOn)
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
    books.compare(what(report), [amount, sold.length], [groszy(found?.total_amount ?? 0), found?.order_count ?? 0])
    // each receipt rounds its VAT by itself
    const apart = Math.abs(groszy(found?.total_amount_net ?? 0) - sum(sold.map(({ net }) => net)))
    books.compare(what(`${report}: groszy without VAT`), 0, apart <= sold.length ? 0 : Math.round(apart))
  }

  const discounts = await given(client.call('sum_discounts', { ...organization, p_date_from: first, p_date_to: last }))
  const taken = new Map<string, number>()
  for (const { seller, full, amount: paid } of sold)
    if (paid < full) taken.set(seller, (taken.get(seller) ?? 0) + full - paid)
  const inOrder = (sums: Iterable<readonly [string, number]>) => [...sums].toSorted(([a], [b]) => (a < b ? -1 : 1))
  books.compare(
    what('discounts'),
    inOrder(taken),
    inOrder(
      discounts
        .filter(({ branch_id }) => branch_id === branch.id)
        .map(({ user_id, discount_amount }) => [user_id!, groszy(discount_amount)]),
    ),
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
      const { product } = dishOf(dish)
      pieces.set(product, (pieces.get(product) ?? 0) + quantity)
    }
  const found = new Map<string, number>()
  for (const { product_name, quantity } of products) {
    const [name] = product_name.split(' (')
    found.set(name!, (found.get(name!) ?? 0) + quantity)
  }
  books.compare(what('products sold'), inOrder(pieces), inOrder(found))
  // each product's share of the discounts is rounded
  const apart = groszy(sum(products.map(({ revenue }) => revenue))) - amount
  books.compare(what('money for products'), 0, Math.abs(apart) <= products.length / 2 ? 0 : apart)
}
