/** What other rooms' backends count an invoice by. */
export { sumByVatRate } from '../shared/amounts'
