import { translate } from '@/core/texts'
import { confirm, formatMoney } from '@/core/ui'
import { clearCart } from '../../cart/lines'
import { keepSale } from '../../cart/openSale'
import { sale } from '../../cart/state'
import { dueOf } from '../due'

/** Forgets what a card has paid once the guest has it back; false when the payment stays with the sale. */
export async function giveBack(): Promise<boolean> {
  const { openCharge } = sale.get()
  const { charged } = dueOf(sale.get())
  if (charged === 0 && !openCharge) return true
  const isReturned = await confirm({
    title: translate('till.moneyBack', { amount: formatMoney(charged || openCharge!.amount) }),
    text: charged ? translate('till.refundFirst') : translate('till.refundIfCharged'),
    action: translate('till.guestHasMoney'),
    keep: translate('till.keepPayment'),
  })
  if (!isReturned) return false
  sale.set({ chargedPayments: [], openCharge: null })
  await keepSale()
  return true
}

/** Takes everything off the bill, but never a guest's money with it. */
export async function clearSale(): Promise<void> {
  if (await giveBack()) clearCart()
}
