/*
 * Gathers the entry points of the KSeF feature for the rest of the program. KsefTab alone goes
 * through a dynamic import, so its code loads when it is first needed.
 */
import { lazyWithReload } from '@/core/routes'

export { officialInvoicePdf } from './actions/officialInvoicePdf'
export { KsefStatusBadge } from './status/KsefStatusBadge'
export { offerToSend } from './actions/offerToSend'
export { InvoiceKsef } from './actions/InvoiceKsef'
export { useEnvironment } from './actions/useEnvironment'
export { answered } from './answered'
export { sellerOf } from './settings/ksefSeller'
export { useKsefNote } from './settings/useKsefNote'
export const KsefTab = lazyWithReload(() => import('./settings/KsefTab'))
export { useCredentials } from './useCredentials'
