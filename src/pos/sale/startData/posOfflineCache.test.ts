/*
 * Runs posOfflineCache against an in-memory IndexedDB to check what a caller gets when the backend
 * answers, refuses, hangs or is cut off, and when storage cannot be opened. Each openPage imports
 * the module anew while the fake database lives on, so the tests share the record 'menu' and the
 * first one needs to find it missing.
 */
import 'fake-indexeddb/auto'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/** A page of a build, with the device's storage as the pages before left it. */
async function openPage(build: string) {
  // Without this the import would return the earlier module, with its open database and its old
  // build id.
  vi.resetModules()
  vi.doMock('@/core/build', () => ({ APP_BUILD_ID: build }))
  return import('./posOfflineCache')
}

const never = () => new Promise<string>(() => undefined)

beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => undefined))
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test('the last good answer stands in for a backend that fails or is slow', async () => {
  const { fetchWithCache, readCache } = await openPage('one')
  const onFallback = vi.fn()
  const refused = new Error('refused')

  await expect(fetchWithCache('menu', () => Promise.reject(refused), 50, onFallback)).rejects.toBe(refused)
  expect(onFallback).not.toHaveBeenCalled()

  expect(await fetchWithCache('menu', async () => 'first')).toBe('first')
  // fetchWithCache does not wait for its write, so the record may land after the answer.
  await vi.waitFor(async () => expect(await readCache('menu')).toBe('first'))
  // A null answer is passed on but not kept, so 'first' is still there for the fallbacks below.
  expect(await fetchWithCache<string | null>('menu', async () => null)).toBeNull()

  expect(await fetchWithCache('menu', () => Promise.reject(refused), 50, onFallback)).toBe('first')
  expect(onFallback).toHaveBeenLastCalledWith('error', refused)
  expect(await fetchWithCache('menu', never, 20, onFallback)).toBe('first')
  expect(onFallback).toHaveBeenLastCalledWith(
    'timeout',
    expect.objectContaining({ message: expect.stringMatching(/posCache:menu/) }),
  )
})

test('a new build starts without what the one before kept, unless nobody answers', async () => {
  const old = await openPage('old')
  await old.writeCache('menu', 'old')
  expect(await (await openPage('old')).readCache('menu')).toBe('old')

  const next = await openPage('new')
  expect(await next.readCache('menu')).toBeUndefined()
  // its form may have changed; a till that cannot ask sells by it all the same
  expect(await next.fetchWithCache('menu', () => Promise.reject(new TypeError('Failed to fetch')))).toBe('old')
  // A refusal is no connection failure, so the old build's record stays out of use.
  await expect(next.fetchWithCache('menu', () => Promise.reject(new Error('refused')))).rejects.toThrow('refused')
  await next.writeCache('menu', 'new')
  expect(await (await openPage('new')).readCache('menu')).toBe('new')
})

test('without a device storage fresh data still arrive', async () => {
  const { fetchWithCache } = await openPage('broken')
  // Early enough after the import, because the database is opened on first use.
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('forbidden', 'SecurityError')
  })
  expect(await fetchWithCache('menu', async () => 'fresh')).toBe('fresh')
  await expect(fetchWithCache('menu', () => Promise.reject(new Error('down')))).rejects.toThrow('down')
})
