/*
 * Has the database add up a period from its end backwards and merges the pieces into one list.
 * Each answer says in read_from how far it got, which bounds the next call, so the calls cannot
 * run side by side; null ends the loop. Sellers are ids until the last step gives them names.
 */
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import { asked, momentAfter, readSellers, type Scope, type Wanted } from '../list/readOrders'

type Filters = Pick<Wanted, 'status' | 'employee'>

/** What was sold, by payment, seller, hour, dish and receipt. */
export interface SoldPart {
  part: 'payment' | 'seller' | 'hour' | 'printed' | 'product'
  name: string
  orders: number
  revenue: number
  quantity: number
}
declare module '@/core/client/schema' {
  interface Shapes {
    'sum_pos_orders.sums': SoldPart[]
  }
}

async function sumBefore(before: string, scope: Scope, filters: Filters, signal: AbortSignal) {
  const wanted = { ...asked(scope, filters), p_before: before }
  const [found] = await fetchRows(backendClient.call('sum_pos_orders', wanted).signal(signal))
  return found!
}

/** Adds up what the filters let through, piece by piece where the period is long. */
export async function readSums(scope: Scope, filters: Filters, signal: AbortSignal): Promise<SoldPart[]> {
  const parts = new Map<string, SoldPart>()
  let before: string | null = momentAfter(scope.end)
  while (before) {
    const { sums, read_from } = await sumBefore(before, scope, filters, signal)
    for (const more of sums) {
      const key = `${more.part} ${more.name}`
      const { orders, revenue, quantity } = parts.get(key) ?? { orders: 0, revenue: 0, quantity: 0 }
      // Rounded at each step so that binary fractions do not pile up: 12.5 and then 40 for the
      // same hour make 52.5.
      parts.set(key, {
        ...more,
        orders: orders + more.orders,
        revenue: round2(revenue + more.revenue),
        quantity: quantity + more.quantity,
      })
    }
    before = read_from
  }
  // The empty array drops other parts, and sellers without an id, from the lookup.
  const sellers = await readSellers([...parts.values()].flatMap(({ part, name }) => (part === 'seller' && name) || []))
  // A seller who is not found gets an empty name, which summarise turns into the unknown seller.
  return [...parts.values()].map((part) =>
    part.part === 'seller' ? { ...part, name: sellers.get(part.name) ?? '' } : part,
  )
}
