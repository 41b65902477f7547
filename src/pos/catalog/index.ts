export type {
  Category,
  LinkTarget,
  PriceType,
  PricingMode,
  Product,
  ProductType,
  Variant,
  VariantAddon,
  VariantRestriction,
  VatRate,
} from './records/records'
export {
  clampVatRate,
  formatCategoryPath,
  formatFee,
  formatPln,
  grossToNet,
  netToGross,
  normalizeForMatch,
  POS_VAT_RATE_OPTIONS,
} from './records/values'
export {
  buildVariantReceiptName,
  calculateVariantPrice,
  type ChosenVariant,
  formatVariantPath,
  formatVariantPriceLabel,
  type PriceBreakdown,
  type SelectedVariant,
  toSelectedVariants,
} from './records/variantPricing'
export { type CategoryEntry, categoryWithDescendants, offeredCategories, useCategories } from './records/categories'
export type { SavedProduct } from './records/savedProduct'
export { InventoryLinksEditor } from './products/links/InventoryLinksEditor'
export { POSProductImageUpload } from './products/picture/POSProductImageUpload'
export type { PosRights } from './permissions/posRights'
export { PosSubmoduleGuard } from './permissions/PosSubmoduleGuard'
export { usePosPermissions } from './permissions/usePosPermissions'
export type { BranchSettings } from './settings/branch/branchSettings'
export { usePOSBranchSettings } from './settings/branch/usePOSBranchSettings'
export { isSystemPaymentMethod, type PaymentMethod, paymentMethodIcon } from './settings/payments/paymentMethods'
