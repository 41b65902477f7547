export const TRADE = '/dashboard/warehouse/b2b'
export const NEW_TRADE_ORDER = `${TRADE}/new-order`
export const PRICE_LISTS = `${TRADE}/price-lists`
export const tradeOrderPage = (orderId: string) => `${TRADE}/order/${orderId}`
export const partnerPage = (organizationId: string) => `${TRADE}/partner/${organizationId}`
