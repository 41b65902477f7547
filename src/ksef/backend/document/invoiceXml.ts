/*
 * Assembles one XML string from an InvoiceSource that has already been read, without any database
 * access of its own. The entry function builds the header, then seller, buyer, the Fa body and the
 * footer, and the helpers each return a finished fragment, or an empty one where the invoice has
 * nothing to say. Totals are regrouped from rates to the document's own sums before they are
 * written. Any helper may throw, so the caller gets either a whole document or an exception, never
 * a partial string.
 */
import { round2 } from '@/core/money'
import { sumByVatRate } from '@/invoices/backend/sums'
import { annotations } from './annotations'
import { isAdvance, order, saleLines } from './lines'
import { buyer, seller } from './parties'
import { payment, settlement } from './payment'
import { stop } from './problem'
import { documentRate, SUMS, SUMS_WITH_POLISH_VAT } from './rates'
import { correction, settledAdvances } from './references'
import type { InvoiceSource } from './source'
import { amount, decimal, group, text, tidy } from './xmlWriter'

/** The sums of each rate, which come to the invoice's own. */
function sums(source: InvoiceSource): string {
  const { invoice, items, advances } = source
  const totals = new Map<string, { net: number; vat: number; gross: number }>()
  for (const rate of sumByVatRate({ items, advances })) {
    // Several rates can share one sum, so amounts are added up and not overwritten. On a plain
    // domestic invoice 8 and 7 both map to '2', so nets of 100 and 50 come out as one P_13_2 of
    // 150.
    const { sum } = documentRate(rate.vat_rate, source)
    const { net, vat, gross } = totals.get(sum) ?? { net: 0, vat: 0, gross: 0 }
    totals.set(sum, { net: net + rate.amount_net, vat: vat + rate.amount_vat, gross: gross + rate.amount_gross })
  }
  const isForeign = invoice.currency_code !== 'PLN'
  // Walking SUMS and not the map fixes the order of the elements, whatever order the rates came
  // in. A sum that no rate fell into is left out, while one that adds up to zero is still passed
  // on.
  return SUMS.flatMap((sum) => {
    const total = totals.get(sum)
    if (!total) return []
    const { net, vat, gross } = total
    // a margin is taxed inside the price
    if (sum === '11') return amount('P_13_11', gross)
    // Sums 6_1 to 10 carry a net amount and no VAT element. Sum 5 goes on to the branch below,
    // since its VAT is written too.
    if (!SUMS_WITH_POLISH_VAT.includes(sum) && sum !== '5') return amount(`P_13_${sum}`, net)
    // Zero VAT needs no rate, so a foreign invoice without VAT gets through. Past this check the
    // fallback to 0 below can only multiply a VAT of zero: 23.00 at a rate of 4.25 gives 97.75.
    if (isForeign && vat && !invoice.exchange_rate)
      stop(`Podaj na fakturze kurs waluty ${invoice.currency_code}: VAT musi być też w złotych.`)
    return [
      amount(`P_13_${sum}`, net),
      amount(`P_14_${sum}`, vat),
      isForeign && sum !== '5' ? amount(`P_14_${sum}W`, round2(vat * (invoice.exchange_rate ?? 0))) : '',
    ]
  }).join('')
}

function dates({ invoice }: InvoiceSource): string {
  // A period needs both its ends; with only one of them the sale date is used, and that only where
  // it differs from the invoice date.
  if (invoice.okres_od && invoice.okres_do)
    return group('OkresFa', text('P_6_Od', invoice.okres_od), text('P_6_Do', invoice.okres_do))
  return text('P_6', invoice.sale_date !== invoice.invoice_date && invoice.sale_date)
}

/** What the seller adds in words. A value that is too long goes on in another one. */
function descriptions({ invoice }: InvoiceSource): string[] {
  const { address_l1, address_l2 } = invoice.delivery ?? {}
  const place = [address_l1, address_l2].filter(Boolean).join(', ')
  // The pattern cuts a value of 600 characters into 250, 250 and 100, each under the same key. The
  // u flag counts whole code points, so no surrogate pair is split. An empty value matches
  // nothing, which drops the entry, so an invoice without a delivery address needs no check of its
  // own.
  return [...(invoice.ksef_notes ?? []), { key: 'Adres dostawy', value: place }].flatMap(({ key, value }) =>
    (tidy(value, Infinity).match(/.{1,250}/gu) ?? []).map((part) =>
      group('DodatkowyOpis', text('Klucz', key || 'Uwaga'), text('Wartosc', part)),
    ),
  )
}

const orderReference = ({ invoice }: InvoiceSource) =>
  group(
    'WarunkiTransakcji',
    group('Zamowienia', text('DataZamowienia', invoice.order_date), text('NrZamowienia', invoice.order_reference)),
  )

function footer({ branch }: InvoiceSource): string {
  // Punctuation and spaces go first, then the length decides: a number of any other length is left
  // out and does not stop the invoice.
  const [krs, regon] = [branch.company_krs, branch.company_regon].map((number) => (number ?? '').replace(/\D/g, ''))
  return group(
    'Stopka',
    group(
      'Rejestry',
      /^\d{10}$/.test(krs!) && text('KRS', krs),
      /^(\d{9}|\d{14})$/.test(regon!) && text('REGON', regon),
    ),
  )
}

/** The invoice as KSeF takes it, structure FA(3). Fails with a DocumentProblem or an AwaitedNumber. */
export function writeInvoiceXml(source: InvoiceSource, writtenAt: Date): string {
  const { invoice } = source
  const header = [
    '<KodFormularza kodSystemowy="FA (3)" wersjaSchemy="1-0E">FA</KodFormularza>',
    text('WariantFormularza', 3),
    text('DataWytworzeniaFa', writtenAt.toISOString()),
    text('SystemInfo', 'Kelmora'),
  ]
  // The arguments stand in the order in which the elements appear, so moving one moves it in the
  // document. An advance in a foreign currency states its exchange rate here because it has no
  // sale lines, which otherwise carry the rate one by one.
  const fa = group(
    'Fa',
    text('KodWaluty', invoice.currency_code),
    text('P_1', invoice.invoice_date),
    text('P_1M', invoice.place_of_issue),
    text('P_2', invoice.invoice_number),
    (invoice.dokumenty_wz ?? []).map((number) => text('WZ', number)),
    dates(source),
    sums(source),
    amount('P_15', invoice.amount_gross),
    isAdvance(source) && invoice.currency_code !== 'PLN' && decimal('KursWalutyZ', invoice.exchange_rate, 6),
    annotations(source),
    text('RodzajFaktury', invoice.invoice_type),
    correction(source),
    invoice.fp && text('FP', 1),
    invoice.tp && text('TP', 1),
    descriptions(source),
    settledAdvances(source),
    saleLines(source),
    settlement(source),
    payment(source),
    orderReference(source),
    order(source),
  )
  return (
    '<?xml version="1.0" encoding="UTF-8"?>\n' +
    `<Faktura xmlns="http://crd.gov.pl/wzor/2025/06/25/13775/">${group('Naglowek', header)}${seller(source)}${buyer(source)}${fa}${footer(source)}</Faktura>`
  )
}
