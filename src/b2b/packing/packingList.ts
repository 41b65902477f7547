import { round2 } from '@/core/money'

export interface OrderToPack {
  id: string
  delivery_branch_id: string | null
  delivery_branch_name: string | null
}

export interface LineToPack {
  order_id: string
  seller_product_id: string | null
  product_name: string
  unit: string
  ordered_quantity: number
  package_size: number | null
  product: { sku: string | null; category_name: string | null } | null
}

/** One place that gets a delivery. */
export interface PackingBranch {
  id: string
  name: string
}

export interface PackingItem {
  productName: string
  sku: string | null
  unit: string
  categoryName: string
  totalQty: number
  packageSize: number | null
  /** by the branch's id */
  branchQtys: Record<string, number>
}

export interface PackingCategory {
  name: string
  items: PackingItem[]
}

export interface PackingList {
  branches: PackingBranch[]
  categories: PackingCategory[]
}

const UNKNOWN = 'Nieznany'
export const OTHERS = 'Inne'

const collator = new Intl.Collator('pl')
const keyOf = (order: OrderToPack) => order.delivery_branch_id ?? order.delivery_branch_name ?? UNKNOWN
/** Quantities hold thousandths; they are rounded when all of them are there. */
const add = (sum: number, more: number) => (Math.round(sum * 1000) + Math.round(more * 1000)) / 1000

/** All that goes out, summed by product and by place. */
export function packingList(orders: readonly OrderToPack[], lines: readonly LineToPack[]): PackingList {
  const branchOf = new Map(orders.map((order) => [order.id, keyOf(order)]))
  const branches = new Map(
    orders.map((order) => [keyOf(order), { id: keyOf(order), name: order.delivery_branch_name ?? UNKNOWN }]),
  )
  const items = new Map<string, PackingItem>()
  for (const line of lines) {
    const branch = branchOf.get(line.order_id)
    if (branch === undefined) continue
    const key = line.seller_product_id ?? `${line.product_name}_${line.unit}`
    const item = items.get(key) ?? {
      productName: line.product_name,
      sku: line.product?.sku?.trim() || null,
      unit: line.unit,
      categoryName: line.product?.category_name ?? OTHERS,
      totalQty: 0,
      packageSize: line.package_size,
      branchQtys: {},
    }
    items.set(key, item)
    item.totalQty = add(item.totalQty, line.ordered_quantity)
    item.branchQtys[branch] = add(item.branchQtys[branch] ?? 0, line.ordered_quantity)
  }

  const categories = new Map<string, PackingItem[]>()
  for (const item of [...items.values()].toSorted((one, other) => collator.compare(one.productName, other.productName)))
    categories.set(item.categoryName, [
      ...(categories.get(item.categoryName) ?? []),
      {
        ...item,
        totalQty: round2(item.totalQty),
        branchQtys: Object.fromEntries(Object.entries(item.branchQtys).map(([id, sum]) => [id, round2(sum)])),
      },
    ])
  return {
    branches: [...branches.values()].toSorted((one, other) => collator.compare(one.name, other.name)),
    categories: [...categories]
      .map(([name, own]) => ({ name, items: own }))
      .toSorted(
        (one, other) =>
          Number(one.name === OTHERS) - Number(other.name === OTHERS) || collator.compare(one.name, other.name),
      ),
  }
}

export const totalOf = (items: readonly PackingItem[], branch?: string): number =>
  round2(items.reduce((sum, item) => add(sum, branch ? (item.branchQtys[branch] ?? 0) : item.totalQty), 0))
