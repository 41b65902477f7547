import { useEffect } from 'react'
import { useSale } from '../cart/state'
import { useTill } from '../screen/TillProvider'
import { CheckoutDialog } from './dialog/CheckoutDialog'
import { openChargedSale } from './terminal/keptSale'

/** Paying: the dialog, and sales that a card has paid for and that were never ended. */
export default function Checkout() {
  const { branchId, userId } = useTill()
  const tableId = useSale((state) => state.tableId)
  useEffect(() => {
    if (branchId && userId) void openChargedSale({ branchId, userId }, tableId)
  }, [branchId, userId, tableId])
  return <CheckoutDialog />
}
