import { useState } from 'react'
import type { QRMenuCartItem } from '../records'
import { forget, readStored, store } from '../stored'

const keyOf = (branchId: string) => `qr_menu_cart_${branchId}`

const storedItems = (branchId: string): QRMenuCartItem[] => {
  const items = readStored<QRMenuCartItem[]>(keyOf(branchId))
  return Array.isArray(items) ? items : []
}

/** The line with another quantity; with none left it is gone. */
const withQuantity = (item: QRMenuCartItem, quantity: number): QRMenuCartItem[] =>
  quantity > 0 ? [{ ...item, quantity, total_price: item.unit_price * quantity }] : []

const without = (items: readonly QRMenuCartItem[], ordered: Readonly<Record<string, number>>) =>
  items.flatMap((item) => withQuantity(item, item.quantity - (ordered[item.id] ?? 0)))

function keep(branchId: string, items: readonly QRMenuCartItem[]): void {
  if (items.length) store(keyOf(branchId), items)
  else forget(keyOf(branchId))
}

/** Takes out of the kept cart what has been ordered, where the menu is not open. */
export const removeFromStored = (branchId: string, ordered: Readonly<Record<string, number>>): void =>
  keep(branchId, without(storedItems(branchId), ordered))

/** What the guest has chosen in this branch; it outlives the page. The same dish chosen twice is two lines. */
export function useQRMenuCart(branchId: string) {
  const [items, setItems] = useState(() => storedItems(branchId))

  const change = (next: (items: QRMenuCartItem[]) => QRMenuCartItem[]) =>
    setItems((items) => {
      const changed = next(items)
      keep(branchId, changed)
      return changed
    })
  return {
    items,
    addItem: (item: QRMenuCartItem) => change((items) => [...items, item]),
    updateQuantity: (id: string, quantity: number) =>
      change((items) => items.flatMap((item) => (item.id === id ? withQuantity(item, quantity) : item))),
    /** Puts lines in the place of those with the same ids. */
    replaceItems: (others: readonly QRMenuCartItem[]) =>
      change((items) => items.map((item) => others.find(({ id }) => id === item.id) ?? item)),
    /** Takes out what has been ordered, and leaves what was added since. */
    removeOrdered: (ordered: Readonly<Record<string, number>>) => change((items) => without(items, ordered)),
    totalItems: items.reduce((sum, { quantity }) => sum + quantity, 0),
    totalAmount: items.reduce((sum, { total_price }) => sum + total_price, 0),
  }
}
