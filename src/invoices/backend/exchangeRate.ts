import type { Backend } from '#backend/backend'
import { dayAfter } from '@/core/dates'

const NATIONAL_BANK = 'https://api.nbp.pl/api'
const PATIENCE_MS = 8000
/** The longest row of holidays has fewer days. */
const DAYS_BACK = 10

interface ExchangeRate {
  /** PLN for one unit */
  rate: number
  /** when it was set */
  day: string
}

/**
 * The average rate by which an invoice in another currency counts: that of the last working day before the sale, or before
 * the issue when that comes first. Null when the bank does not answer or does not know the currency.
 */
export async function readExchangeRate(
  backend: Backend,
  currency: string,
  saleDate: string,
  invoiceDate: string,
): Promise<ExchangeRate | null> {
  const taxed = saleDate < invoiceDate ? saleDate : invoiceDate
  const service = backend.settings.get('EXCHANGE_RATES_URL') ?? NATIONAL_BANK
  const days = `${dayAfter(taxed, -DAYS_BACK)}/${dayAfter(taxed, -1)}`
  try {
    const response = await fetch(`${service}/exchangerates/rates/a/${currency.toLowerCase()}/${days}/?format=json`, {
      signal: AbortSignal.timeout(PATIENCE_MS),
    })
    if (!response.ok) throw new Error(`it answered ${response.status}`)
    const { rates } = (await response.json()) as { rates: { effectiveDate: string; mid: number }[] }
    const last = rates.at(-1)!
    if (!(last.mid > 0)) throw new Error('it gave no rate')
    return { rate: last.mid, day: last.effectiveDate }
  } catch (failure) {
    backend.log('warning', `No exchange rate for ${currency}: ${String(failure)}`)
    return null
  }
}
