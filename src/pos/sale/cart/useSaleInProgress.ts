import { useLayoutEffect, useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { openSale } from './openSale'
import { sale, type SaleState } from './state'

/** A reload and the browser's way back find the sale that is here now: not a paid bill, but the order that a table got. */
function nameInAddress({ tableId, existingOrderId }: SaleState, path: string): void {
  const { pathname, search } = window.location
  const place = tableId && { table: tableId, ...(existingOrderId && { order: existingOrderId }) }
  const named = place ? `?${new URLSearchParams(place)}` : ''
  if (pathname === path && search !== named) window.history.replaceState(window.history.state, '', path + named)
}

/**
 * Opens the sale that the address names, and at other branches the one without a table; each goes on from where it was
 * left.
 */
export function useSaleInProgress({ branchId, userId }: { branchId: string; userId: string }): void {
  const [search] = useSearchParams()
  const [atFirst] = useState({ tableId: search.get('table'), orderId: search.get('order') })
  const named = useRef(atFirst)
  const namedAt = useRef(branchId)
  useLayoutEffect(() => {
    if (!branchId || !userId) return
    namedAt.current ||= branchId
    const isNamedHere = namedAt.current === branchId
    const { tableId, orderId } = isNamedHere ? named.current : { tableId: null, orderId: null }
    const { pathname } = window.location
    const { leave } = openSale({ branchId, userId, tableId, orderId }, (state) => nameInAddress(state, pathname))
    return () => {
      const left = sale.get()
      if (isNamedHere) named.current = { tableId: left.tableId, orderId: left.existingOrderId }
      leave()
    }
  }, [branchId, userId])
}
