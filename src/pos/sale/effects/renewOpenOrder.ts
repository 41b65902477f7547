import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { isCharged } from '../cart/keptSales'
import { sale, type SaleLine, type SaleState } from '../cart/state'
import { adoptSentLines } from '../offline/waitingLines'
import type { CartLine } from '../records/cartLine'
import { screen } from '../screen/state'
import { readOpenOrder } from './openOrderLines'

const standOf = (lines: readonly CartLine[]) =>
  JSON.stringify(
    lines
      .filter(({ orderItemId }) => orderItemId)
      .map(({ orderItemId, isPaid = false, quantity, total_price }) =>
        [orderItemId, isPaid, quantity, total_price].join(),
      )
      .toSorted(),
  )

/** The stored lines as they are by now, each under its number, and after them what was tapped here and not sent yet. */
function withStored(cart: readonly SaleLine[], stored: readonly CartLine[]): SaleLine[] {
  let last = cart.reduce((highest, { lineId }) => Math.max(highest, lineId), 0)
  const numberOf = (line: CartLine) =>
    cart.find(({ orderItemId }) => orderItemId === line.orderItemId)?.lineId ?? (last += 1)
  return [
    ...stored.map((line) => ({ ...line, lineId: numberOf(line) })),
    ...cart.filter(({ orderItemId }) => !orderItemId),
  ]
}

/** Only what was tapped here is left of a bill that somebody else has closed. */
const withoutOrder = ({ cart }: SaleState): Partial<SaleState> => ({
  cart: cart.filter(({ orderItemId }) => !orderItemId),
  collected: 0,
  existingOrderId: null,
  splitSelection: [],
})

/** Another till may have taken money for the open bill, or added to it, since it came onto this screen. */
export async function renewOpenOrder(branchId: string): Promise<void> {
  await adoptSentLines()
  const { existingOrderId: orderId, key } = sale.get()
  if (!orderId || isCharged(sale.get())) return
  try {
    const [state, { lines, collected }] = await Promise.all([
      fetchData(
        backendClient.call('get_bill_state', { p_branch_id: branchId, p_idempotency_key: key, p_order_id: orderId }),
      ),
      readOpenOrder(orderId),
    ])
    const now = sale.get()
    const isSame = now.key === key && now.existingOrderId === orderId && !isCharged(now) && !screen.get().isProcessing
    // what this till has sent and not heard of is settled by sending it again
    if (!isSame || !state || state.is_sent) return
    if (!state.is_open) {
      screen.set({ checkoutOpen: false })
      sale.set(withoutOrder)
      notify.warning(translate('till.closedElsewhere', { number: state.order_number }), { duration: 12_000 })
    } else if (standOf(lines) !== standOf(now.cart)) {
      sale.set({ cart: withStored(now.cart, lines), collected, splitSelection: [] })
      notify.info(translate('till.changedElsewhere'))
    }
  } catch (error) {
    // the backend refuses what is paid already
    console.warn('The open order could not be read anew:', error)
  }
}
