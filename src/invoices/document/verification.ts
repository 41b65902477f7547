import { ensureRoom, mm, type PdfContent, qrCode } from '@/core/documents'
import { ksefNumberOf } from './head'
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
          stack: [ksefNumberOf(invoice) || 'KSeF', 'Zeskanuj aby zweryfikować w KSeF'],
          margin: [0, mm(10), 0, 0],
        },
      ],
      columnGap: mm(10),
      margin: [0, mm(2), 0, 0],
    },
  ]
}
