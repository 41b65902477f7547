import { translate } from '@/core/texts'
import { formatAmount, notify } from '@/core/ui'
import { PAYMENT_NOTICE } from './outcome'

interface Extras {
  tipAmount: number
  cashbackAmount: number
  dccCurrency?: string
  recovered?: boolean
}

/** The guest has paid. What was charged beyond the bill is named: the cashback is to be handed out. */
export function tellPaid({ tipAmount, cashbackAmount, dccCurrency, recovered }: Extras): void {
  const details = [
    tipAmount > 0 && translate('cardPayment.withTip', { amount: formatAmount(tipAmount) }),
    cashbackAmount > 0 && translate('cardPayment.withCashback', { amount: formatAmount(cashbackAmount) }),
    dccCurrency && translate('cardPayment.inCurrency', { currency: dccCurrency }),
  ].filter(Boolean)
  const accepted = translate('cardPayment.accepted')
  const text = details.length > 0 ? `${accepted} (${details.join(', ')})` : accepted
  if (recovered) notify.success(translate('cardPayment.acceptedRecovered'), { id: PAYMENT_NOTICE, duration: 4000 })
  // nobody has handed out cash for a payment of which nobody knew, and nothing else said takes the reminder away
  if (cashbackAmount > 0) notify.success(text, { duration: 15_000 })
  else if (!recovered) notify.success(text, { id: PAYMENT_NOTICE, duration: 4000 })
}

/** Only what was charged at all. */
export const amountsAbove0 = ({ tipAmount, cashbackAmount }: Pick<Extras, 'tipAmount' | 'cashbackAmount'>) => ({
  ...(tipAmount > 0 && { tipAmount }),
  ...(cashbackAmount > 0 && { cashbackAmount }),
})
