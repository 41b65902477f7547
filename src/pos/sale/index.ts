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
