/*
 * Collects the tax annotations of an invoice as pairs of label and value. Candidates are listed in
 * their printed order with empty values left in, and one filter at the end drops each pair that
 * lacks a label or a value. A new annotation therefore needs no condition of its own, only a value
 * that is falsy when it does not apply.
 */
import { writeExchangeRate } from '../shared/amounts'
import { day } from './formats'
import { currencyOf, type InvoiceDocument } from './invoiceDocument'

/**
 * A code that is not listed here gets an empty label and so vanishes from the document without an
 * error.
 */
const MARKS: Record<string, string> = {
  cash_method: 'P_16 (metoda kasowa)',
  self_billing: 'P_17 (samofakturowanie)',
  reverse_charge: 'P_18 (odwrotne obciążenie)',
  split_payment: 'P_18A (mechanizm podzielonej płatności)',
  tax_exempt: 'Zwolnienie z VAT (P_19)',
  wdt_transport: 'Nowe środki transportu (P_22)',
  triangular: 'P_23 (transakcja trójstronna)',
  margin: 'Procedura marży (PMarży)',
  oss: 'Procedura OSS VAT',
}

/**
 * Two sets of keys are understood, so 'P_PMarzy_3_1' and 'towary_uzywane' print the same words. An
 * unknown key prints nothing.
 */
const MARGIN_PROCEDURES: Record<string, string> = {
  P_PMarzy_2: 'Biura podróży (art. 119)',
  P_PMarzy_3_1: 'Towary używane',
  P_PMarzy_3_2: 'Dzieła sztuki',
  P_PMarzy_3_3: 'Przedmioty kolekcjonerskie i antyki',
  biura_podrozy: 'Biura podróży',
  towary_uzywane: 'Towary używane',
  dziela_sztuki: 'Dzieła sztuki',
  przedmioty_kolekcjonerskie: 'Przedmioty kolekcjonerskie i antyki',
}

type Row = [label: string, value: string]

/**
 * Reverse charge adds a row to an EU sale and changes the wording of the other, is ignored for a
 * sale outside the EU, and stands alone for other kinds.
 */
function transactionRows({ transaction_type: kind, reverse_charge: isReversed }: InvoiceDocument): Row[] {
  if (kind === 'eu')
    return isReversed
      ? [
          ['Odwrotne obciążenie', 'Art. 17 ust. 1 pkt 4'],
          ['WDT', 'Stawka VAT 0%'],
        ]
      : [['WDT', 'Art. 42 ustawy o VAT']]
  if (kind === 'non_eu') return [['Eksport towarów', 'Art. 2 pkt 8, Art. 41 ust. 4-7']]
  return isReversed ? [['Odwrotne obciążenie', 'Reverse charge']] : []
}

/** What the law has an invoice say about the way it is taxed. */
export function annotationsOf(invoice: InvoiceDocument): Row[] {
  const currency = currencyOf(invoice)
  const {
    exchange_rate: rate,
    exchange_rate_day: rateDay,
    wdt_transport_boat_hours: boat,
    wdt_transport_aircraft_hours: aircraft,
  } = invoice
  // Zero counts as absent, so a mileage or a number of hours of 0 is not printed. The rate needs
  // both a foreign currency and a value: EUR at 4.3 with its day gives '1 EUR = 4.3000 PLN
  // (31.12.2026, NBP)'.
  const rows: [label: string | undefined, value: string | null | undefined | false | 0][] = [
    ...(invoice.annotations ?? []).map((code): Row => [MARKS[code] ?? '', 'Tak']),
    ['Podstawa zwolnienia (P_19)', invoice.tax_exempt_basis],
    ['Data dopuszczenia do użytku (P_22A)', invoice.wdt_transport_date && day(invoice.wdt_transport_date)],
    ['Przebieg pojazdu km (P_22B)', invoice.wdt_transport_mileage],
    ['Godziny jednostki pływającej (P_22C)', boat && `${boat} h`],
    ['Godziny statku powietrznego (P_22D)', aircraft && `${aircraft} h`],
    ['Typ procedury marży', MARGIN_PROCEDURES[invoice.margin_procedure_type ?? '']],
    ['TP (powiązania między stronami)', invoice.tp && 'Tak'],
    ['FP (faktura do paragonu)', invoice.fp && 'Tak'],
    ...transactionRows(invoice),
    [
      'Kurs waluty',
      currency !== 'PLN' &&
        rate &&
        `1 ${currency} = ${writeExchangeRate(rate)} PLN${rateDay ? ` (${day(rateDay)}, NBP)` : ''}`,
    ],
  ]
  // Narrows the type as well: what passes is a pair of two filled strings.
  return rows.filter((row): row is Row => Boolean(row[0] && row[1]))
}
