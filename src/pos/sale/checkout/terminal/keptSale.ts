import { type DBSchema, type IDBPDatabase, openDB } from 'idb'
import { sale, type SaleState } from '../../cart/state'

interface KeptSales extends DBSchema {
  /** one for each place that sells: a branch, a cashier, a table */
  sales: { key: string; value: { place: string; state: SaleState } }
}

interface Seller {
  branchId: string
  userId: string
}

let seller: Seller | null = null
let opening: Promise<IDBPDatabase<KeptSales>> | undefined

const database = () =>
  (opening ??= openDB<KeptSales>('kelmo_charged_sales_db', 1, {
    upgrade: (made) => void made.createObjectStore('sales', { keyPath: 'place' }),
    terminated: () => (opening = undefined),
  }))

const isCharged = ({ chargedPayments, openCharge }: SaleState) => chargedPayments.length > 0 || openCharge !== null

const placeOf = ({ branchId, userId }: Seller, tableId: string | null) => [branchId, userId, tableId ?? ''].join(':')

/** While a window has a sale, no other one takes it over. Without locks (an unsafe address) there is one window. */
const held = new Map<string, () => void>()

function hold(place: string): void {
  if (held.has(place) || !('locks' in navigator)) return
  const isOver = new Promise<void>((over) => held.set(place, over))
  void navigator.locks.request(`sale:${place}`, () => isOver)
}

function release(place: string): void {
  held.get(place)?.()
  held.delete(place)
}

const isHeldElsewhere = async (place: string): Promise<boolean> =>
  'locks' in navigator && navigator.locks.request(`sale:${place}`, { ifAvailable: true }, (lock) => lock === null)

/** Keeps a sale that a card has paid for, or may have, where neither a closed window nor a power cut takes it away. */
export async function keepChargedSale(): Promise<void> {
  const state = sale.get()
  if (!isCharged(state)) return forgetChargedSale(state.tableId)
  if (!seller) return
  const place = placeOf(seller, state.tableId)
  hold(place)
  try {
    const change = (await database()).transaction('sales', 'readwrite', { durability: 'strict' })
    await change.store.put({ place, state })
    await change.done
  } catch (failure) {
    console.error('[POS] A charged sale could not be kept on the device:', failure)
  }
}

/** Its order is stored, or waits on the device with what was charged for it. */
export async function forgetChargedSale(tableId: string | null): Promise<void> {
  if (!seller) return
  const place = placeOf(seller, tableId)
  try {
    await (await database()).delete('sales', place)
  } catch {
    // found again, it is the same order under the same key
  }
  release(place)
}

/** Goes on with a sale that was charged and whose window is gone, unless another one is being rung up. */
export async function openChargedSale(now: Seller, tableId: string | null): Promise<void> {
  seller = now
  const place = placeOf(now, tableId)
  try {
    const kept = await (await database()).get('sales', place)
    if (!kept || held.has(place) || (await isHeldElsewhere(place))) return
    const { checkoutKey, cart, chargedPayments } = sale.get()
    const isSame = checkoutKey !== null && checkoutKey === kept.state.checkoutKey
    const { chargedPayments: paid, openCharge } = kept.state
    if (isSame) sale.set({ chargedPayments: paid, openCharge })
    else if (cart.length === 0 && chargedPayments.length === 0) sale.set(kept.state)
    else return
    hold(place)
  } catch (failure) {
    console.error('[POS] Charged sales could not be read from the device:', failure)
  }
}
