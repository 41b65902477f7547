/*
 * Turns the codes stored on an invoice into the Polish wording printed on its document: titles,
 * payment methods, payment statuses and VAT rates. The lookups share one pattern, a table followed
 * by a fallback, so an unknown code still prints something. Whether an invoice is a correction
 * depends on its type having an entry in CORRECTIONS, and asksForMoney relies on that too.
 */
import { amountDue } from '../shared/amounts'
import type { InvoiceDocument } from './invoiceDocument'

/**
 * The three kinds of correction share one title here; correctionOf is what tells them apart.
 */
const TITLES: Record<string, string> = {
  PRO: 'FAKTURA PRO FORMA',
  KOR: 'FAKTURA KORYGUJĄCA',
  KOR_ZAL: 'FAKTURA KORYGUJĄCA',
  KOR_ROZ: 'FAKTURA KORYGUJĄCA',
  ZAL: 'FAKTURA ZALICZKOWA',
  ROZ: 'FAKTURA ROZLICZENIOWA',
}

export const titleOf = ({ invoice_type: type }: InvoiceDocument): string => TITLES[type] ?? 'FAKTURA VAT'

const CORRECTIONS: Record<string, string> = {
  KOR: 'Faktura korygująca',
  KOR_ZAL: 'Korekta faktury zaliczkowej',
  KOR_ROZ: 'Korekta faktury rozliczeniowej',
}

/** What a correction is called; nothing for other invoices. */
export const correctionOf = ({ invoice_type: type }: InvoiceDocument): string | undefined => CORRECTIONS[type]

/** A correction that takes something off asks nobody for money. */
export const asksForMoney = (invoice: InvoiceDocument): boolean => !correctionOf(invoice) || amountDue(invoice) > 0

const PAYMENT_METHODS: Record<string, string> = {
  1: 'Gotówka',
  2: 'Karta',
  3: 'Bon',
  4: 'Czek',
  5: 'Kredyt',
  6: 'Przelew',
  7: 'Mobilna',
  transfer: 'Przelew',
  cash: 'Gotówka',
  card: 'Karta',
  gotowka: 'Gotówka',
  przelew: 'Przelew',
  kompensata: 'Kompensata',
  za_pobraniem: 'Za pobraniem',
  karta: 'Karta płatnicza',
}

/**
 * For 'inna' the free text wins. Otherwise a known code gets its label, an unknown code prints as
 * it is, and null or an empty string becomes '-'.
 */
export function paymentMethodOf({ payment_method: method, payment_method_other: other }: InvoiceDocument): string {
  if (method === 'inna') return other || 'Inna'
  return PAYMENT_METHODS[method ?? ''] ?? (method || '-')
}

const PAYMENT_STATUSES: Record<string, string> = {
  paid: 'Zapłacono',
  unpaid: 'Niezapłacono',
  partial: 'Częściowo zapłacono',
}

export const paymentStatusOf = ({ payment_status: status }: InvoiceDocument): string =>
  PAYMENT_STATUSES[status] ?? (status || '-')

/**
 * '23' becomes '23%', while 'zw' stays as it is. Codes such as '0 WDT' also start with a digit, so
 * they need their own entries in both rate tables, or they would print as '0 WDT%'.
 */
const withPercent = (code: string) => (/^\d/.test(code) ? `${code}%` : code)

const RATES: Record<string, string> = { zw: 'zw.', np: 'np.', '0 KR': '0 KR', '0 WDT': '0 WDT', '0 EX': '0 EX' }

/** A VAT rate beside a line. */
export const rateOf = (code: string): string => RATES[code.trim()] ?? withPercent(code.trim())

const RATES_IN_FULL: Record<string, string> = {
  zw: 'zwolniona',
  np: 'nie podlega',
  '0 KR': '0% krajowe',
  '0 WDT': '0% WDT',
  '0 EX': '0% eksport',
}

export const rateInFull = (code: string): string => RATES_IN_FULL[code] ?? withPercent(code)
