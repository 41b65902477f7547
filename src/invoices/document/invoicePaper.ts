/*
 * Puts the whole paper of an invoice together and returns its bytes. The sections are listed in
 * the order in which they are printed, each built from the invoice and the shared parts. Those
 * that do not apply return an empty list, so none of them needs a condition here. The title of the
 * invoice type also goes into the foot of the page.
 */
import { ensureRoom, writePaper } from '@/core/documents'
import { amountToPay } from './amountToPay'
import { correctedInvoice, details, heading, partiesOf } from './head'
import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'
import { titleOf } from './labels'
import { advances, deposits, items, ratesOfVat } from './lines'
import { remarks } from './remarks'
import { verification, verificationCode } from './verification'

export async function writeInvoice(
  invoice: InvoiceDocument,
  orders: readonly LinkedOrder[],
  /** a data URL */
  logo: string | null,
): Promise<Uint8Array> {
  // Awaited before the writing starts, because the function that lists the sections is synchronous
  // and can only use a finished code.
  const code = await verificationCode(invoice)
  return writePaper(
    {
      title: `Faktura ${invoice.invoice_number}`,
      author: invoice.seller_name ?? '',
      foot: `${titleOf(invoice)} nr ${invoice.invoice_number} — wygenerowano elektronicznie`,
      numbered: true,
      signed: ['Podpis osoby upoważnionej (Sprzedawca)', 'Podpis osoby upoważnionej (Nabywca)'],
    },
    (parts, font) => [
      heading(invoice, parts, logo),
      partiesOf(invoice, parts),
      correctedInvoice(invoice, parts),
      details(invoice, parts),
      items(invoice, parts, font),
      advances(invoice, parts, font),
      ratesOfVat(invoice, parts, font),
      deposits(invoice, parts),
      amountToPay(invoice, parts),
      // so that nobody signs on an empty page
      ensureRoom(45),
      remarks(invoice, orders, parts),
      verification(invoice, code),
    ],
  )
}
