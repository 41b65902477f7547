/** Where the orders between companies stand; stock, invoices and other rooms lead there. */
export const TRADE = '/dashboard/warehouse/b2b'
export const tradeOrderPage = (orderId: string) => `${TRADE}/order/${orderId}`
