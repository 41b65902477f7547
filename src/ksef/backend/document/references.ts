/*
 * Writes the references to other invoices: the one that a correction corrects and the advances
 * that a final invoice settles. Both go through numberOf, which either yields a KSeF number, says
 * that there is none, or throws because one is still to come. AwaitedNumber is kept apart from
 * DocumentProblem so that a caller can tell waiting from data that someone must mend.
 */
import { formerBuyer } from './parties'
import { stop } from './problem'
import type { InvoiceSource, NamedInvoice } from './source'
import { amount, group, text } from './xmlWriter'

/**
 * The hyphen between the two groups of six is optional; the letters must be capitals.
 */
const KSEF_NUMBER = /^\d{10}-20\d{6}-[\dA-F]{6}-?[\dA-F]{6}-[\dA-F]{2}$/

/** Another invoice that has no number yet, but gets one. */
export class AwaitedNumber extends Error {}

const numberOf = ({ ksef_number, lacks, invoice_number }: NamedInvoice): string | null => {
  // A well-formed number wins even where the invoice is marked as lacking one. Null is left for an
  // invoice that will not get one, and the callers then write the NrKSeFN or NrKSeFZN mark.
  if (KSEF_NUMBER.test(ksef_number ?? '')) return ksef_number
  if (lacks === 'number') throw new AwaitedNumber(`Czeka, aż faktura ${invoice_number} dostanie numer KSeF.`)
  if (lacks === 'sending')
    throw new AwaitedNumber(`Wyślij najpierw do KSeF fakturę ${invoice_number}. Ta pójdzie potem sama.`)
  return null
}

export function correction(source: InvoiceSource): string {
  const { invoice, items } = source
  if (!invoice.invoice_type.startsWith('KOR')) return ''
  // When the corrected invoice is not on record, the details kept on the correction stand in. With
  // lacks set to null they never cause a wait, and the currency cannot be compared.
  const corrected = source.corrected ?? {
    invoice_number: invoice.corrected_invoice_number ?? '',
    invoice_date: invoice.corrected_invoice_date ?? '',
    ksef_number: invoice.corrected_ksef_number,
    lacks: null,
  }
  if (!corrected.invoice_number || !corrected.invoice_date)
    stop('Korekta nie mówi, którą fakturę poprawia. Wystaw ją jeszcze raz, zaczynając od poprawianej faktury.')
  if (source.corrected && source.corrected.currency_code !== invoice.currency_code)
    stop(`Korekta musi być w walucie poprawianej faktury (${source.corrected.currency_code}).`)
  const number = numberOf(corrected)
  // Only lines of the former state count. If they came to 1000.00 and earlier advances to 300.00,
  // P_15ZK is 700.00; a plain KOR leaves the element out.
  const before = items.reduce((sum, item) => sum + (item.before_correction ? item.amount_gross : 0), 0)
  return [
    text('PrzyczynaKorekty', invoice.correction_reason),
    group(
      'DaneFaKorygowanej',
      text('DataWystFaKorygowanej', corrected.invoice_date),
      text('NrFaKorygowanej', corrected.invoice_number),
      number ? text('NrKSeF', 1) + text('NrKSeFFaKorygowanej', number) : text('NrKSeFN', 1),
    ),
    formerBuyer(source),
    invoice.invoice_type !== 'KOR' && amount('P_15ZK', before - source.corrected_advances),
  ]
    .filter(Boolean)
    .join('')
}

/** The advance invoices that a final one takes off, each once. */
export function settledAdvances({ invoice, advances }: InvoiceSource): string[] {
  const stated = invoice.advance_invoice_ksef_number?.trim() ?? ''
  // An advance has a row for each of its VAT rates, so rows are merged by invoice number. Without
  // this an advance with two rates would be named twice.
  const named = [...new Map(advances.map((advance) => [advance.invoice_number, advance])).values()]
  const written = named.map((advance) => {
    const number = numberOf(advance)
    return number
      ? text('NrKSeFFaZaliczkowej', number)
      : text('NrKSeFZN', 1) + text('NrFaZaliczkowej', advance.invoice_number)
  })
  // The number typed on the invoice is a fallback for when no advances are recorded. One that is
  // not shaped like a KSeF number is written as an ordinary invoice number.
  if (written.length === 0 && stated && invoice.invoice_type.endsWith('ROZ'))
    written.push(
      KSEF_NUMBER.test(stated)
        ? text('NrKSeFFaZaliczkowej', stated)
        : text('NrKSeFZN', 1) + text('NrFaZaliczkowej', stated),
    )
  return written.map((advance) => group('FakturaZaliczkowa', advance))
}
