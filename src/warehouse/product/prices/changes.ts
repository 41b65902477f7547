export interface Purchase {
  price: number
  quantity: number
  unit_price: number | null
}

export const paidFor = ({ unit_price, price }: Pick<Purchase, 'price' | 'unit_price'>) => unit_price || price

/** By how many per cent a purchase was dearer than the one before it; null where there is none to compare with. */
export function changeSince(purchase: Purchase, before: Purchase | undefined): number | null {
  const former = before && paidFor(before)
  return former ? ((paidFor(purchase) - former) / former) * 100 : null
}

export const valueOf = ({ price, quantity, unit_price }: Purchase) =>
  quantity && unit_price ? quantity * unit_price : price
