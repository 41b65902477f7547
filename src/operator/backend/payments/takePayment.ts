import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { Refusal } from '#backend/refusal'
import { getPolishToday } from '@/core/dates'
import { readExchangeRate } from '@/invoices/backend/exchangeRate'

export interface Payment {
  /** by which the company is known on the operator's pages */
  token: string
  /** as it came in, with VAT */
  amount: number
  currency: string
  /** the first and the last day that it pays for */
  from: string
  until: string
  description: string | null
}

interface Taken {
  company: string
  invoice: string | null
  is_new: boolean
}

async function rateOf(backend: Backend, currency: string): Promise<number | null> {
  if (currency === 'PLN') return null
  const today = getPolishToday()
  const found = await readExchangeRate(backend, currency, today, today)
  if (!found) throw new Refusal(503, '58000', `No exchange rate for ${currency} can be read now. Try again later.`)
  return found.rate
}

/**
 * Takes the news that a company has paid. The invoice and the commission of the partner who brought the company follow from
 * it in the same moment, once for each company and period, however often the news comes.
 */
export async function takePayment(backend: Backend, payment: Payment): Promise<string> {
  const { token, amount, currency, from, until, description } = payment
  const rate = await rateOf(backend, currency)
  const [taken] = await backend.database.run<Taken>(service, 'select * from take_payment($1, $2, $3, $4, $5, $6, $7)', [
    token,
    amount,
    currency,
    rate,
    from,
    until,
    description,
  ])
  const { company, invoice, is_new } = taken!
  const what = `${company} has paid ${amount.toFixed(2)} ${currency} for ${from} to ${until}`
  return `${what}${is_new ? '' : ', as was known already'}; ${invoice ? `invoice ${invoice}` : 'no invoice was issued'}`
}
