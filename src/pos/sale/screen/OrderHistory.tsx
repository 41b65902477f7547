/*
 * Connects the shared order history to this till: the open flag comes from the screen's state, the
 * printer and network from the devices, the waiting sales from the offline queue.
 */
import { POSOrderHistory } from '@/pos/shifts'
import { useStore } from '@/core/store'
import { syncToBackend } from '../offline/sendOrders'
import { queueStatus } from '../offline/status'
import { screen, useScreen } from './state'
import { useDevices, useTill } from './TillProvider'

/**
 * Stands outside the component, so the handler keeps one identity across renders.
 */
const show = (orderHistoryOpen: boolean) => screen.set({ orderHistoryOpen })

/** The branch's past orders; nothing is read until somebody looks at them. */
export function OrderHistory() {
  const { branchId } = useTill()
  const { network, printer } = useDevices()
  const isOpen = useScreen((state) => state.orderHistoryOpen)
  const queue = useStore(queueStatus, (status) => status)
  // Both must hold: a device can be online while the backend doesn't answer.
  const isBackendReachable = network.isOnline && network.isBackendReachable
  return (
    <POSOrderHistory
      open={isOpen}
      onOpenChange={show}
      branchId={branchId}
      printer={printer}
      offlineSyncStatus={{ ...queue, isBackendReachable, syncToBackend }}
    />
  )
}
