/*
 * Keeps one IndexedDB connection for the page and runs each change to the queue in a single
 * transaction over all four stores. The first caller starts the opening and later ones share its
 * promise; when the opening fails, or the connection has to close or is lost, that promise is
 * dropped and the next call opens again. The table of stores drives the upgrade, so its names and
 * indexes have to agree with the schema type.
 */
import { type DBSchema, type IDBPDatabase, type IDBPTransaction, openDB } from 'idb'
import type { PendingOrder, PendingOrderItem, PendingReceiptUpdate, SyncLogEntry } from './records'

interface OfflineStores extends DBSchema {
  pending_orders: {
    key: string
    value: PendingOrder
    indexes: { synced: string; created_at: string; branch_id: string }
  }
  pending_order_items: { key: string; value: PendingOrderItem; indexes: { order_id: string; synced: string } }
  sync_log: { key: number; value: SyncLogEntry; indexes: { timestamp: string } }
  pending_receipt_updates: {
    key: string
    value: PendingReceiptUpdate
    indexes: { order_id: string; synced: string; created_at: string }
  }
}

const stores = {
  pending_orders: { options: { keyPath: 'id' }, indexes: ['synced', 'created_at', 'branch_id'] },
  pending_order_items: { options: { keyPath: 'id' }, indexes: ['order_id', 'synced'] },
  sync_log: { options: { keyPath: 'id', autoIncrement: true }, indexes: ['timestamp'] },
  pending_receipt_updates: { options: { keyPath: 'id' }, indexes: ['order_id', 'synced', 'created_at'] },
} as const

let opening: Promise<IDBPDatabase<OfflineStores>> | undefined

async function open(): Promise<IDBPDatabase<OfflineStores>> {
  try {
    return await openDB<OfflineStores>('kelmo_offline_db', 2, {
      upgrade(database) {
        for (const [name, { options, indexes }] of Object.entries(stores)) {
          // createObjectStore throws for a name that exists, and skipping it leaves the records of
          // an older form in place.
          if (database.objectStoreNames.contains(name as keyof typeof stores)) continue
          const store = (database as unknown as IDBPDatabase).createObjectStore(name, options)
          for (const index of indexes) store.createIndex(index, index)
        }
      },
      // another page brings a newer form of it
      blocking(_, __, event) {
        opening = undefined
        ;(event.target as IDBDatabase).close()
      },
      terminated: () => (opening = undefined),
    })
  } catch (failure) {
    console.error('[OfflineQueue] Failed to open database:', failure)
    opening = undefined
    throw new Error('Database not initialized', { cause: failure })
  }
}

/** What this device sold and the backend does not have yet; one connection for the whole page. */
export const openOfflineDatabase = (): Promise<IDBPDatabase<OfflineStores>> => (opening ??= open())

const changed = ['pending_orders', 'pending_order_items', 'pending_receipt_updates', 'sync_log'] as const

/** Makes all changes or none. They may stand on a printed receipt: they have to outlast a power cut. */
export async function changeQueue<Result>(
  work: (transaction: IDBPTransaction<OfflineStores, typeof changed, 'readwrite'>) => Promise<Result>,
): Promise<Result> {
  const database = await openOfflineDatabase()
  const transaction = database.transaction(changed, 'readwrite', { durability: 'strict' })
  try {
    const result = await work(transaction)
    // Requests may succeed and the commit still fail, so the result is handed out after done. The
    // work may await requests of its own transaction only: IndexedDB commits one that is left
    // idle, and later requests on it throw.
    await transaction.done
    return result
  } catch (failure) {
    try {
      // An exception in the work does not undo the requests made before it; aborting does.
      transaction.abort()
    } catch {
      // it has ended by itself
    }
    // done rejects after an abort; that is swallowed so that the caller gets the first failure.
    await transaction.done.catch(() => undefined)
    throw failure
  }
}
