/** What the codes of a document mean, in the words of its official form. */

const INVOICE_TYPES: Record<string, string | undefined> = {
  VAT: 'Faktura podstawowa',
  KOR: 'Faktura korygująca',
  ZAL: 'Faktura zaliczkowa',
  ROZ: 'Faktura rozliczeniowa',
  UPR: 'Faktura uproszczona',
  KOR_ZAL: 'Korekta faktury zaliczkowej',
  KOR_ROZ: 'Korekta faktury rozliczeniowej',
}
/**
 * An unknown code stays visible: 'XYZ' gives 'Faktura (XYZ)'.
 */
export const getKsefInvoiceTypeLabel = (code: string): string => INVOICE_TYPES[code] ?? `Faktura (${code})`

/**
 * Codes count from 1, so the place in the list is the meaning: '6' reads index 5, 'Przelew'.
 * Putting an entry in the middle would shift all that follow.
 */
const PAYMENT_FORMS = ['Gotówka', 'Karta', 'Bon', 'Czek', 'Kredyt', 'Przelew', 'Płatność mobilna']
const SUBJECT_ROLES = [
  'Faktor',
  'Odbiorca',
  'Podmiot oryginalny',
  'Dodatkowy nabywca',
  'Wystawca',
  'Podmiot upoważniony',
]

/**
 * A code outside the list is printed as it came.
 */
export const getKsefPaymentFormLabel = (code: string): string => PAYMENT_FORMS[Number(code) - 1] ?? code
export const getKsefSubjectRoleLabel = (code: string): string => SUBJECT_ROLES[Number(code) - 1] ?? `Rola ${code}`

const VAT_RATES: Record<string, string | undefined> = {
  zw: 'zwolnione',
  oo: 'odwrotne obciążenie',
  np: 'niepodlegające',
  marża: 'marża',
}
/**
 * Whatever is not a word from the table counts as a number: '23' gives '23%'.
 */
export const getKsefVatRateLabel = (rate: string): string => VAT_RATES[rate] ?? `${rate}%`

/**
 * Empty gives a dash, any other unknown flag itself.
 */
export const formatKsefFlag = (flag: string): string => ({ 1: 'Tak', 2: 'Nie' })[flag] ?? (flag || '-')

/** Polish accounts in their blocks, with and without the country; others as one word. */
export function formatBankAccount(account: string): string {
  const number = account.replace(/\s/g, '')
  // Matches 26 characters with or without PL in front. Two check digits go first, and the
  // remaining 24 make exactly six blocks of four, so the match below is never null.
  const [, country, digits] = /^(PL)?(.{26})$/.exec(number) ?? []
  if (!digits) return number || '-'
  return [country, digits.slice(0, 2), ...digits.slice(2).match(/.{4}/g)!].filter(Boolean).join(' ')
}
