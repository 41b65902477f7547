import { useDevices, useTill } from '../screen/TillProvider'
import { useCustomerDisplay } from './useCustomerDisplay'
import { useMenuChanges } from './useMenuChanges'
import { useOpenOrder } from './useOpenOrder'
import { usePrinterLink } from './usePrinterLink'
import { useReceiptCheck } from './useReceiptCheck'
import { useSaleHold } from './useSaleHold'
import { useServedTable } from './useServedTable'
import { useStation } from './useStation'

/** What goes on by itself while the till is open. It draws nothing, so nothing is drawn anew for it. */
export function SaleEffects() {
  useStation()
  useMenuChanges()
  usePrinterLink()
  useServedTable()
  useOpenOrder()
  useSaleHold()
  useReceiptCheck()
  useCustomerDisplay(useTill().branchId, useDevices().sendToDisplay)
  return null
}
