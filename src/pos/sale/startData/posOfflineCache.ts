import { type DBSchema, type IDBPDatabase, openDB } from 'idb'
import { APP_BUILD_ID } from '@/core/build'
import { isConnectionFailure } from '../checkout/failures'
import { stampCacheVersion } from './cacheVersion'
import { isTimeoutError, withTimeout } from './timeLimit'

export interface PosCache extends DBSchema {
  kv: { key: string; value: { key: string; value: unknown; updated_at: string; build?: string } }
}

let opening: Promise<IDBPDatabase<PosCache>> | undefined

async function open(): Promise<IDBPDatabase<PosCache>> {
  const cache = await openDB<PosCache>('kelmo_pos_cache_db', 1, {
    upgrade(database) {
      if (!database.objectStoreNames.contains('kv')) database.createObjectStore('kv', { keyPath: 'key' })
    },
    // the browser closed it: the next one who asks opens it again
    terminated: () => (opening = undefined),
  })
  await stampCacheVersion(cache)
  return cache
}

/** One for the whole page, and only after it is known who wrote what is there. */
export const openPosCache = (): Promise<IDBPDatabase<PosCache>> => (opening ??= open())

/** Opens it before anybody asks: the till then has its products sooner. */
export function prepareCache(): void {
  openPosCache().catch(() => undefined)
}

/** What this build has kept; for a till that is cut off also what the one before has, whose form may differ. */
export async function readCache<Value>(key: string, isCutOff = false): Promise<Value | undefined> {
  try {
    const record = await (await openPosCache()).get('kv', key)
    return record && (isCutOff || record.build === APP_BUILD_ID) ? (record.value as Value) : undefined
  } catch (failure) {
    console.warn(`[posOfflineCache] readCache(${key}) failed:`, failure)
    return undefined
  }
}

export async function writeCache(key: string, value: unknown): Promise<void> {
  try {
    await (await openPosCache()).put('kv', { key, value, updated_at: new Date().toISOString(), build: APP_BUILD_ID })
  } catch (failure) {
    console.warn(`[posOfflineCache] writeCache(${key}) failed:`, failure)
  }
}

export type FallbackReason = 'timeout' | 'error'

/** What the backend gives, and is kept; the kept value when the backend fails or takes too long. */
export async function fetchWithCache<Value>(
  key: string,
  fetch: () => PromiseLike<Value>,
  milliseconds = 8000,
  onFallback?: (reason: FallbackReason, failure: unknown) => void,
): Promise<Value> {
  try {
    const value = await withTimeout(fetch(), milliseconds, `posCache:${key}`)
    if (value !== null && value !== undefined) void writeCache(key, value)
    return value
  } catch (failure) {
    const cached = await readCache<Value>(key, isConnectionFailure(failure, false))
    if (cached === undefined || cached === null) throw failure
    const reason = isTimeoutError(failure) ? 'timeout' : 'error'
    console.warn(`[posOfflineCache] Using cached value for "${key}" (reason=${reason}):`, failure)
    onFallback?.(reason, failure)
    return cached
  }
}
