import type { IDBPDatabase } from 'idb'
import { APP_BUILD_ID } from '@/core/build'
import type { PosCache } from './posOfflineCache'

const VERSION_KEY = '__cache_version__'

/** Empties a cache that another build wrote. A failure leaves it as it is. */
export async function stampCacheVersion(cache: IDBPDatabase<PosCache>): Promise<void> {
  try {
    const stamp = await cache.get('kv', VERSION_KEY)
    if (stamp?.value === APP_BUILD_ID) return
    const change = cache.transaction('kv', 'readwrite')
    await Promise.all([
      change.store.clear(),
      change.store.put({ key: VERSION_KEY, value: APP_BUILD_ID, updated_at: new Date().toISOString() }),
      change.done,
    ])
  } catch {
    // the cache is still of use
  }
}
