import { confirm } from '@/core/ui'
import { loadDeliveryIntoCart } from '../cart/lines'
import { type DeliveryOrderMeta, sale, unsentLines } from '../cart/state'
import { giveBack } from '../checkout/terminal/giveBack'
import type { CartLine } from '../records/cartLine'

/** Puts a platform's order on the bill. What only this till knows of another guest's order is not lost with that. */
export async function loadToCart(lines: CartLine[], rowId: string, order: DeliveryOrderMeta): Promise<void> {
  const inProgress = sale.get()
  if (!inProgress.deliveryOrderRowId && unsentLines(inProgress).length > 0) {
    const isReplaced = await confirm({
      title: 'Na rachunku są już produkty',
      text: `Zamówienie #${order.externalDisplayId ?? '—'} zajmie ich miejsce. Jeśli je zostawisz, zamówienie poczeka w „Do nabicia”.`,
      action: 'Zastąp rachunek',
      keep: 'Zostaw rachunek',
    })
    if (!isReplaced) return
  }
  if (await giveBack()) loadDeliveryIntoCart(lines, rowId, order)
}
