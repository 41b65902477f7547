export {
  addonCharge,
  type CartLine,
  type CartLineAddon,
  type DepositItem,
  lineTotal,
  type PackagingFeeItem,
  type SetSelection,
  unitPriceOf,
} from './records/cartLine'
export { type ChargeLinks, chargeLinksOf, computeDeposits, computePackagingFees } from './records/charges'
export {
  type CreatePosOrderResult,
  type InventoryWarning,
  isUuid,
  type KitchenItemInput,
  type OrderDetails,
  type OrderItemInput,
  type OrderPaymentInput,
  toKitchenItem,
  toOrderItems,
} from './records/orderPayload'
export { changeOf, type LoyaltyRewardTerms, type SaleAmounts, saleAmounts, type SaleToPay } from './records/saleAmounts'
export type {
  SaleDiscount,
  SalePaymentMethod,
  SaleProduct,
  SaleSet,
  SaleSetStep,
  SaleStartData,
} from './records/startData'
export type { DeliveryOrderMeta } from './cart/state'
export { metaOf } from './delivery/platformOrders'
export { readSentItems, type SentItem } from './delivery/sentItems'
export { toCartLines } from './delivery/toCartLines'
export type { PendingDeliveryOrder } from './delivery/useDeliveryDashboard'
export { formatElapsedShort } from './formats/elapsed'
