/*
 * Builds the optional sections of an invoice's document: delivery address, related documents,
 * seller's contact, KSeF notes, remarks and linked orders. Each function returns a list of blocks
 * that is empty when there is nothing to show, so that no title stands without content. Apart from
 * the KSeF notes, which form a table, they leave it to `linesSection` to drop missing lines.
 */
import type { PdfContent } from '@/core/documents'
import { sectionBand, linesSection, table } from './blocks'
import { day } from './formats'
import type { InvoiceDocument, LinkedOrder } from './invoiceDocument'

/**
 * A country alone makes no section, and it is named only when it is not Poland.
 */
export function delivery({ delivery: place }: InvoiceDocument): PdfContent[] {
  if (!place?.address_l1 && !place?.address_l2) return []
  const { address_l1: first, address_l2: second, country } = place
  return linesSection('ADRES DOSTAWY', 20, [
    first ?? '',
    second ?? '',
    country && country !== 'PL' ? `Kraj: ${country}` : '',
  ])
}

/**
 * The date is printed only together with an order number.
 */
export function relatedDocuments(invoice: InvoiceDocument): PdfContent[] {
  const { order_reference: order, order_date: date, dokumenty_wz: deliveryNotes } = invoice
  return linesSection('DOKUMENTY POWIĄZANE', 20, [
    order && `Nr zamówienia: ${order}${date ? ` z dnia ${day(date)}` : ''}`,
    Boolean(deliveryNotes?.length) && `Dokumenty WZ: ${deliveryNotes!.join(', ')}`,
  ])
}

export const sellerContact = ({ seller_email: email, seller_phone: phone }: InvoiceDocument): PdfContent[] =>
  linesSection('DANE DODATKOWE', 18, [email && `E-mail sprzedawcy: ${email}`, phone && `Telefon sprzedawcy: ${phone}`])

export function ksefNotes({ ksef_notes: all }: InvoiceDocument): PdfContent[] {
  // One half is enough to keep a note; the other is then shown as a dash.
  const notes = (all ?? []).filter(({ key, value }) => key || value)
  if (notes.length === 0) return []
  return [
    sectionBand('NOTATKI KSEF', 24),
    table(
      [{ title: 'Klucz', width: 50 }, { title: 'Wartość' }],
      notes.map(({ key, value }) => [key || '—', value || '—']),
    ),
  ]
}

export const remarks = ({ notes }: InvoiceDocument): PdfContent[] => linesSection('UWAGI', 18, [notes])

/**
 * An order not shipped yet is dated by its creation.
 */
export const linkedOrders = (orders: readonly LinkedOrder[]): PdfContent[] =>
  linesSection(
    'POWIĄZANE ZAMÓWIENIA',
    18,
    orders.map((order) => `Zamówienie nr ${order.order_number} — z dnia ${day(order.shipped_at || order.created_at)}`),
  )
