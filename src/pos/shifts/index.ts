import { lazy } from 'react'

export { CashierPinLogin } from './cashier/CashierPinLogin'
export { asPin, refusalOfPin, SHORTEST_PIN } from './history/corrections/managerPin'
export type { OfflineSyncStatus } from './history/SyncBlock'

export const POSOrderHistory = lazy(() => import('./history/POSOrderHistory'))
export { OpenShiftDialog, type OpenShiftDialogProps, type ShiftForm } from './opening/OpenShiftDialog'
export { useCashierShift } from './shift/useCashierShift'
