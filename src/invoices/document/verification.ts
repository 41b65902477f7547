import { mm, type PdfContent, qrCode } from '@/core/documents'
import { ensureRoom } from './blocks'
import { ksefNumberOf } from './heading'
import type { InvoiceDocument } from './invoiceDocument'

/** The code under which the buyer finds the invoice in KSeF, as a picture; none when it cannot be drawn. */
export const verificationCode = async ({ ksef_verification_url: url }: InvoiceDocument): Promise<string | null> =>
  url ? qrCode(url).catch(() => null) : null

export function verification(invoice: InvoiceDocument, image: string | null): PdfContent[] {
  if (!image) return []
  return [
    ensureRoom(40),
    {
      columns: [
        { image, width: mm(28) },
        {
          stack: [
            ksefNumberOf(invoice) || 'KSeF',
            { text: 'Zeskanuj aby zweryfikować w KSeF', fontSize: 6, margin: [0, mm(2), 0, 0] },
          ],
          margin: [0, mm(6), 0, 0],
        },
      ],
      columnGap: mm(4),
      margin: [0, mm(5.5), 0, 0],
    },
  ]
}
