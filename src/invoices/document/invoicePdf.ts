import { createPdfDocument, finishPdfDocument, loadPdfFont, mm, type PdfContent } from '@/core/documents'
import { delivery, ksefNotes, linkedOrders, relatedDocuments, remarks, sellerContact } from './additions'
import { amountDue, deposits, items, vatSummary } from './amounts'
import { annotations } from './annotations'
import { ensureRoom } from './blocks'
import { correctedInvoice, details } from './details'
import { heading } from './heading'
import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'
import { titleOf } from './labels'
import { loadLogo } from './logo'
import { parties } from './parties'
import { payment } from './payment'
import { SIGNING_ROOM, signatureLine, signatures } from './signatures'
import { verification, verificationCode } from './verification'

const footer = (invoice: InvoiceDocument, page: number, pages: number): PdfContent => ({
  columns: [
    { text: '', width: '*' },
    { text: `${titleOf(invoice)} nr ${invoice.invoice_number} — wygenerowano elektronicznie`, width: 'auto' },
    { text: `Strona ${page} z ${pages}`, width: '*', alignment: 'right' },
  ],
  fontSize: 6,
  color: '#969696',
  margin: [mm(12), mm(8.4), mm(12), 0],
})

/** The bytes of the invoice's A4 document, drawn on this device; nothing without an invoice. */
export async function generateInvoicePdf(
  invoice: InvoiceDocument | null,
  orders: readonly LinkedOrder[] = [],
): Promise<Uint8Array | null> {
  if (!invoice) return null
  const document = createPdfDocument()
  const [logo, code] = await Promise.all([
    loadLogo(invoice.branch?.logo_url ?? null),
    verificationCode(invoice),
    loadPdfFont(document),
  ])

  let end = 0
  const draw = (line: number) =>
    finishPdfDocument(document, {
      title: `Faktura ${invoice.invoice_number}`,
      author: invoice.branch?.company_legal_name || invoice.branch?.name || '',
      margins: [mm(12), mm(12), mm(12), mm(20)],
      style: { fontSize: 7, color: '#343a40' },
      content: [
        heading(invoice, logo),
        parties(invoice),
        correctedInvoice(invoice),
        details(invoice),
        items(invoice),
        vatSummary(invoice),
        deposits(invoice),
        amountDue(invoice),
        payment(invoice),
        delivery(invoice),
        relatedDocuments(invoice),
        sellerContact(invoice),
        ksefNotes(invoice),
        annotations(invoice),
        remarks(invoice),
        linkedOrders(orders),
        verification(invoice, code),
        ensureRoom(SIGNING_ROOM),
      ],
      footer: (page, pages) => [...(page === pages ? signatures(line) : []), footer(invoice, page, pages)],
      onBlock: (top) => (end = top),
    })

  const usual = signatureLine(0)
  const drawn = await draw(usual)
  // only now it is known how far down the last page is written
  const line = signatureLine(end)
  return line === usual ? drawn : draw(line)
}
