/*
 * Adds up a branch's packaging charges over a period by calling a database function repeatedly,
 * from the end of the period backwards. Each answer brings sums for its stretch and the moment
 * from which the next call goes on; null ends the loop. The merged parts then give the totals, the
 * types and the best products.
 */
import { backendClient } from '@/core/client/backendClient'
import { momentsOf, type Period } from '@/core/dates'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'

/** What is charged on top of products: for returnable packaging, or for what is thrown away. */
export type Charge = 'deposits' | 'sup'

interface ChargePart {
  part: 'type' | 'product'
  name: string
  quantity: number
  amount: number
}
declare module '@/core/client/schema' {
  interface Shapes {
    'sum_packaging_charges.sums': ChargePart[]
  }
}

const TOP_PRODUCTS = 10

const byValue = (one: ChargePart, other: ChargePart) => other.amount - one.amount

async function sumBefore(before: string, charge: Charge, branchId: string, start: string, signal: AbortSignal) {
  const asked = { p_branch_id: branchId, p_charge: charge, p_from: start, p_before: before }
  const [found] = await fetchRows(backendClient.call('sum_packaging_charges', asked).signal(signal))
  return found!
}

/** Adds up a branch's charges, piece by piece where the period is long. */
export async function readCharges(charge: Charge, branchId: string, { from, to }: Period, signal: AbortSignal) {
  const { start, end } = momentsOf(from, to)
  const parts = new Map<string, ChargePart>()
  let orderCount = 0
  // One millisecond past the end, so that the last moment of the period still lies before the
  // bound.
  let before: string | null = new Date(Date.parse(end) + 1).toISOString()
  while (before) {
    const { order_count, sums, read_from } = await sumBefore(before, charge, branchId, start, signal)
    orderCount += order_count
    for (const more of sums) {
      // The part belongs to the key so that a type and a product of the same name stay apart.
      const key = `${more.part} ${more.name}`
      const { quantity, amount } = parts.get(key) ?? { quantity: 0, amount: 0 }
      // Rounding at each step keeps binary fractions from piling up: 0.1 + 0.2 becomes 0.3 again.
      parts.set(key, { ...more, quantity: quantity + more.quantity, amount: round2(amount + more.amount) })
    }
    before = read_from
  }
  // The totals come from the types alone; adding the products would count the same charges twice.
  const byType = [...parts.values()].filter(({ part }) => part === 'type').sort(byValue)
  const totalValue = round2(byType.reduce((sum, { amount }) => sum + amount, 0))
  return {
    totalQuantity: byType.reduce((sum, { quantity }) => sum + quantity, 0),
    totalValue,
    orderCount,
    avgPerOrder: orderCount > 0 ? totalValue / orderCount : 0,
    byType,
    byProduct: [...parts.values()]
      .filter(({ part }) => part === 'product')
      .sort(byValue)
      .slice(0, TOP_PRODUCTS),
  }
}
export type ChargeReport = Awaited<ReturnType<typeof readCharges>>
