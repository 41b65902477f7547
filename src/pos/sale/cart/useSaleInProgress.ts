import { useLayoutEffect, useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { openSale } from './openSale'

/**
 * Opens the sale that the address names, and at other branches the one without a table; each goes on from where it was
 * left.
 */
export function useSaleInProgress({ branchId, userId }: { branchId: string; userId: string }): void {
  const [search] = useSearchParams()
  const [named] = useState({ tableId: search.get('table'), orderId: search.get('order') })
  const namedAt = useRef(branchId)
  useLayoutEffect(() => {
    if (!branchId || !userId) return
    namedAt.current ||= branchId
    const { tableId, orderId } = namedAt.current === branchId ? named : { tableId: null, orderId: null }
    return openSale({ branchId, userId, tableId, orderId }).leave
  }, [branchId, userId, named])
}
