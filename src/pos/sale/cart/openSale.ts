import { changeKeptSale, findKeptSale, isBegun, isCharged, keepSales } from './keptSales'
import { newSale, sale, type SaleState } from './state'
import { windowName } from '@/core/windowName'

const WRITE_DELAY_MS = 200

interface SalePlace {
  branchId: string
  userId: string
  tableId: string | null
  orderId: string | null
}

const placeOf = ({ branchId, userId }: SalePlace, tableId: string | null) => [branchId, userId, tableId ?? ''].join(':')

/** The sale goes on from what was kept of it; what was tapped while that was read comes after it. */
function withKept(now: SaleState, kept: SaleState, { tableId, orderId }: SalePlace): SaleState {
  const isOfOthers = (tableId || orderId) && kept.existingOrderId !== orderId
  // a table without an open order has new guests: what was left of the last ones' order is not theirs
  if (isOfOthers && !isCharged(kept)) return now
  // an open order without new lines comes from the backend, where other tills may have changed it
  const isOpenBill = kept.tableId !== null || kept.existingOrderId !== null
  const isStored = isOpenBill && !isCharged(kept) && kept.cart.every((line) => line.isSentToKitchen)
  const before = isStored ? [] : kept.cart
  const first = before.reduce((highest, { lineId }) => Math.max(highest, lineId), 0) + 1
  const tapped = now.cart.filter(
    ({ orderItemId }) => !orderItemId || !before.some((line) => line.orderItemId === orderItemId),
  )
  return {
    ...kept,
    // it goes with the lines, which come from the backend then
    collected: isStored ? now.collected : kept.collected,
    selectedDiscount: kept.selectedDiscount ?? (isStored ? now.selectedDiscount : null),
    cart: [...before, ...tapped.map((line, index) => ({ ...line, lineId: first + index }))],
  }
}

/** A payment that is stored while its receipt is still being printed: its bill is no longer what the screen shows. */
let paid: { key: string; next: (state: SaleState) => SaleState } | null = null
const asItStands = (state: SaleState) => (paid?.key === state.key ? paid.next(state) : state)

let write: (durability: IDBTransactionDurability) => Promise<void> = () => Promise.resolve()

/** Has the sale outlast a power cut from now on, as it stands. */
export const keepSale = (): Promise<void> => write('strict')

/** The bill is paid, or a part of it: from now on it is not there to be paid again, whatever happens to the device. */
export function settleSale(key: string, next: (state: SaleState) => SaleState): void {
  paid = { key, next }
  void keepSale()
  // somebody has gone on to another table
  if (sale.get().key !== key)
    changeKeptSale(key, next).catch((failure: unknown) =>
      console.error('[POS] The sale that was left does not know of its payment:', failure),
    )
}

/** Everything is done for what was paid: the screen goes on with the rest, or with the next guest. */
export function turnOver(): void {
  sale.set(asItStands)
  paid = null
}

/**
 * Goes on with the sale that was begun at this place, also in a window that is gone by now, and keeps it on the device until
 * `leave`. `follow` hears of the sale as a reload has to find it: a paid bill is none any more.
 */
export function openSale(
  place: SalePlace,
  follow: (state: SaleState) => void = () => {},
): { opened: Promise<void>; leave: () => void } {
  sale.set({ ...newSale(), tableId: place.tableId, existingOrderId: place.orderId })

  let window: string | null = null
  let kept: string | null = placeOf(place, place.tableId)
  let { key } = sale.get()
  let isLeft = false
  let timer: ReturnType<typeof setTimeout> | undefined

  const save = async (durability: IDBTransactionDurability) => {
    clearTimeout(timer)
    timer = undefined
    if (!window) return
    const state = asItStands(sale.get())
    if (!isLeft) follow(state)
    const next = placeOf(place, state.tableId)
    const changes = new Map<string, SaleState | null>(kept ? [[kept, null]] : [])
    if (isBegun(state)) changes.set(next, state)
    kept = isBegun(state) ? next : null
    if (changes.size === 0) return
    try {
      await keepSales(window, changes, durability)
    } catch (failure) {
      // it costs no more than the sale after a reload
      console.error('[POS] The sale could not be kept on the device:', failure)
    }
  }
  const unsubscribe = sale.subscribe(() => {
    const isNext = sale.get().key !== key
    key = sale.get().key
    // what was stored under the old key must not come back
    if (isNext) void save('strict')
    else timer ??= setTimeout(() => void save('relaxed'), WRITE_DELAY_MS)
  })
  const saveNow = () => void save('relaxed')
  globalThis.window.addEventListener('pagehide', saveNow)
  write = save

  const open = async () => {
    const name = await windowName()
    const found = await findKeptSale(name, placeOf(place, place.tableId)).catch((failure: unknown) => {
      console.error('[POS] The device does not say what was left on it:', failure)
      return null
    })
    if (isLeft) return
    if (found) sale.set((now) => withKept(now, found, place))
    window = name
    saveNow()
  }
  return {
    opened: open(),
    leave() {
      isLeft = true
      unsubscribe()
      globalThis.window.removeEventListener('pagehide', saveNow)
      saveNow()
    },
  }
}
