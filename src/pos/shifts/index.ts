/*
 * Gathers what other parts of the app use from the shifts, and loads the two large components by
 * dynamic import. `ShiftForm` is exported as a type only, so it does not pull the dialog in.
 */
import { afterPage } from '@/core/routes'

export type { ShiftForm } from './opening/OpenShiftDialog'
export { useCashierShift } from './shift/useCashierShift'
export { readUnconfirmed, useManualReport } from './report/fiscal/useManualReport'
export { cashiersOf, readOpenShifts } from './report/useBranchShifts'
export { usePreview } from './report/usePreview'
export { asPin, refusalOfPin, SHORTEST_PIN } from './history/corrections/managerPin'

/**
 * The second function reads `open` from the component's props.
 */
export const OpenShiftDialog = afterPage(
  async () => (await import('./opening/OpenShiftDialog')).default,
  ({ open }) => open,
)
export const POSOrderHistory = afterPage(
  async () => (await import('./history/POSOrderHistory')).default,
  ({ open }) => open,
)
