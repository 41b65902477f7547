export type { CartLine, CartLineAddon, DepositItem, PackagingFeeItem } from './records/cartLine'
export { computeDeposits, computePackagingFees } from './records/charges'
export { type CreatePosOrderResult, isUuid, type OrderItemInput, type OrderPaymentInput } from './records/orderPayload'
export type { SaleStartData } from './records/startData'
