/*
 * Lays out the top of an invoice as blocks: title and number, with the logo if there is one, then
 * the kind of correction on the left and the KSeF number or place of issue on the right, closed by
 * a line across the page.
 */
import { mm, type PdfBlock, type PdfContent } from '@/core/documents'
import { BORDER, WIDTH } from './blocks'
import type { InvoiceDocument } from './invoiceDocument'
import { correctionOf, titleOf } from './labels'
import type { Logo } from './logo'

/** What buyers look an invoice up by; until KSeF has given it, the reference under which the invoice was sent. */
export const ksefNumberOf = (invoice: InvoiceDocument): string | null =>
  invoice.ksef_invoice_reference || invoice.ksef_reference_number

export function heading(invoice: InvoiceDocument, logo: Logo | null): PdfContent[] {
  const ksefNumber = ksefNumberOf(invoice)
  // The place of issue is shown only while there is no KSeF number or reference.
  const place = ksefNumber ? `KSeF: ${ksefNumber}` : invoice.place_of_issue && `Miejsce: ${invoice.place_of_issue}`
  const title: PdfBlock = { text: titleOf(invoice), bold: true, fontSize: 14 }
  // Kept apart from its margin, which depends on the layout chosen below: under the title beside a
  // logo, or at the right of the title without one, lowered a little because its type is smaller.
  const number: PdfBlock = { text: invoice.invoice_number, bold: true, fontSize: 10 }
  return [
    logo
      ? {
          columns: [
            { stack: [title, { ...number, margin: [0, mm(1), 0, 0] }] },
            { image: logo.data, width: mm(logo.width), height: mm(logo.height) },
          ],
        }
      : { columns: [title, { ...number, width: 'auto', margin: [0, mm(1.2), 0, 0] }] },
    {
      columns: [
        { text: correctionOf(invoice) ?? '', fontSize: 8, width: 'auto' },
        { text: place || '', alignment: 'right' },
      ],
      margin: [0, mm(2), 0, mm(1.5)],
    },
    { canvas: [{ type: 'line', x1: 0, y1: 0, x2: mm(WIDTH), y2: 0, lineWidth: mm(0.3), lineColor: BORDER }] },
  ]
}
