import { lazy } from 'react'

export type { ShiftForm } from './opening/OpenShiftDialog'
export { useCashierShift } from './shift/useCashierShift'
export { readUnconfirmed, useManualReport } from './report/fiscal/useManualReport'
export { cashiersOf, readOpenShifts } from './report/useBranchShifts'
export { usePreview } from './report/usePreview'
export { asPin, refusalOfPin, SHORTEST_PIN } from './history/corrections/managerPin'

export const OpenShiftDialog = lazy(() => import('./opening/OpenShiftDialog'))
export const POSOrderHistory = lazy(() => import('./history/POSOrderHistory'))
