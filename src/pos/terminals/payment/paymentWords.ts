import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

interface Extras {
  tipAmount: number
  cashbackAmount: number
  dccCurrency?: string
  recovered?: boolean
}

/** The guest has paid. What was charged beyond the bill is named: the cashback is to be handed out. */
export function tellPaid({ tipAmount, cashbackAmount, dccCurrency, recovered }: Extras): void {
  const details = [
    tipAmount > 0 && translate('cardPayment.withTip', { amount: tipAmount.toFixed(2) }),
    cashbackAmount > 0 && translate('cardPayment.withCashback', { amount: cashbackAmount.toFixed(2) }),
    dccCurrency && translate('cardPayment.inCurrency', { currency: dccCurrency }),
  ].filter(Boolean)
  const accepted = translate('cardPayment.accepted')
  const text = details.length > 0 ? `${accepted} (${details.join(', ')})` : accepted
  notify.success(recovered ? translate('cardPayment.acceptedRecovered') : text, {
    duration: cashbackAmount > 0 ? 15_000 : 4000,
  })
}

/** Only what was charged at all. */
export const amountsAbove0 = ({ tipAmount, cashbackAmount }: Pick<Extras, 'tipAmount' | 'cashbackAmount'>) => ({
  ...(tipAmount > 0 && { tipAmount }),
  ...(cashbackAmount > 0 && { cashbackAmount }),
})
