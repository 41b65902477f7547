/*
 * Builds the section that names the corrected invoice and the grid of basic facts: dates,
 * currency, payment and the optional period and customer number. The facts are first made into a
 * flat list of cells and then paired into rows of two, so an optional fact moves those after it
 * along.
 */
import type { PdfBlock, PdfContent } from '@/core/documents'
import { sectionBand, grid, linesSection } from './blocks'
import { day } from './formats'
import { currencyOf, type InvoiceDocument } from './invoiceDocument'
import { correctionOf, paymentMethodOf, paymentStatusOf } from './labels'

/** Which invoice a correction changes, and why. */
export function correctedInvoice(invoice: InvoiceDocument): PdfContent[] {
  // Both are needed: an invoice type that corrects, and a link to the invoice it changes.
  if (!correctionOf(invoice) || !invoice.corrected_invoice_id) return []
  const { corrected_invoice_number: number, corrected_invoice_date: date, corrected_ksef_number: ksef } = invoice
  return linesSection('FAKTURA KORYGUJĄCA DO', 30, [
    number && `Nr: ${number}${date ? ` z dnia ${day(date)}` : ''}`,
    ksef && `KSeF: ${ksef}`,
    invoice.correction_reason && `Przyczyna: ${invoice.correction_reason}`,
  ])
}

export function details(invoice: InvoiceDocument): PdfContent[] {
  const { okres_od: from, okres_do: to, nr_klienta: customer } = invoice
  // One end of the period is enough to show it; the missing end prints as a dash.
  const cells = [
    ['Data wystawienia', day(invoice.invoice_date)],
    ['Data sprzedaży', day(invoice.sale_date)],
    ['Termin płatności', day(invoice.due_date)],
    ['Waluta', currencyOf(invoice)],
    ['Forma płatności', paymentMethodOf(invoice)],
    ['Status', paymentStatusOf(invoice)],
    ...(from || to ? [['Okres', `${day(from)} – ${day(to)}`]] : []),
    ...(customer ? [['Nr klienta', customer]] : []),
  ].map(([label, value]): PdfBlock => ({ text: [{ text: `${label}: `, bold: true }, value!] }))
  // Rows need two cells. Six facts and a period make seven, so an empty eighth completes the
  // fourth row.
  if (cells.length % 2 === 1) cells.push({ text: '' })
  // Each even index takes its right-hand neighbour along; odd ones add nothing.
  const rows = cells.flatMap((cell, index) => (index % 2 === 0 ? [[cell, cells[index + 1]!]] : []))
  return [
    sectionBand('SZCZEGÓŁY FAKTURY', 30),
    {
      table: { widths: ['*', '*'], body: rows },
      layout: grid,
    },
  ]
}
