import type { Backend } from '#backend/backend'
import { dayAfter, getPolishToday } from '@/core/dates'

const NATIONAL_BANK = 'https://api.nbp.pl/api'
const PATIENCE_MS = 8000
/** The longest row of holidays has fewer days. */
const DAYS_BACK = 10

export interface ExchangeRate {
  /** PLN for one unit */
  rate: number
  /** when it was set */
  day: string
}

interface Answer {
  found: ExchangeRate | null
  /** the bank has not set the rate yet, as it does at noon of every working day */
  isUnpublished?: boolean
}

const isWeekday = (day: string) => new Date(day).getUTCDay() % 6 > 0

/** Whether a working day between the newest rate and the taxed day is still to come, or its rate is. */
function isAwaited(newest: string, taxed: string): boolean {
  const today = getPolishToday()
  let day = newest < today ? today : dayAfter(newest, 1)
  while (day < taxed && !isWeekday(day)) day = dayAfter(day, 1)
  return day < taxed
}

/**
 * The average rate by which an invoice in another currency counts: that of the last working day before the sale, or before
 * the issue when that comes first. None when the bank does not answer, does not know the currency or has not set it yet.
 */
export async function askForExchangeRate(
  backend: Backend,
  currency: string,
  saleDate: string,
  invoiceDate: string,
): Promise<Answer> {
  const taxed = saleDate < invoiceDate ? saleDate : invoiceDate
  const today = getPolishToday()
  const [from, until] = [dayAfter(taxed, -DAYS_BACK), dayAfter(taxed, -1)]
  if (from > today) return { found: null, isUnpublished: true }
  const service = backend.settings.get('EXCHANGE_RATES_URL') ?? NATIONAL_BANK
  const days = `${from}/${until < today ? until : today}`
  try {
    const response = await fetch(`${service}/exchangerates/rates/a/${currency.toLowerCase()}/${days}/?format=json`, {
      signal: AbortSignal.timeout(PATIENCE_MS),
    })
    if (!response.ok) throw new Error(`it answered ${response.status}`)
    const { rates } = (await response.json()) as { rates: { effectiveDate: string; mid: number }[] }
    const last = rates.at(-1)!
    if (!(last.mid > 0)) throw new Error('it gave no rate')
    if (isAwaited(last.effectiveDate, taxed)) return { found: null, isUnpublished: true }
    return { found: { rate: last.mid, day: last.effectiveDate } }
  } catch (failure) {
    backend.log('warning', `No exchange rate for ${currency}: ${String(failure)}`)
    return { found: null }
  }
}

export const readExchangeRate = async (...asked: Parameters<typeof askForExchangeRate>): Promise<ExchangeRate | null> =>
  (await askForExchangeRate(...asked)).found
