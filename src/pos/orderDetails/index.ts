/*
 * Gives out the dialog through a dynamic import handed to `afterPage`, the rest directly.
 */
import { afterPage } from '@/core/routes'

export const POSOrderDetailsDialog = afterPage(async () => (await import('./POSOrderDetailsDialog')).default)
export { DeliveryAddress } from './DeliveryAddress'
export { Deviations } from './Deviations'
export { usePaymentName } from './usePaymentName'
