export { generateInvoicePdf, type InvoiceDocument } from './document/generateInvoicePdf'
