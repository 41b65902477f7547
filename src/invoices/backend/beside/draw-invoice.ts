/*
 * Draws an invoice to PDF bytes. The font reader is registered on import, so it is in place before
 * the first drawing.
 */
import { readFont } from '#backend/web/fonts'
import { readFontsBy } from '@/core/documents'
import type { InvoiceDocument } from '../../document/invoiceDocument'
import { writeInvoice } from '../../document/invoicePaper'

readFontsBy(readFont)

interface Told {
  invoice: InvoiceDocument
  logo: { type: string; content: Uint8Array } | null
}

export default async function drawInvoice({ invoice, logo }: Told): Promise<Uint8Array> {
  const picture = logo && `data:${logo.type};base64,${Buffer.from(logo.content).toString('base64')}`
  // not every kind of PNG and JPEG can be put into a document
  return writeInvoice(invoice, [], picture).catch((failure: unknown) => {
    // Without a logo a second try would be the same, so the failure goes to the caller.
    if (!picture) throw failure
    return writeInvoice(invoice, [], null)
  })
}
