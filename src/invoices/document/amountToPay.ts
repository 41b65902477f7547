/*
 * Lays out the closing figure of the paper: a label chosen by the sign of what is due, the amount
 * without its sign, and below it what was credited, paid and left.
 */
import { mm, type PaperParts, type PdfContent } from '@/core/documents'
import { amountDue } from '../shared/amounts'
import { money } from './formats'
import { currencyOf, type InvoiceDocument } from './invoiceDocument'
import { correctionOf } from './labels'

/**
 * In millimetres: the indent from the left, and also handed to `sum`.
 */
const HALF = 89

/** The largest figure of the sheet. What a correction takes off is no money that anybody is asked for. */
export function amountToPay(invoice: InvoiceDocument, { sum }: PaperParts): PdfContent {
  const currency = currencyOf(invoice)
  const due = amountDue(invoice)
  // Zero still reads as a sum to pay. With -123 due, a correction is labelled as a reduction and
  // other invoices as a refund, both showing 123.00.
  const label = due >= 0 ? 'DO ZAPŁATY:' : correctionOf(invoice) ? 'KWOTA ZMNIEJSZENIA:' : 'DO ZWROTU:'
  const { amount_credited: credited, amount_paid: paid, amount_remaining: left } = invoice
  // An invoice paid in full with no credits gets no such line, though it has a paid part.
  const parts = [
    credited > 0 && `Korekty: -${money(credited)} ${currency}`,
    paid > 0 && `Wpłacono: ${money(paid)} ${currency}`,
  ].filter(Boolean)
  return {
    stack: [
      sum(label, money(Math.abs(due)), currency, [], HALF),
      ...((left > 0 || credited > 0) && parts.length > 0
        ? [[...parts, `Pozostało: ${money(left)} ${currency}`].join('  |  ')]
        : []),
    ],
    margin: [mm(HALF), 0, 0, mm(6)],
    unbreakable: true,
  }
}
