export { isBranchChannelEnabled, useBranchChannel } from './branchChannel/branchChannel'
export { removeDisplayFile, storeDisplayFile } from './customerDisplay/displayFiles'
export { displayAddress, useDisplaySecret } from './customerDisplay/displaySecret'
export { DISPLAY_THEMES, type DisplayThemeKey } from './customerDisplay/displayThemes'
export {
  type DisplayConfig,
  type DisplayMedia,
  type NewDisplayMedia,
  useCustomerDisplayConfig,
} from './customerDisplay/useCustomerDisplayConfig'
export type { CustomerDisplayNews } from './customerDisplay/messages'
export { useCustomerDisplayBroadcast } from './customerDisplay/useCustomerDisplayBroadcast'
export { OrderNotices } from './notices/OrderNotices'
export { MoreWait, TopBand, useStrip } from './notices/TopBand'
export { useKnownTable, usePayKnownBill, useSeatGuests } from './tables/useTables'
export { useShowTables } from './useShowTables'
export { useKeptHall } from './waiter/useKeptHall'
export { POSContractorPicker } from './invoiceBuyer/POSContractorPicker'
export { PrivateBuyerFields } from './invoiceBuyer/PrivateBuyerFields'
export type { PickedContractor } from './invoiceBuyer/useContractors'
