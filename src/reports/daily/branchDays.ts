import { round2 } from '@/core/money'

export interface DaySales {
  branch_id: string
  day: string
  total_amount: number
  order_count: number
}

interface DayCosts {
  branch_id: string
  /** with VAT */
  cost: number
  /** what the goods brought in whose cost is known */
  revenue: number
}

const shareOf = (part: number, whole: number) => (whole > 0 ? (part / whole) * 100 : 0)

/** What the goods cost and what is left, as far as the stock knows them; unknown while the costs are. */
function withCosts(totalSales: number, costs: DayCosts | undefined) {
  const { cost: totalCostBrutto = 0, revenue: revenueWithCost = 0 } = costs ?? {}
  const revenueWithoutCost = Math.max(0, round2(totalSales - revenueWithCost))
  return {
    totalCostBrutto,
    revenueWithCost,
    revenueWithoutCost,
    knownProfit: revenueWithCost - totalCostBrutto,
    foodCost: shareOf(totalCostBrutto, revenueWithCost),
    knownShare: shareOf(revenueWithCost, totalSales),
    unknownShare: shareOf(revenueWithoutCost, totalSales),
  }
}

/** The branches that sold something on a day, in the order in which they are listed. */
export const branchDays = (
  branches: readonly { id: string; name: string }[],
  sales: readonly DaySales[],
  costs: readonly DayCosts[] = [],
) =>
  branches.flatMap(({ id, name }) => {
    const sold = sales.find(({ branch_id }) => branch_id === id)
    if (!sold || sold.total_amount <= 0) return []
    const { total_amount: totalSales, order_count: orderCount } = sold
    return {
      branchId: id,
      branchName: name,
      totalSales,
      orderCount,
      avgTicket: orderCount > 0 ? totalSales / orderCount : 0,
      ...withCosts(
        totalSales,
        costs.find(({ branch_id }) => branch_id === id),
      ),
    }
  })
export type BranchDay = ReturnType<typeof branchDays>[number]

export function totalsOf(days: readonly BranchDay[]) {
  const totalSales = round2(days.reduce((sum, day) => sum + day.totalSales, 0))
  const orderCount = days.reduce((sum, day) => sum + day.orderCount, 0)
  return { totalSales, orderCount, avgTicket: orderCount > 0 ? totalSales / orderCount : 0 }
}

/** How a share of goods in the price is judged: up to 35% it is well, above 45% it is wrong. */
export const foodCostTone = (foodCost: number): 'wait' | 'wrong' | undefined =>
  foodCost > 45 ? 'wrong' : foodCost > 35 ? 'wait' : undefined
