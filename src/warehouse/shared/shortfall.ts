/** How much is to be bought to be at the minimum again, in whole units; 0 for a product that stands just at it. */
export const shortfallOf = ({
  current_quantity,
  min_quantity,
}: {
  current_quantity: number
  min_quantity: number | null
}) => (min_quantity === null ? 0 : Math.max(Math.ceil(min_quantity - current_quantity), 0))
