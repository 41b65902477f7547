export { generateInvoicePdf } from './document/invoicePdf'
export type { InvoiceDocument, LinkedOrder } from './document/invoiceDocument'
export { readOrderInvoice } from './shared/order/orderInvoice'
