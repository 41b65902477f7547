import { Button, formatMoney } from '@/core/ui'
import { useSale } from '../../cart/state'
import { useScreen } from '../../screen/state'
import { dueOf } from '../due'
import { giveBack } from './giveBack'

/** A card has paid for this bill, and no order holds the payment yet. */
export function ChargedNotice() {
  const charged = useSale((state) => dueOf(state).charged)
  const isPaying = useScreen((state) => state.checkoutOpen)
  if (charged === 0 || isPaying) return null
  return (
    <div className="k-alert" data-tone="wait">
      <p>
        Gość zapłacił już kartą <b>{formatMoney(charged)}</b>. Dokończ zapłatę.
      </p>
      <Button onClick={giveBack}>Zrobiono zwrot</Button>
    </div>
  )
}
