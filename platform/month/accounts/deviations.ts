import type { Branch } from '../company/branches'
import { given } from '../person'
import type { World } from '../world'

interface Deviation {
  what: string
  expected?: string
  stored?: string
}

/** A sale whose money is taken is kept as the till says, also when the product counts otherwise; then that stands at the bill. */
export async function checkDeviations({ company, books }: World, branch: Branch): Promise<void> {
  const { client } = await company.owner.comesIn()
  const orders = await given(
    client
      .from('pos_orders')
      .select(['order_number', 'created_at', 'deviations'])
      .eq('branch_id', branch.id)
      .not((order) => order.is('deviations', null))
      .limit(10_000),
  )
  const found = orders.flatMap(({ order_number, created_at, deviations }) =>
    (deviations as unknown as Deviation[])
      // what was sold without a network comes once the shift is settled
      .filter(({ what }) => what !== 'shift')
      .map((deviation) => [`order ${order_number} of ${created_at.slice(0, 10)}`, deviation] as const),
  )
  books.compareEach(`${branch.name}, bills that the product counts otherwise than the till`, [], found)
}
