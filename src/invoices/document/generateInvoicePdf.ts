import type { Row } from '@/core/client/tables'

/** An invoice with all that its document shows. */
export type InvoiceDocument = Row<'invoices'> & {
  contractor: Row<'contractors'> | null
  branch: Row<'branches'> | null
  items: Row<'invoice_items'>[]
}

/** The bytes of the invoice's A4 document; nothing while its layout does not stand yet. */
export const generateInvoicePdf = (_invoice: InvoiceDocument | null): Promise<Uint8Array | null> =>
  Promise.resolve(null)
