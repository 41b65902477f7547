import { translate } from '@/core/texts'
import { confirm, formatMoney } from '@/core/ui'
import { areTied } from '@/pos/terminals'
import { clearCart, isFixed } from '../../cart/lines'
import { keepSale } from '../../cart/openSale'
import { isCharged } from '../../cart/keptSales'
import { finishSale, sale, unsentLines } from '../../cart/state'
import { dueOf } from '../due'
import { releasePayment } from './holdPayment'

async function forget(): Promise<true> {
  sale.set({ chargedPayments: [], openCharge: null })
  void releasePayment()
  await keepSale()
  return true
}

/** Forgets what a card has paid once the guest has it back; false when the payment stays with the sale. */
export async function giveBack(): Promise<boolean> {
  const { openCharge, chargedPayments } = sale.get()
  const { charged } = dueOf(sale.get())
  if (charged === 0 && !openCharge) return true
  // a till that was cut off has not heard of the order that it paid for
  if (!openCharge && (await areTied(chargedPayments.map(({ key }) => key)))) return forget()
  const isReturned = await confirm({
    title: translate('till.moneyBack', { amount: formatMoney(charged || openCharge!.amount) }),
    text: charged ? translate('till.refundFirst') : translate('till.refundIfCharged'),
    action: translate('till.guestHasMoney'),
    keep: translate('till.keepPayment'),
  })
  if (!isReturned) return false
  return forget()
}

/** What stands nowhere but on this screen would have to be taken down anew. */
async function mayBeLost(): Promise<boolean> {
  const lines = unsentLines(sale.get())
  if (lines.length < 2 || isCharged(sale.get())) return true
  const amount = lines.reduce((sum, { total_price }) => sum + total_price, 0)
  return confirm({
    title: translate('till.clearBill', { amount: formatMoney(amount) }),
    text: translate('till.clearBillText', { count: lines.length }),
    action: translate('till.clearBillAction'),
    keep: translate('till.keepLines'),
  })
}

/** The next guest's bill; what the kitchen has waits at its table. A guest's payment keeps the bill, and the bill its table. */
export async function leaveTable(): Promise<void> {
  if ((await mayBeLost()) && (await giveBack())) finishSale()
}

/**
 * Takes off the bill what nobody has yet, but never a guest's money with it. What the kitchen has stays on its table; when that
 * is all, the till leaves the table.
 */
export async function clearSale(): Promise<void> {
  const { tableId, cart } = sale.get()
  const stored = tableId ? cart.filter(isFixed) : []
  if (stored.length > 0 && stored.length === cart.length) return leaveTable()
  if (!(await mayBeLost()) || !(await giveBack())) return
  if (stored.length > 0) sale.set({ cart: stored, splitSelection: [], key: crypto.randomUUID() })
  else clearCart()
  // without a table, the next lines are another guest's
  if (!tableId) sale.set({ existingOrderId: null, visit: crypto.randomUUID() })
}
