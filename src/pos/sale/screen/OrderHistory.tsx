import { Suspense } from 'react'
import { POSOrderHistory } from '@/pos/shifts'
import { useStore } from '@/core/store'
import { useWasOpen } from '../controls/useWasOpen'
import { syncToBackend } from '../offline/sendOrders'
import { queueStatus } from '../offline/status'
import { screen, useScreen } from './state'
import { useDevices, useTill } from './TillProvider'

const show = (orderHistoryOpen: boolean) => screen.set({ orderHistoryOpen })

function Sheet() {
  const { branchId } = useTill()
  const { network, printer } = useDevices()
  const isOpen = useScreen((state) => state.orderHistoryOpen)
  const queue = useStore(queueStatus, (status) => status)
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

/** The branch's past orders; costs nothing until somebody looks at them. */
export function OrderHistory() {
  const wasOpen = useWasOpen(useScreen((state) => state.orderHistoryOpen))
  return <Suspense>{wasOpen && <Sheet />}</Suspense>
}
