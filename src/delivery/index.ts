/*
 * The entrance to delivery for other parts of the program: it passes on chosen functions, types
 * and components from the folders below, and wraps two dialogs so that their code is fetched by a
 * dynamic import. The `keyOf` passed on here belongs to bill lines and has nothing to do with the
 * query key of the same name in the connection hook.
 */
import { afterPage } from '@/core/routes'

export { type BillLine, isUnmapped, keyOf, soldUnmapped, type UnmappedLine } from './bill/billLine'
export { readDishes } from './bill/readDishes'
export { readOrdersToRingUp } from './bill/readOrdersToRingUp'
export { settleBill } from './bill/settleBill'
export { openSignIn, useSignedInWindow } from './connection/signInWindow'
export { HubriseImportCategoriesDialog } from './menu/adding/HubriseImportCategoriesDialog'
export { callMenu } from './menu/catalogue/callMenu'
export { describeSync } from './menu/catalogue/syncReport'
export { tellDeliveryMenu } from './menu/tellDeliveryMenu'
export { cancelOrder } from './orders/platformCalls'
export { DeliveryOrderCard } from './orders/DeliveryOrderCard'
export { ForLater } from './orders/Due'
export { OrderHead } from './orders/OrderHead'
export { ToCollect } from './orders/ToCollect'
export { deliveryOrderTables } from './orders/orderStates'
export { deliveryPlatformLabel } from './orders/platforms'
export type { DeliveryOrder } from './orders/readDeliveryOrders'
export { useDeliveryOrders } from './orders/useDeliveryOrders'
export { useDeliveryHistory } from './orders/useOrderReading'
export { readPayloadItems } from './payload/cartItems'
export { readPayloadDetails } from './payload/details'
export type { PendingDeliveryOrder } from './pending/pendingOrder'

/**
 * Importing the sheet statically would load its code together with this module. The second
 * function picks `open` out of the sheet's props.
 */
export const DeliveryPendingSheet = afterPage(
  async () => (await import('./pending/DeliveryPendingSheet')).default,
  ({ open }) => open,
)
/**
 * Takes no such function, as the dialog has no `open` prop: it is open for as long as it is
 * rendered.
 */
export const DeliveryMappingDialog = afterPage(async () => (await import('./mapping/DeliveryMappingDialog')).default)
