import { isNativeShell } from '@/core/native'
import { emptySale, firstSection, sale, saleRules, type SaleState } from './state'

const WRITE_DELAY_MS = 200

interface SalePlace {
  branchId: string
  userId: string
  tableId: string | null
  orderId: string | null
}

/** Whether this window's sales are also there for the next one, once it is closed. One window at a time can say so. */
let isFirstWindow = isNativeShell()
let asking: Promise<void> | undefined

const askForFirstPlace = (): Promise<void> =>
  (asking ??= new Promise((answered) => {
    if (isFirstWindow || !('locks' in navigator)) return answered()
    navigator.locks
      .request('pos_sale', { ifAvailable: true }, (lock) => {
        isFirstWindow = lock !== null
        answered()
        // until the window is gone
        return lock && new Promise<never>(() => {})
      })
      .catch(() => answered())
  }))

/** Each window of a browser has sales of its own; the shell of a till has one window, which Android may end at any time. */
const storages = () => [...(isNativeShell() ? [] : [sessionStorage]), ...(isFirstWindow ? [localStorage] : [])]

const keyOf = ({ branchId, userId }: SalePlace, tableId: string | null) =>
  ['pos_sale', branchId, userId, ...(tableId ? [tableId] : [])].join('_')

function read(place: SalePlace): Partial<SaleState> {
  const table = { tableId: place.tableId, existingOrderId: place.orderId }
  try {
    const key = keyOf(place, place.tableId)
    const kept = storages().map((storage) => storage.getItem(key))
    const stored = JSON.parse(kept.find((text) => text !== null) ?? '') as SaleState
    // a table without an open order has new guests: what was left of the last ones' order is not theirs
    if ((place.orderId || place.tableId) && stored.existingOrderId !== place.orderId) return table
    // an open order without new lines comes from the backend, where other tills may have changed it
    const isKnown = stored.existingOrderId && stored.cart.every((line) => line.isSentToKitchen)
    return isKnown ? { ...stored, cart: [] } : stored
  } catch {
    return table
  }
}

const isBegun = ({ cart, chargedPayments }: SaleState) => cart.length > 0 || chargedPayments.length > 0

function write(key: string, state: SaleState): void {
  try {
    for (const storage of storages())
      if (isBegun(state)) storage.setItem(key, JSON.stringify(state))
      else storage.removeItem(key)
  } catch {
    // a full or forbidden store costs no more than the sale after a reload
  }
}

/**
 * Goes on with the sale that was begun at this place, also in a window that is closed by now, and keeps it until the
 * returned function is called.
 */
export function openSale(place: SalePlace): () => void {
  sale.set({ ...emptySale, ...firstSection(saleRules.get().defaultSectionName), ...read(place) })

  let key = keyOf(place, sale.get().tableId)
  let timer: ReturnType<typeof setTimeout> | undefined
  const save = () => {
    clearTimeout(timer)
    timer = undefined
    const state = sale.get()
    const next = keyOf(place, state.tableId)
    if (next !== key) for (const storage of storages()) storage.removeItem(key)
    key = next
    write(key, state)
  }
  const unsubscribe = sale.subscribe(() => (timer ??= setTimeout(save, WRITE_DELAY_MS)))
  window.addEventListener('pagehide', save)
  let isOpen = true
  void askForFirstPlace().then(() => {
    if (!isOpen) return
    const left = { ...sale.get(), ...read(place) }
    if (!isBegun(sale.get()) && isBegun(left)) sale.set(left)
    save()
  })
  return () => {
    isOpen = false
    unsubscribe()
    window.removeEventListener('pagehide', save)
    save()
  }
}
