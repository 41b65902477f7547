/*
 * Reverses a payment through one database function and puts the outcome into a single English
 * sentence. The payment is named by the same token, amount, currency and period as in
 * `takePayment`; the description is not needed.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import type { Payment } from './takePayment'

interface TakenBack {
  company: string
  is_new: boolean
  invoice: string | null
  correction: string | null
  commission: number | null
  partner: string | null
  paid_until: string | null
}

/** Takes back what `takePayment` was told, with all that followed from it. Says what could not be undone. */
export async function takeBackPayment(backend: Backend, payment: Payment): Promise<string> {
  const { token, amount, currency, from, until } = payment
  const [taken] = await backend.database.run<TakenBack>(
    service,
    'select * from take_back_payment($1, $2, $3, $4, $5)',
    [token, amount, currency, from, until],
  )
  const { company, is_new, invoice, correction, commission, partner, paid_until } = taken!
  // Parts that are null or zero drop out before joining. A new reversal of 246 PLN with an
  // uncorrected invoice and no commission reads "... 246.00 PLN for ... is taken back; invoice ...
  // is cancelled; ...", ending with the paid-until part, which is always there.
  return [
    `${company}: ${amount.toFixed(2)} ${currency} for ${from} to ${until} ${is_new ? 'is taken back' : 'was taken back already'}`,
    invoice && `invoice ${invoice} is ${correction ? `corrected to zero by ${correction}` : 'cancelled'}`,
    commission && `${partner} was paid the commission of ${commission.toFixed(2)} zł before and keeps it`,
    paid_until ? `the company has paid until ${paid_until}` : 'the company has paid for no days now',
  ]
    .filter(Boolean)
    .join('; ')
}
