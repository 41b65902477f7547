import { lazy } from 'react'

export { cancelOrder } from './orders/platformCalls'
export { DeliveryOrderCard } from './orders/DeliveryOrderCard'
export { OrderHead } from './orders/OrderHead'
export { deliveryOrderTables } from './orders/orderStates'
export { deliveryPlatformLabel } from './orders/PlatformBadge'
export { type DeliveryOrder, readDeliveryOrders } from './orders/readDeliveryOrders'
export { useDeliveryOrders } from './orders/useDeliveryOrders'

export const DeliveryPendingSheet = lazy(() => import('./pending/DeliveryPendingSheet'))
