/*
 * Plays four starts of a page, of two builds, against one browser storage. Each start gets fresh
 * modules and an empty query cache, so whatever it shows at first can come only from that storage.
 * The steps build on each other and must keep their order.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query'
import { expect, it, vi } from 'vitest'
import { BackendFailure } from '@/core/client/failure'

/** What a page of this build shows of the tables. */
async function openPage(build: string, read: () => Promise<string>) {
  // The build id is read from the mocked module on import, hence the reset and the late import.
  vi.resetModules()
  vi.doMock('@/core/build', () => ({ APP_BUILD_ID: build }))
  const { startingFromThisRelease } = await import('./lastKnown')
  const tables = new QueryObserver(new QueryClient(), { ...startingFromThisRelease(['tables'], read), retry: false })
  const stop = tables.subscribe(() => {})
  // Taken before any answer can arrive, so this is the initial data alone.
  const first = tables.getCurrentResult().data
  await vi.waitFor(() => expect(tables.getCurrentResult().fetchStatus).toBe('idle'))
  const { data, isError } = tables.getCurrentResult()
  stop()
  return { first, later: data, isError }
}

it('shows what the release before kept only while nobody answers', async () => {
  const away = () => Promise.reject(new BackendFailure('Failed to fetch'))
  expect(await openPage('one', async () => 'plan')).toMatchObject({ first: undefined, later: 'plan' })
  expect(await openPage('one', away)).toMatchObject({ first: 'plan', later: 'plan' })
  // and goes on asking, as after any failure
  expect(await openPage('two', away)).toEqual({ first: undefined, later: 'plan', isError: true })
  expect(await openPage('two', async () => 'new plan')).toMatchObject({ first: undefined, later: 'new plan' })
})
