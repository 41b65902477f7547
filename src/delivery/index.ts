import { lazy } from 'react'

export { type BillLine, isUnmapped, soldUnmapped, type UnmappedLine } from './bill/billLine'
export { readDishes } from './bill/readDishes'
export { readOrdersToRingUp } from './bill/readOrdersToRingUp'
export { settleBill } from './bill/settleBill'
export { openSignIn, useSignedInWindow } from './connection/signInWindow'
export { callMenu } from './menu/catalogue/callMenu'
export { describeSync } from './menu/catalogue/syncReport'
export { tellDeliveryMenu } from './menu/tellDeliveryMenu'
export { cancelOrder } from './orders/platformCalls'
export { DeliveryOrderCard } from './orders/DeliveryOrderCard'
export { OrderHead } from './orders/OrderHead'
export { deliveryOrderTables } from './orders/orderStates'
export { deliveryPlatformLabel } from './orders/platforms'
export type { DeliveryOrder } from './orders/readDeliveryOrders'
export { useDeliveryOrders } from './orders/useDeliveryOrders'
export { useDeliveryHistory } from './orders/useOrderReading'
export { readPayloadItems } from './payload/cartItems'
export { readPayloadDetails } from './payload/details'
export type { PendingDeliveryOrder } from './pending/pendingOrder'

export const DeliveryPendingSheet = lazy(() => import('./pending/DeliveryPendingSheet'))
export const DeliveryMappingDialog = lazy(() => import('./mapping/DeliveryMappingDialog'))
export const HubriseImportCategoriesDialog = lazy(async () => ({
  default: (await import('./menu/adding/HubriseImportCategoriesDialog')).HubriseImportCategoriesDialog,
}))
