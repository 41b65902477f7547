import { lazy } from 'react'

export const POSOrderDetailsDialog = lazy(() => import('./POSOrderDetailsDialog'))
export { DeliveryAddress } from './DeliveryAddress'
export { Deviations } from './Deviations'
export { usePaymentName } from './usePaymentName'
