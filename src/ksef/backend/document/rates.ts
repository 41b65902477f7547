import type { InvoiceSource } from './source'

/** Where a rate's sums stand in the document, and how its lines name it. */
export interface DocumentRate {
  /** the end of P_13_… and, where VAT is charged, of P_14_… */
  sum: string
  line: { P_12: string } | { P_12_XII: string } | null
}

const DOMESTIC: Record<string, string> = { 23: '1', 22: '1', 8: '2', 7: '2', 5: '3', 4: '4', 3: '4' }
const WITHOUT_VAT: Record<string, string> = {
  '0 KR': '6_1',
  '0 WDT': '6_2',
  '0 EX': '6_3',
  zw: '7',
  'np I': '8',
  'np II': '9',
  oo: '10',
}

/** The document knows neither "0" nor "np": where the buyer is says which of them is meant. */
function exactCode(code: string, buyer: string): string {
  if (code === '0') return buyer === 'eu' ? '0 WDT' : buyer === 'non_eu' ? '0 EX' : '0 KR'
  if (code === 'np') return buyer === 'eu' ? 'np II' : 'np I'
  return code
}

export function documentRate(vatRate: string, { invoice }: Pick<InvoiceSource, 'invoice'>): DocumentRate {
  if (invoice.annotations?.includes('margin')) return { sum: '11', line: null }
  const code = exactCode(vatRate.trim(), invoice.transaction_type)
  const withoutVat = WITHOUT_VAT[code]
  if (withoutVat) return { sum: withoutVat, line: { P_12: code } }
  const isOneStopShop = invoice.annotations?.includes('oss') ?? false
  const domestic = isOneStopShop ? undefined : DOMESTIC[code]
  return domestic ? { sum: domestic, line: { P_12: code } } : { sum: '5', line: { P_12_XII: code } }
}

/** The order in which the document lists its sums. */
export const SUMS = ['1', '2', '3', '4', '5', '6_1', '6_2', '6_3', '7', '8', '9', '10', '11'] as const
/** Their VAT stands in złoty, too, when the invoice is in another currency. */
export const SUMS_WITH_POLISH_VAT: readonly string[] = ['1', '2', '3', '4']
