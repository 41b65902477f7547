/*
 * Gathers what the rest of the till needs for card terminals and payment apps, so that callers
 * import from one place. It creates the handles of the two native plugins and passes on the
 * helpers and types of the neighbouring modules. Those modules must not import the handles from
 * here, since that would close an import circle; installedApps and scan call `plugin` themselves.
 */
import { plugin } from '@/core/native'

/**
 * The PURE mark lets a bundler drop the call when nobody uses the handle; without it the call
 * would count as a side effect and stay in the bundle.
 */
export const EServiceTerminal = /* @__PURE__ */ plugin('EServiceTerminal')
export const GPTomApp2App = /* @__PURE__ */ plugin('GPTomApp2App')

export { normalizeIpAddress } from './address'
export { fromGrosze, toApp2AppAmount, toEServiceAmount } from './amounts'
export type {
  CertificationTest,
  EServiceTerminalEvents,
  TerminalAnswer,
  TerminalQuestion,
  TerminalResult,
  TerminalSummary,
} from './eServiceTerminal'
export { findInstalledPaymentApps, type InstalledPaymentApp } from './installedApps'
export {
  APP_TRANSACTION,
  type AppBatch,
  type AppBrand,
  type AppEnvironment,
  type AppRequest,
  type AppResult,
  type TerminalPaymentMethod,
} from './paymentApp'
export { buildTerminalPrintoutLines, sanitizePrintoutLines } from './printout'
export { type FoundTerminal, scanEServiceTerminals } from './scan'
export { getApp2AppResultMessage, getEServiceErrorMessage, getEServiceStatusLabel } from './words'
