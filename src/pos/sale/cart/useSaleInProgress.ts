import { useLayoutEffect, useState } from 'react'
import { useSearchParams } from 'react-router'
import { openSale } from './openSale'

/** Opens the sale that the address names at this branch; the sale goes on from where it was left. */
export function useSaleInProgress({ branchId, userId }: { branchId: string; userId: string }): void {
  const [search] = useSearchParams()
  const [{ tableId, orderId }] = useState({ tableId: search.get('table'), orderId: search.get('order') })
  useLayoutEffect(() => {
    if (branchId && userId) return openSale({ branchId, userId, tableId, orderId })
  }, [branchId, userId, tableId, orderId])
}
