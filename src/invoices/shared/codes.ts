import type { Row } from '@/core/client/tables'

export type InvoiceType = Row<'invoices'>['invoice_type']

export const INVOICE_TYPES = ['VAT', 'PRO', 'KOR', 'ZAL', 'ROZ', 'KOR_ZAL', 'KOR_ROZ'] as const

export const isCorrection = (type: string): boolean => type.startsWith('KOR')

/** What the correction of an invoice of this type is; of a correction, another of its kind. */
export const correctionTypeOf = (type: string): InvoiceType =>
  type.endsWith('ZAL') ? 'KOR_ZAL' : type.endsWith('ROZ') ? 'KOR_ROZ' : 'KOR'

/** The rates that the form offers; lines may also bear "0", "np" and, for buyers abroad, the numbers of OSS_VAT_RATES. */
export const INVOICE_VAT_RATES = ['23', '8', '5', '0 KR', '0 WDT', '0 EX', 'zw', 'np I', 'oo'] as const

const RATE_LABELS: Record<string, string> = {
  zw: 'zw.',
  np: 'np.',
  oo: 'o.o.',
  '0 KR': '0% krajowa',
  '0 WDT': '0% WDT',
  '0 EX': '0% eksport',
}

/** A rate's code as sums and choices name it: "23%", "zw.", "0% WDT". */
export const formatVatRateLabel = (code: string): string =>
  RATE_LABELS[code] ?? (/^\d[\d.]*$/.test(code) ? `${code}%` : code)

/** Rates of the one-stop shop, by member state; the first is the usual one. */
export const OSS_VAT_RATES: Readonly<Record<string, { name: string; rates: readonly number[] }>> = {
  AT: { name: 'Austria', rates: [20, 13, 10] },
  BE: { name: 'Belgia', rates: [21, 12, 6] },
  BG: { name: 'Bułgaria', rates: [20, 9] },
  HR: { name: 'Chorwacja', rates: [25, 13, 5] },
  CY: { name: 'Cypr', rates: [19, 9, 5] },
  CZ: { name: 'Czechy', rates: [21, 12] },
  DK: { name: 'Dania', rates: [25] },
  EE: { name: 'Estonia', rates: [24, 9] },
  FI: { name: 'Finlandia', rates: [25.5, 14, 10] },
  FR: { name: 'Francja', rates: [20, 10, 5.5, 2.1] },
  DE: { name: 'Niemcy', rates: [19, 7] },
  GR: { name: 'Grecja', rates: [24, 13, 6] },
  HU: { name: 'Węgry', rates: [27, 18, 5] },
  IE: { name: 'Irlandia', rates: [23, 13.5, 9, 4.8] },
  IT: { name: 'Włochy', rates: [22, 10, 5, 4] },
  LV: { name: 'Łotwa', rates: [21, 12, 5] },
  LT: { name: 'Litwa', rates: [21, 9, 5] },
  LU: { name: 'Luksemburg', rates: [17, 14, 8, 3] },
  MT: { name: 'Malta', rates: [18, 7, 5] },
  NL: { name: 'Holandia', rates: [21, 9] },
  PL: { name: 'Polska', rates: [23, 8, 5] },
  PT: { name: 'Portugalia', rates: [23, 13, 6] },
  RO: { name: 'Rumunia', rates: [21, 11] },
  SK: { name: 'Słowacja', rates: [23, 19, 5] },
  SI: { name: 'Słowenia', rates: [22, 9.5, 5] },
  ES: { name: 'Hiszpania', rates: [21, 10] },
  SE: { name: 'Szwecja', rates: [25, 12, 6] },
}

export const ossCountriesOf = (rate: number): string[] =>
  Object.values(OSS_VAT_RATES).flatMap(({ name, rates }) => (rates.includes(rate) ? [name] : []))

export const GTU_CODES = Array.from({ length: 13 }, (_, index) => `GTU_${String(index + 1).padStart(2, '0')}`)

/** What an invoice says beside its lines, and the field of the official form that says it. The split payment has its own switch. */
export const INVOICE_ANNOTATIONS = [
  ['tax_exempt', 'P_19'],
  ['cash_method', 'P_16'],
  ['self_billing', 'P_17'],
  ['reverse_charge', 'P_18'],
  ['triangular', 'P_23'],
  ['margin', 'PMarzy'],
  ['wdt_transport', 'P_22'],
  ['oss', 'OSS'],
] as const
export type InvoiceAnnotation = (typeof INVOICE_ANNOTATIONS)[number][0]
export const SPLIT_PAYMENT = 'split_payment'

export const INVOICE_PAYMENT_METHODS = ['gotowka', 'przelew', 'kompensata', 'za_pobraniem', 'karta'] as const

export const toInvoicePaymentMethod = (method: string): string =>
  ({ transfer: 'przelew', cash: 'gotowka', card: 'karta' })[method] ?? method

export const MARGIN_PROCEDURE_TYPES = ['P_PMarzy_2', 'P_PMarzy_3_1', 'P_PMarzy_3_2', 'P_PMarzy_3_3'] as const

export const INVOICE_CURRENCIES = ['PLN', 'EUR', 'USD', 'GBP', 'CHF', 'CZK', 'DKK', 'NOK', 'SEK', 'HUF'] as const

export const INVOICE_UNITS = [
  'szt.',
  'kg',
  'g',
  'l',
  'ml',
  'm',
  'm²',
  'm³',
  'km',
  'h',
  'min',
  'kpl.',
  'opak.',
  'karton',
  'paleta',
  'usł.',
  'mb',
  'para',
  't',
] as const
