import { useQueryClient } from '@tanstack/react-query'

/** After a change of stock products, their prices or their stock: the warehouse's list and the open product are read anew. */
export function useRenewStock() {
  const cache = useQueryClient()
  return async () => {
    await Promise.all(
      ['warehouse-products-paginated', 'warehouse-product-detail', 'price-history-page', 'price-history-summary'].map(
        (key) => cache.invalidateQueries({ queryKey: [key] }),
      ),
    )
  }
}
