/*
 * Keeps the paths of the trade pages together, built on TRADE so that they follow when it changes.
 */
import { TRADE } from '@/core/tradePages'

export { TRADE, tradeOrderPage } from '@/core/tradePages'
export const NEW_TRADE_ORDER = `${TRADE}/new-order`
export const PRICE_LISTS = `${TRADE}/price-lists`
export const partnerPage = (organizationId: string) => `${TRADE}/partner/${organizationId}`
