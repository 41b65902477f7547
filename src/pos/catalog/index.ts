export type { Category, Product, Variant, VariantAddon, VariantRestriction } from './records/records'
export { formatCategoryPath, grossToNet, netToGross, normalizeForMatch, POS_VAT_RATE_OPTIONS } from './records/values'
export {
  buildVariantReceiptName,
  calculateVariantPrice,
  formatVariantPath,
  formatVariantPriceLabel,
  type SelectedVariant,
  toSelectedVariants,
} from './records/variantPricing'
export { offerOfStep } from './sets/stepOffer'
export { POSProductImageUpload } from './products/picture/POSProductImageUpload'
export type { BranchSettings } from './settings/branch/branchSettings'
export { usePOSBranchSettings } from './settings/branch/usePOSBranchSettings'
export { type PaymentMethod, paymentMethodIcon } from './settings/payments/paymentMethods'
