export type Side = 'sales' | 'purchases'

/** The side of the orders that somebody gets to see, whichever he has chosen. */
export function sideFor(
  chosen: Side,
  { canSell, canOrder, isReceiveOnly }: { canSell: boolean; canOrder: boolean; isReceiveOnly: boolean },
): Side {
  const buys = canOrder || isReceiveOnly
  if (chosen === 'sales') return !canSell && buys ? 'purchases' : 'sales'
  return !buys && canSell ? 'sales' : 'purchases'
}
