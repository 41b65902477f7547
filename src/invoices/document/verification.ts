import { ensureRoom, mm, type PdfContent, qrCode } from '@/core/documents'
import type { InvoiceDocument } from './invoiceDocument'

/** The code under which the buyer finds the invoice in KSeF, as a picture; none when it cannot be drawn. */
export const verificationCode = async ({ ksef_verification_url: url }: InvoiceDocument): Promise<string | null> =>
  url ? qrCode(url).catch(() => null) : null

export function verification(invoice: InvoiceDocument, image: string | null): PdfContent[] {
  if (!image) return []
  return [
    // with the signatures below it
    ensureRoom(50),
    {
      unbreakable: true,
      columns: [
        { image, width: mm(28) },
        {
          // until KSeF has given its number, the paper says that it was handed out before
          stack: [invoice.ksef_invoice_reference || 'OFFLINE', 'Zeskanuj, aby zweryfikować w KSeF'],
          margin: [0, mm(10), 0, 0],
        },
      ],
      columnGap: mm(10),
      margin: [0, mm(2), 0, 0],
    },
  ]
}
