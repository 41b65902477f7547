interface Named {
  id: string
  name: string
}

/** Ties a packaging fee or a deposit to a product or to one of its variants. */
export interface ChargeLink {
  product?: Named | null
  variant?: (Named & { product: { name: string } | null }) | null
  type: { name: string; price: number } | null
  quantity?: number
}

export interface Carrier extends Named {
  /** only for variants */
  productName?: string
  charges: { name: string; quantity: number; amount: number }[]
  total: number
}

/** What carries charges, by name; a product and its variant stand apart. */
export function carriersOf(links: ChargeLink[]): Carrier[] {
  const carriers = new Map<string, Carrier>()
  for (const { product, variant, type, quantity = 1 } of links) {
    const named = variant ?? product
    if (!named || !type) continue
    const { id, name } = named
    const carrier = carriers.get(id) ?? { id, name, productName: variant?.product?.name, charges: [], total: 0 }
    carriers.set(id, carrier)
    const amount = quantity * type.price
    carrier.charges.push({ name: type.name, quantity, amount })
    carrier.total += amount
  }
  const { compare } = new Intl.Collator('pl')
  return [...carriers.values()].sort(
    (one, other) => compare(one.name, other.name) || compare(one.productName ?? '', other.productName ?? ''),
  )
}

/** The place behind all that are listed. */
export const nextPlace = (types: { sort_order: number }[] = []): number =>
  Math.max(-1, ...types.map(({ sort_order }) => sort_order)) + 1
