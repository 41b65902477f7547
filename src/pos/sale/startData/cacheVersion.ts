import type { IDBPDatabase } from 'idb'
import { APP_BUILD_ID } from '@/core/build'
import type { PosCache } from './posOfflineCache'

const VERSION_KEY = '__cache_version__'

/**
 * Notes which build writes from now on. What the one before wrote stays for a till that is cut off; what is older than that
 * goes. A failure leaves it as it is.
 */
export async function stampCacheVersion(cache: IDBPDatabase<PosCache>): Promise<void> {
  try {
    const former = (await cache.get('kv', VERSION_KEY))?.value
    if (former === APP_BUILD_ID) return
    const change = cache.transaction('kv', 'readwrite')
    for (const record of await change.store.getAll())
      if (record.build && record.build !== former) await change.store.delete(record.key)
    await change.store.put({ key: VERSION_KEY, value: APP_BUILD_ID, updated_at: new Date().toISOString() })
    await change.done
  } catch {
    // the cache is still of use
  }
}
