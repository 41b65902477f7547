export { generateInvoicePdf } from './document/generateInvoicePdf'
export type { InvoiceDocument, LinkedOrder } from './document/invoiceDocument'
