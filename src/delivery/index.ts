import { lazy } from 'react'

export { cancelOrder } from './orders/platformCalls'
export { DeliveryOrderCard } from './orders/DeliveryOrderCard'
export { OrderHead } from './orders/OrderHead'
export { deliveryOrderTables } from './orders/orderStates'
export { deliveryPlatformLabel } from './orders/platforms'
export { type DeliveryOrder, readDeliveryOrders } from './orders/readDeliveryOrders'
export { useDeliveryOrders } from './orders/useDeliveryOrders'
export { useDeliveryHistory } from './orders/useOrderReading'
export { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from './payload/entries'
export { hubriseItems, readPlatformItems } from './payload/platformItems'
export { readSentItems } from './payload/sentItems'
export type { PendingDeliveryOrder } from './pending/pendingOrder'

export const DeliveryPendingSheet = lazy(() => import('./pending/DeliveryPendingSheet'))
