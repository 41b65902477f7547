import { useEffect } from 'react'
import type { CustomerDisplayNews } from '@/pos/floor'
import { amountsOf, sale, type SaleState } from '../cart/state'
import { unitPriceOf } from '../records/cartLine'
import { saleAmounts } from '../records/saleAmounts'

const PAUSE_MS = 100

/** What is still to be paid, line by line with its deposits, and what that comes to. */
export function newsOf({
  cart,
  collected,
  selectedDiscount,
  loyaltyReward: reward,
}: Pick<SaleState, 'cart' | 'collected' | 'selectedDiscount' | 'loyaltyReward'>): CustomerDisplayNews {
  if (cart.length === 0) return { type: 'idle' }
  const { payNow } = saleAmounts({ cart, collected, discount: selectedDiscount, reward })
  return {
    type: 'cart_update',
    items: cart
      .filter(({ isPaid }) => !isPaid)
      .map((line) => ({
        product_name: line.product_name,
        variant_name: line.variant_name,
        variant_path_names: line.variant_path_names ?? null,
        quantity: line.quantity,
        unit_price: unitPriceOf(line),
        total_price: line.total_price,
        addons: [
          ...line.addons.map(({ name, quantity, unit_price, total_price }) => ({
            name,
            quantity,
            unit_price,
            total_price,
          })),
          ...(line.deposit_items ?? []).map(({ deposit_name, quantity, unit_amount, total_amount }) => ({
            name: `Kaucja ${deposit_name}`,
            quantity,
            unit_price: unit_amount,
            total_price: total_amount,
          })),
        ],
      })),
    total: payNow.total,
    ...(selectedDiscount && { discount_name: selectedDiscount.name }),
    ...(payNow.discount > 0 && { discount_amount: payNow.discount }),
  }
}

let tell: ((news: CustomerDisplayNews) => void) | undefined

/** Tells the guest what the bill does not show. */
export const tellGuests = (news: CustomerDisplayNews): void => tell?.(news)

/** The guest's screen follows the bill, a moment after the cashier's. */
export function useCustomerDisplay(branchId: string, send: (news: CustomerDisplayNews) => void): void {
  useEffect(() => {
    if (!branchId) return
    tell = send
    let timer: ReturnType<typeof setTimeout> | undefined
    let shown: unknown
    const show = () => {
      timer = undefined
      const state = sale.get()
      // the same record until a line, a discount or the choice of lines changes
      const amounts = amountsOf(state)
      if (amounts !== shown) send(newsOf(state))
      shown = amounts
    }
    show()
    const stop = sale.subscribe(() => (timer ??= setTimeout(show, PAUSE_MS)))
    return () => {
      tell = undefined
      stop()
      clearTimeout(timer)
    }
  }, [branchId, send])
}
