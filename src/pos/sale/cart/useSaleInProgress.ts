import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { openSale } from './openSale'
import { sale, useSale } from './state'

/**
 * Opens the sale that the address names, and at other branches the one without a table; each goes on from where it was
 * left.
 */
export function useSaleInProgress({ branchId, userId }: { branchId: string; userId: string }): void {
  const [search, setSearch] = useSearchParams()
  const [named] = useState({ tableId: search.get('table'), orderId: search.get('order') })
  const namedAt = useRef(branchId)
  useLayoutEffect(() => {
    if (!branchId || !userId) return
    namedAt.current ||= branchId
    const { tableId, orderId } = namedAt.current === branchId ? named : { tableId: null, orderId: null }
    return openSale({ branchId, userId, tableId, orderId }).leave
  }, [branchId, userId, named])

  // a table has got its order here: a reload goes on with it
  const orderId = useSale(({ existingOrderId }) => existingOrderId)
  useEffect(() => {
    const { tableId: table, existingOrderId: order } = sale.get()
    if (!table || !order || search.get('table') !== table || search.get('order') === order) return
    setSearch({ table, order }, { replace: true })
  }, [orderId, search, setSearch])
}
