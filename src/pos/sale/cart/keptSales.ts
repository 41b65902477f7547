import { type DBSchema, type IDBPDatabase, openDB } from 'idb'
import type { SaleState } from './state'
import { insteadOf } from '@/core/windowName'

interface KeptSale {
  window: string
  /** who sells where: a branch, a user, a table */
  place: string
  time: number
  state: SaleState
}

interface KeptSales extends DBSchema {
  sales: { key: [string, string]; value: KeptSale; indexes: { place: string } }
}

let opening: Promise<IDBPDatabase<KeptSales>> | undefined

const database = () =>
  (opening ??= openDB<KeptSales>('kelmo_open_sales_db', 1, {
    upgrade: (made) =>
      void made.createObjectStore('sales', { keyPath: ['window', 'place'] }).createIndex('place', 'place'),
    terminated: () => (opening = undefined),
  }))

export const isCharged = ({ chargedPayments, openCharge }: SaleState): boolean =>
  chargedPayments.length > 0 || openCharge !== null

export const isBegun = (state: SaleState): boolean => state.cart.length > 0 || isCharged(state)

/** The sales of a window by their places; nothing where there is none any more. */
export async function keepSales(
  window: string,
  sales: ReadonlyMap<string, SaleState | null>,
  durability: IDBTransactionDurability,
): Promise<void> {
  const change = (await database()).transaction('sales', 'readwrite', { durability })
  const steps = Array.from(sales, ([place, state]) =>
    state ? change.store.put({ window, place, time: Date.now(), state }) : change.store.delete([window, place]),
  )
  // a page that is being closed hears of no success
  change.commit()
  await Promise.all([...steps, change.done])
}

/** An answer came after its sale had been left: that goes on from what became of it. */
export async function changeKeptSale(key: string, next: (state: SaleState) => SaleState): Promise<void> {
  const change = (await database()).transaction('sales', 'readwrite')
  const left = (await change.store.getAll()).filter(({ state }) => state.key === key)
  for (const kept of left) {
    const state = next(kept.state)
    if (isBegun(state)) void change.store.put({ ...kept, state })
    else void change.store.delete([kept.window, kept.place])
  }
  await change.done
}

/** False when another window was quicker. */
async function takeOver(window: string, kept: KeptSale): Promise<boolean> {
  const change = (await database()).transaction('sales', 'readwrite')
  const from: [string, string] = [kept.window, kept.place]
  const isThere = (await change.store.get(from)) !== undefined
  if (isThere) await Promise.all([change.store.delete(from), change.store.put({ ...kept, window })])
  await change.done
  return isThere
}

/** What this window left at a place, else what one left there that is gone: first what a card has paid for. */
export async function findKeptSale(window: string, place: string): Promise<SaleState | null> {
  const found = await (await database()).getAllFromIndex('sales', 'place', place)
  const own = found.find((kept) => kept.window === window)
  if (own) return own.state
  const left = found.toSorted(
    (one, other) => Number(isCharged(other.state)) - Number(isCharged(one.state)) || other.time - one.time,
  )
  for (const kept of left)
    if (await insteadOf(kept.window, () => takeOver(window, kept), isCharged(kept.state))) return kept.state
  return null
}
