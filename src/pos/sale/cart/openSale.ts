import { isNativeShell } from '@/core/native'
import { emptySale, firstSection, sale, saleRules, type SaleState } from './state'

const WRITE_DELAY_MS = 200

interface SalePlace {
  branchId: string
  userId: string
  tableId: string | null
  orderId: string | null
}

/** A browser keeps a sale for each window; the shell of a till has one window, which Android may end at any time. */
const storage = () => (isNativeShell() ? localStorage : sessionStorage)

const keyOf = ({ branchId, userId }: SalePlace, tableId: string | null) =>
  ['pos_sale', branchId, userId, ...(tableId ? [tableId] : [])].join('_')

function read(place: SalePlace): Partial<SaleState> {
  const table = { tableId: place.tableId, existingOrderId: place.orderId }
  try {
    const stored = JSON.parse(storage().getItem(keyOf(place, place.tableId)) ?? '') as SaleState
    // a table without an open order has new guests: what was left of the last ones' order is not theirs
    if ((place.orderId || place.tableId) && stored.existingOrderId !== place.orderId) return table
    // the lines of an open order come from the backend, where other tills may have changed them
    return {
      ...stored,
      cart: stored.existingOrderId ? stored.cart.filter((line) => !line.isSentToKitchen) : stored.cart,
    }
  } catch {
    return table
  }
}

function write(key: string, state: SaleState): void {
  try {
    if (state.cart.length || state.chargedPayments.length) storage().setItem(key, JSON.stringify(state))
    else storage().removeItem(key)
  } catch {
    // a full or forbidden store costs no more than the sale after a reload
  }
}

/** Goes on with the sale that was begun at this place, and keeps it over reloads until the returned function is called. */
export function openSale(place: SalePlace): () => void {
  sale.set({ ...emptySale, ...firstSection(saleRules.get().defaultSectionName), ...read(place) })

  let key = keyOf(place, sale.get().tableId)
  let timer: ReturnType<typeof setTimeout> | undefined
  const save = () => {
    clearTimeout(timer)
    timer = undefined
    const state = sale.get()
    const next = keyOf(place, state.tableId)
    if (next !== key) storage().removeItem(key)
    key = next
    write(key, state)
  }
  const unsubscribe = sale.subscribe(() => (timer ??= setTimeout(save, WRITE_DELAY_MS)))
  window.addEventListener('pagehide', save)
  return () => {
    unsubscribe()
    window.removeEventListener('pagehide', save)
    save()
  }
}
