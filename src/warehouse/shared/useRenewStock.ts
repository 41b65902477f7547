import { useQueryClient } from '@tanstack/react-query'

const changing = [
  'warehouse-products-paginated',
  'warehouse-product-detail',
  'warehouse-movements-page',
  'warehouse-movements-summary',
  'warehouse-receipt-history',
  'price-history-page',
  'price-history-summary',
  'inventory-products-for-bulk',
]

/** After a change of stock products, their prices or their stock: whatever shows them is read anew. */
export function useRenewStock() {
  const cache = useQueryClient()
  return async () => {
    await Promise.all(changing.map((key) => cache.invalidateQueries({ queryKey: [key] })))
  }
}
