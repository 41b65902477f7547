import { createStore } from '@/core/store'
import { numberIn } from '../controls/decimals'
import { unitPriceOf } from '../records/cartLine'
import { setLinePrice } from './lines'
import { sale } from './state'

/** The line whose unit price is being changed, by its place in the cart, and the price as it is typed. */
export const pricing = createStore<{ priceEditIndex: number | null; priceEditText: string }>({
  priceEditIndex: null,
  priceEditText: '',
})

export const endPriceEdit = (): void => pricing.set({ priceEditIndex: null, priceEditText: '' })

export const editPrice = (priceEditIndex: number): void =>
  pricing.set({ priceEditIndex, priceEditText: String(unitPriceOf(sale.get().cart[priceEditIndex]!)) })

/** What is no price changes nothing. */
export function savePrice(): void {
  const { priceEditIndex, priceEditText } = pricing.get()
  const line = sale.get().cart[priceEditIndex ?? -1]
  const price = numberIn(priceEditText)
  if (line && price >= 0) setLinePrice(line.lineId, price)
  endPriceEdit()
}
