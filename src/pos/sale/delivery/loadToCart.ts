import { translate } from '@/core/texts'
import { confirm } from '@/core/ui'
import { loadDeliveryIntoCart } from '../cart/lines'
import { type DeliveryOrderMeta, sale, unsentLines } from '../cart/state'
import { giveBack } from '../checkout/terminal/giveBack'
import type { CartLine } from '../records/cartLine'
import { type DeliveryOrderToLoad, metaOf } from './platformOrders'
import { toCartLines } from './toCartLines'

/** Puts a platform's order on the bill. What only this till knows of another guest's order is not lost with that. */
async function takeToBill(lines: CartLine[], rowId: string, order: DeliveryOrderMeta): Promise<void> {
  const inProgress = sale.get()
  if (!inProgress.deliveryOrderRowId && unsentLines(inProgress).length > 0) {
    const isReplaced = await confirm({
      title: translate('till.billHasProducts'),
      text: translate('till.replaceText', { number: order.externalDisplayId ?? '—' }),
      action: translate('till.replaceBill'),
      keep: translate('till.keepBill'),
    })
    if (!isReplaced) return
  }
  if (await giveBack()) loadDeliveryIntoCart(lines, rowId, order)
}

/** Whether the till could read what the platform sent; the cashier may still leave his bill as it is. */
export async function loadToCart(order: DeliveryOrderToLoad): Promise<boolean> {
  const lines = await toCartLines(order)
  if (lines.length > 0) void takeToBill(lines, order.id, metaOf(order))
  return lines.length > 0
}
