import { translate } from '@/core/texts'
import { ossCountriesOf } from '../../shared/codes'

const DOMESTIC = [23, 8, 5, 4, 0]

/** What a rate of VAT is called; one of the one-stop shop with the countries that have it. */
export function formatInvoiceVatRate(code: string, annotations: readonly string[] | null): string {
  const name = translate('invoiceDetails.rates', code, '')
  if (name) return name
  const rate = Number.parseFloat(code)
  if (Number.isNaN(rate)) return code
  if (!annotations?.includes('oss') || DOMESTIC.includes(rate)) return `${code}%`
  const countries = ossCountriesOf(rate).join('/')
  return `${code}% OSS${countries && ` (${countries})`}`
}

const USUAL_ORDER = ['23', '22', '8', '7', '5', '4', '3', '0 KR', '0 WDT', '0 EX', 'zw', 'np', 'oo']

/** The usual rates first, then whole per cents by their height, then the others as they come. */
export function inOrderOfRates<Sum extends { vat_rate: string }>(sums: readonly Sum[]): Sum[] {
  const place = ({ vat_rate: code }: Sum) => {
    const usual = USUAL_ORDER.indexOf(code)
    return usual >= 0 ? usual - USUAL_ORDER.length : /^\d+$/.test(code) ? Number(code) : 1000
  }
  return sums.toSorted((one, other) => place(one) - place(other))
}
