/*
 * Lets the cashier tick the lines that the next payment covers. The selection lives in the sale as
 * a list of line ids, changed by the functions from cart/lines, and amountsOf derives the counts
 * and the sum from the same state. Ticks, counts and sum therefore agree without anything being
 * kept here.
 */
import { chosenVariant } from '@/core/soldNames'
import { translate, useLanguage } from '@/core/texts'
import { Badge, Button, Checkbox, formatAmount } from '@/core/ui'
import { clearSplitSelection, selectAllUnpaid, toggleSplitLine } from '../../../cart/lines'
import { amountsOf, type SaleLine, useSale } from '../../../cart/state'

/**
 * A paid line is ticked whatever the selection holds, and disabled so that it cannot be toggled
 * into the next payment. Its price gives way to a badge.
 */
const Line = ({ line, chosen }: { line: SaleLine; chosen: boolean }) => (
  <li>
    <Checkbox
      value={chosen || Boolean(line.isPaid)}
      disabled={line.isPaid}
      onValueChange={() => toggleSplitLine(line.lineId)}
      label={
        <span className="k-share" data-paid={line.isPaid ? '' : undefined}>
          <span>
            {line.quantity > 1 && `${line.quantity}× `}
            {line.product_name}
            {chosenVariant(line.variant_name) && <small>{line.variant_name}</small>}
          </span>
          {line.isPaid ? <Badge>{translate('till.paidLine')}</Badge> : formatAmount(line.total_price)}
        </span>
      }
    />
  </li>
)

/** Which lines are paid now. */
export function LinesPanel() {
  const { t } = useLanguage()
  const cart = useSale((state) => state.cart)
  const selection = useSale(({ splitSelection }) => splitSelection)
  // The sum at the foot is the subtotal, the figure that Summary strikes through when a discount
  // takes something off, so it can be higher than what the guest pays.
  const { unpaidLines, paidLines, payNow } = useSale(amountsOf)
  return (
    <>
      <div className="k-shares__head">
        <b>{t('till.chooseLines')}</b>
        <Button variant="plain" disabled={unpaidLines === 0} onClick={selectAllUnpaid}>
          {t('till.markUnpaid')}
        </Button>
        <Button variant="plain" onClick={clearSplitSelection}>
          {t('till.unmark')}
        </Button>
      </div>
      <ul className="k-shares">
        {cart.map((line) => (
          <Line key={line.lineId} line={line} chosen={selection.includes(line.lineId)} />
        ))}
      </ul>
      <p className="k-extra">
        <span>
          {t('till.chosenLines', { count: selection.length, unpaid: unpaidLines })}
          {paidLines > 0 && ` ${t('till.alreadyPaid', { count: paidLines })}`}
        </span>
        <span>{formatAmount(payNow.subtotal)}</span>
      </p>
    </>
  )
}
