/*
 * Writes the Adnotacje element of an invoice document. The plain yes-or-no marks come straight
 * from the invoice's annotation codes, while exemption, new transport and margin each write either
 * their details or an element saying that they don't apply. The order of the calls is the order of
 * the elements in the document.
 */
import { stop } from './problem'
import type { InvoiceSource } from './source'
import { flag, group, text } from './xmlWriter'

const EXEMPTIONS: Record<string, string> = { ustawa: 'P_19A', dyrektywa: 'P_19B', inna: 'P_19C' }
const MARGINS: Record<string, string> = {
  biura_podrozy: 'P_PMarzy_2',
  towary_uzywane: 'P_PMarzy_3_1',
  dziela_sztuki: 'P_PMarzy_3_2',
  przedmioty_kolekcjonerskie: 'P_PMarzy_3_3',
}

function exemption({ invoice, items, is_exempt_seller }: InvoiceSource): string {
  const exempt = items.filter(({ vat_rate }) => vat_rate === 'zw')
  // The annotation alone is enough to claim an exemption, even without a "zw" line.
  if (exempt.length === 0 && !invoice.annotations?.includes('tax_exempt')) return text('P_19N', 1)
  // a till asks for no basis: who never charges VAT is a small company, anybody else sells what the law exempts
  const isSmallCompany = is_exempt_seller && exempt.length === items.length
  const usual = isSmallCompany ? 'art. 113 ust. 1 i 9 ustawy o VAT' : 'art. 43 ust. 1 ustawy o VAT'
  const basis = invoice.tax_exempt_basis?.trim()
  // The chosen type counts only together with a basis. "dyrektywa" with "art. 135" gives P_19B,
  // but without a basis it gives P_19A and the usual article.
  return text('P_19', 1) + text((basis && EXEMPTIONS[invoice.tax_exempt_type ?? '']) || 'P_19A', basis || usual)
}

function newTransport({ invoice }: InvoiceSource): string {
  if (!invoice.annotations?.includes('wdt_transport')) return text('P_22N', 1)
  // The first measure that yields text wins, so mileage goes before boat hours and those before
  // aircraft hours.
  const use =
    text('P_22B', invoice.wdt_transport_mileage) ||
    text('P_22C', invoice.wdt_transport_boat_hours) ||
    text('P_22D', invoice.wdt_transport_aircraft_hours)
  if (!invoice.wdt_transport_date || !use)
    stop('Podaj na fakturze datę dopuszczenia pojazdu do użytku i jego przebieg albo godziny pracy.')
  return [
    text('P_22', 1),
    flag('P_42_5', false),
    group('NowySrodekTransportu', text('P_22A', invoice.wdt_transport_date), text('P_NrWierszaNST', 1), use),
  ].join('')
}

function margin({ invoice }: InvoiceSource): string {
  if (!invoice.annotations?.includes('margin')) return text('P_PMarzyN', 1)
  const kind = invoice.margin_procedure_type ?? ''
  // Accepts both the word and the element name: biura_podrozy and P_PMarzy_2 lead to the same
  // element. Anything else stops the writing.
  const element = MARGINS[kind] ?? (Object.values(MARGINS).includes(kind) ? kind : null)
  return text('P_PMarzy', 1) + text(element ?? stop('Wybierz na fakturze rodzaj procedury marży.'), 1)
}

export function annotations(source: InvoiceSource): string {
  const { invoice, items } = source
  const has = (code: string) => invoice.annotations?.includes(code) ?? false
  return group(
    'Adnotacje',
    flag('P_16', has('cash_method')),
    flag('P_17', has('self_billing')),
    flag('P_18', has('reverse_charge') || invoice.reverse_charge || items.some(({ vat_rate }) => vat_rate === 'oo')),
    flag('P_18A', has('split_payment')),
    group('Zwolnienie', exemption(source)),
    group('NoweSrodkiTransportu', newTransport(source)),
    flag('P_23', has('triangular')),
    group('PMarzy', margin(source)),
  )
}
