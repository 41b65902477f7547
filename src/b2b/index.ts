export { TRADE, tradeOrderPage } from './shared/pages'
