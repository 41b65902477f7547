/*
 * Keeps the form's entries in a store and writes them to the backend, on request or shortly after
 * a change to the cart. The methods of `cart` that add, change or remove lines schedule that save
 * themselves; `change` only alters the store, so whoever uses it for another field has to call
 * `scheduleAutoSave` as well. Saves run in one chain, each reading the store when its turn comes.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { createStore, useStore } from '@/core/store'
import type { OrderFormLine } from './line'
import type { OrderWizardState } from './wizardState'

/**
 * Merges the row type of the `p_items` argument into the client's schema; it has no effect at run
 * time.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'save_inter_org_order.p_items': {
      seller_product_id: string
      ordered_quantity: number | null
      unit_price: number | null
      notes?: string | null
    }[]
  }
}

const SAVE_DELAY = 500

/**
 * What the form holds, and its draft in the backend. One save follows the other, and each writes what the form holds by then.
 * `lines` are asked for when a save begins: with the prices that the buyer has read.
 */
export function useOrderForm(
  start: OrderWizardState,
  organizationId: string,
  linesOf: (cart: readonly OrderFormLine[]) => OrderFormLine[],
) {
  const cache = useQueryClient()
  // The store is made on the first render only, and a later `start` is ignored. Another start
  // needs a new mount, which the `key` on `OrderSteps` brings about.
  const [entries] = useState(() => createStore(start))
  // A count and not a flag: when the first of two queued saves ends, 1 remains and the form still
  // shows as saving.
  const [saves, setSaves] = useState(0)
  const priced = useRef(linesOf)
  // Runs after every render, so a save finds the latest `linesOf`. As a dependency of `work` it
  // would make a new timer and a new chain whenever it changed.
  useEffect(() => {
    priced.current = linesOf
  })

  // The timer and the end of the chain live in this closure and have to outlast renders, or saves
  // could overlap.
  const work = useMemo(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let last: Promise<unknown> = Promise.resolve()

    /** The seller offers something else since they were read. */
    const readOffersAnew = () => cache.invalidateQueries({ queryKey: ['partner-pricelist-for-buyer'] })

    const store = async (isSent: boolean) => {
      // Without supplier, branch or lines there is no order to write yet, and null tells the
      // caller so.
      const { selectedPartnerId, selectedBranchId, cartItems, draftOrderId } = entries.get()
      if (!selectedPartnerId || !selectedBranchId || cartItems.length === 0) return null
      // The id is made here and put into the store before the request. A repeat after a failure,
      // and the next save in the chain, therefore name the same order instead of beginning a
      // second one.
      const id = draftOrderId ?? crypto.randomUUID()
      if (!draftOrderId) entries.set({ draftOrderId: id })
      const { expectedDeliveryDate, message } = entries.get()
      const answer = await fetchData(
        backendClient.call('save_inter_org_order', {
          p_order_id: id,
          p_order_type: 'purchase_order',
          p_seller_org_id: selectedPartnerId,
          p_buyer_org_id: organizationId,
          p_items: priced.current(cartItems).map(({ productId, quantity, unitPrice, buyerNote }) => ({
            seller_product_id: productId,
            ordered_quantity: quantity,
            unit_price: unitPrice,
            notes: buyerNote ?? null,
          })),
          p_delivery_branch_id: selectedBranchId,
          p_expected_delivery_date: expectedDeliveryDate,
          p_notes: message,
          p_send: isSent,
        }),
      ).catch(async (error: unknown) => {
        // Offers that have changed may be why the save failed, so they are read again before the
        // error goes on to the caller.
        await readOffersAnew()
        throw error
      })
      if (answer.repriced.length) await readOffersAnew()
      return { id, ...answer }
    }

    const save = (isSent = false) => {
      // This save covers what a waiting auto-save would have written.
      clearTimeout(timer)
      setSaves((running) => running + 1)
      const saved = last.then(() => store(isSent)).finally(() => setSaves((running) => running - 1))
      // The chain goes on from a promise that cannot fail, so one failed save does not block those
      // after it. The caller still gets `saved`, with its error.
      last = saved.catch(() => undefined)
      return saved
    }
    const scheduleAutoSave = () => {
      clearTimeout(timer)
      // Each change starts the delay again: changes at 0, 300 and 600 ms lead to one save at 1100
      // ms.
      timer = setTimeout(() => {
        save().catch((error: unknown) => console.error('Auto-save failed:', error))
      }, SAVE_DELAY)
    }
    return { change: entries.set, save, scheduleAutoSave, stop: () => clearTimeout(timer) }
  }, [cache, entries, organizationId])
  useEffect(() => work.stop, [work])

  const cart = useMemo(() => {
    const change = (cartItems: OrderFormLine[]) => {
      work.change({ cartItems })
      work.scheduleAutoSave()
    }
    // Read from the store at each call and not from a render, so two changes in a row build on
    // each other. Adding a product that is already there replaces its line and moves it to the
    // end, which keeps one line per product.
    const now = () => entries.get().cartItems
    return {
      addLine: (line: OrderFormLine) =>
        change([...now().filter(({ productId }) => productId !== line.productId), line]),
      changeLine: (productId: string, entered: Partial<OrderFormLine>) =>
        change(now().map((line) => (line.productId === productId ? { ...line, ...entered } : line))),
      removeLine: (productId: string) => change(now().filter((line) => line.productId !== productId)),
      /** The draft keeps its lines until there is another one. */
      clear: () => work.change({ cartItems: [] }),
    }
  }, [entries, work])

  return { form: useStore(entries, (now) => now), entries, isSaving: saves > 0, cart, ...work }
}
export type OrderForm = ReturnType<typeof useOrderForm>
export type Cart = OrderForm['cart']
export type Entries = OrderForm['entries']

/**
 * Shared by all cells: the map is built once for each new cart, and every cell then looks up its
 * line without searching the list.
 */
let last: { cart?: readonly OrderFormLine[]; lines: Map<string, OrderFormLine> } = { lines: new Map() }

/** The line of one product, for a cell that is drawn anew only when that line changes. */
export const useLine = (entries: Entries, productId: string): OrderFormLine | undefined =>
  useStore(entries, ({ cartItems }) => {
    // Compares the array itself, so lines must be changed by putting a new array in the store, as
    // `cart` does. A line altered in place would go unnoticed.
    if (last.cart !== cartItems)
      last = { cart: cartItems, lines: new Map(cartItems.map((line) => [line.productId, line])) }
    return last.lines.get(productId)
  })
