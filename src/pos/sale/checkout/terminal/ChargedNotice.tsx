/*
 * Tells the cashier that a card has paid for an open bill and offers a button for when the money
 * was returned, which calls giveBack.
 */
import { inBold, useLanguage } from '@/core/texts'
import { Button, formatMoney } from '@/core/ui'
import { useSale } from '../../cart/state'
import { useScreen } from '../../screen/state'
import { dueOf } from '../due'
import { giveBack } from './giveBack'

/** A card has paid for this bill, and no order holds the payment yet. */
export function ChargedNotice() {
  const { t } = useLanguage()
  const charged = useSale((state) => dueOf(state).charged)
  const isPaying = useScreen((state) => state.checkoutOpen)
  // While the checkout is open the payment may still become part of an order, so the notice waits
  // until it is closed.
  if (charged === 0 || isPaying) return null
  return (
    <div className="k-alert" data-tone="wait">
      <p>{inBold(t('till.cardHasPaid', { amount: formatMoney(charged) }))}</p>
      <Button className="mt-2" onClick={giveBack}>
        {t('till.refunded')}
      </Button>
    </div>
  )
}
