import { type DBSchema, type IDBPDatabase, openDB } from 'idb'
import type { Count } from '../count/useCount'
import type { CountItem } from '../countItem'

export interface Entry {
  itemId: string
  countId: string
  userId: string
  product: string
  unit: string
  /** null: not counted after all */
  quantity: number | null
  typedAt: number
  /** why it will never be in the count, in words */
  refusal?: string
}

interface CountStores extends DBSchema {
  entries: { key: string; value: Entry }
  counts: { key: string; value: Count }
  items: { key: string; value: CountItem; indexes: { count_id: string } }
}

let opening: Promise<IDBPDatabase<CountStores>> | undefined

const open = () =>
  (opening ??= openDB<CountStores>('kelmora_stocktaking', 1, {
    upgrade(made) {
      made.createObjectStore('entries', { keyPath: 'itemId' })
      made.createObjectStore('counts', { keyPath: 'id' })
      made.createObjectStore('items', { keyPath: 'id' }).createIndex('count_id', 'count_id')
    },
    terminated: () => (opening = undefined),
  }))

/** Where the browser stores nothing, all of this lives as long as the page. */
async function stored<Result>(work: (database: IDBPDatabase<CountStores>) => Promise<Result>) {
  try {
    return await work(await open())
  } catch (failure) {
    console.warn('[stocktaking]', failure)
  }
}

/** True once it outlasts an empty battery. */
export const keepEntry = (entry: Entry) =>
  stored(async (database) => {
    const change = database.transaction('entries', 'readwrite', { durability: 'strict' })
    const written = change.store.put(entry)
    // a page that is being left does not hear that it is written, and would take it back
    change.commit()
    await Promise.all([written, change.done])
    return true
  })
export const forgetEntry = (itemId: string) => stored((database) => database.delete('entries', itemId))
export const readEntries = () =>
  stored(async (database) => (await database.getAll('entries')).toSorted((one, other) => one.typedAt - other.typedAt))
/** Undefined where nothing is stored at all. */
export const isKept = ({ itemId, typedAt }: Entry) =>
  stored(async (database) => (await database.get('entries', itemId))?.typedAt === typedAt)

export const keepCount = (count: Count) => stored((database) => database.put('counts', count))
export const readKeptCount = (id: string) => stored((database) => database.get('counts', id))
export const readKeptCounts = (branchId: string) =>
  stored(async (database) => (await database.getAll('counts')).filter(({ branch_id }) => branch_id === branchId))

/** The last count that was open here can be gone on with without a network. */
export const keepAllItems = (countId: string, items: readonly CountItem[]) =>
  stored(async (database) => {
    const change = database.transaction(['items', 'counts'], 'readwrite')
    const others = (await change.objectStore('counts').getAllKeys()).filter((id) => id !== countId)
    for (const id of others) void change.objectStore('counts').delete(id)
    void change.objectStore('items').clear()
    for (const item of items) void change.objectStore('items').put(item)
    await change.done
  })
export const keepItems = (items: readonly CountItem[]) =>
  stored(async (database) => {
    const change = database.transaction('items', 'readwrite')
    for (const item of items) void change.store.put(item)
    await change.done
  })
export async function readKeptItems(countId: string): Promise<CountItem[] | undefined> {
  const items = await stored((database) => database.getAllFromIndex('items', 'count_id', countId))
  return items?.length ? items.toSorted((one, other) => (one.created_at < other.created_at ? -1 : 1)) : undefined
}
