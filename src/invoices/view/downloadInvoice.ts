/*
 * Builds the invoice PDF and saves it, turning any failure into a notification instead of a
 * rejected promise.
 */
import { saveFile } from '@/core/files'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { buildInvoicePdfBlob } from '../document/buildInvoicePdfBlob'
import type { LinkedOrders, ShownInvoice } from './useInvoice'

export async function downloadInvoice(invoice: ShownInvoice, orders: LinkedOrders): Promise<void> {
  try {
    const pdf = await buildInvoicePdfBlob(invoice, orders)
    // Characters that file names cannot hold become underscores: `A/12` is saved as
    // `faktura-A_12.pdf`.
    if (pdf) saveFile(pdf, `faktura-${invoice.invoice_number.replace(/[/\\:*?"<>|]/g, '_')}.pdf`)
  } catch (error) {
    console.error(error)
    notify.error((error as Error).message || translate('invoiceDetails.pdfFailed'))
  }
}
