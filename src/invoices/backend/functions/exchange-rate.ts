/*
 * Gives a signed-in user the exchange rate for a currency and two days.
 */
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'
import { INVOICE_CURRENCIES } from '../../shared/codes'
import { askForExchangeRate } from '../exchangeRate'

type Entry = ServerFunctions['exchange-rate']

export default serverFunction<Entry['body'], Entry['result']>(async (asked, { backend, requireUser }) => {
  await requireUser()
  const currency = INVOICE_CURRENCIES.find((code) => code === asked.currency)
  const days = [asked.saleDate, asked.invoiceDate]
  // The lookup compares days as text, so their form must be fixed; Date.parse then turns away a
  // month 13, which the pattern lets through.
  if (!currency || !days.every((day) => /^\d{4}-\d\d-\d\d$/.test(day) && !Number.isNaN(Date.parse(day))))
    return refuse('There is no such currency or day')
  return askForExchangeRate(backend, currency, asked.saleDate, asked.invoiceDate)
})
