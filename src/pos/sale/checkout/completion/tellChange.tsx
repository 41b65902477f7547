/*
 * Shows the cashier the change of a sale paid wholly in cash; mixed payments, other methods and a
 * change of zero show nothing.
 */
import { formatMoney, notify, readNumber } from '@/core/ui'
import type { SaleState } from '../../cart/state'
import { changeOf } from '../../records/saleAmounts'
import type { Till } from '../context'
import { inPieces } from '../dialog/change'
import { dueOf } from '../due'

const CHANGE = 'change'
const A_DAY_MS = 86_400_000

/** What the guest gets back stays in sight, also over the next screen, until somebody goes on. */
export function tellChange({ t, startData }: Till, sale: SaleState): void {
  const isCash = startData.payment_methods.some((way) => way.is_cash_based && way.code === sale.paymentMethodCode)
  const change = changeOf(readNumber(sale.receivedAmount) ?? 0, dueOf(sale).amount)
  if (sale.mixedPayment || change === 0 || !(isCash || sale.paymentMethodCode === 'cash')) return
  notify.message(
    <span className="k-given">
      {t('pos.change')} <b>{formatMoney(change)}</b>
    </span>,
    { id: CHANGE, description: inPieces(change), duration: A_DAY_MS },
  )
  // The capture phase hears the press even where an element stops it from bubbling, and `once`
  // removes the listener after the first.
  window.addEventListener('pointerdown', () => notify.dismiss(CHANGE), { once: true, capture: true })
}
