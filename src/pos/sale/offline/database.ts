import { type DBSchema, type IDBPDatabase, openDB } from 'idb'
import type { PendingOrder, PendingOrderItem, PendingReceiptUpdate, SyncLogEntry } from './records'

export interface OfflineStores extends DBSchema {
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
    throw failure
  }
}

/** What this device sold and the backend does not have yet; one connection for the whole page. */
export const openOfflineDatabase = (): Promise<IDBPDatabase<OfflineStores>> => (opening ??= open())
