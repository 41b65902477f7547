/*
 * Drives the branch settings hook against a scripted fetch and fake timers, to check its retries,
 * its start from remembered settings and its handling of refused changes. Each test fills the list
 * of answers, opens the hook and moves the clock; then it compares the number of requests, the
 * settings and the notices shown.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { titledNotices } from '@/core/ui/messages/notify'
import { usePOSBranchSettings } from './usePOSBranchSettings'

// Only the organisation is made up; what comes from lastKnown is the real code, so remembering
// settings is tested too.
vi.mock('@/core/organisation', async () => ({
  ...(await vi.importActual('@/core/organisation/lastKnown')),
  useOrganization: () => ({ currentOrganization: { id: 'north' } }),
}))

const row = { id: 'row', max_cash_in_register: null, allow_price_editing: false }
const found = () => Response.json({ data: row, count: null })
const changed =
  (...ids: string[]) =>
  () =>
    Response.json({ data: ids.map((id) => ({ id })), count: null })
const refused = (code: string) => () => Response.json({ code, message: code }, { status: 400 })
/**
 * Throws as fetch does when no server is reached, unlike a refusal, which is an answer with a
 * code.
 */
const unreached = () => {
  throw new TypeError('Failed to fetch')
}

/** What the backend answers, in order; the last answer stays. */
let answers: (() => Response)[]
let asked: number
let told: unknown[]

beforeEach(() => {
  localStorage.clear()
  asked = 0
  told = []
  vi.useFakeTimers()
  // The index stops at the last answer, so a single entry can serve any number of retries.
  vi.stubGlobal('fetch', async () => answers[Math.min(asked++, answers.length - 1)]!())
  vi.spyOn(titledNotices, 'add').mockImplementation(({ description }) => String(told.push(description)))
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const open = (branchId: string | null = 'branch') => {
  // A new client for each opening starts with an empty cache, as a restarted till would;
  // localStorage is what carries over.
  const client = new QueryClient()
  return renderHook(() => usePOSBranchSettings(branchId), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  }).result
}

/**
 * The extra 10 ms carry the clock past timers that are due exactly at the given time.
 */
const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time + 10))

const failed = 'Nie udało się pobrać ustawień POS'

it.each([
  ['at last, after three failures that pass', [refused('P0001'), unreached, refused('P0001'), found], 4, row, []],
  ['not, after four', [unreached], 4, null, [failed]],
  ['not, and at once, when it makes no sense to ask again', [refused('42P01')], 1, null, [failed]],
  ['not, and without a word, for whoever may not see them', [refused('42501')], 1, null, []],
])('settings come %s', async (_, given, requests, settings, notices) => {
  answers = given
  const result = open()
  expect(result.current.loading).toBe(true)
  // 2400 is the sum of the waits 400, 800 and 1200, enough for a first request and three retries.
  await pass(2400)
  expect(result.current.loading).toBe(false)
  expect([asked, result.current.settings, told]).toEqual([requests, settings, notices])
})

it('a till that starts without a network goes by the settings that it had', async () => {
  answers = [found, unreached]
  open()
  await pass(0)
  const result = open()
  expect(result.current).toMatchObject({ settings: row, loading: false })
  await pass(2400)
  // One request from the first opening and four from the second make 5. No notice appears, because
  // the settings are known and nobody answered.
  expect([asked, result.current.settings, told]).toEqual([5, row, []])
})

it('asks nothing and saves nothing without a branch', async () => {
  answers = [found]
  const result = open(null)
  expect(result.current).toMatchObject({ settings: null, loading: false })
  expect(await result.current.updateSettings({ allow_price_editing: true })).toBe(false)
  expect([asked, told]).toEqual([0, []])
})

it('keeps what was saved, and takes back what was refused', async () => {
  // The empty list means that the update matched no row, which saving treats as a refusal, so 900
  // falls back to 500.
  answers = [found, changed('row'), changed()]
  const result = open()
  await pass(0)
  const save = async (limit: number) => {
    const saving = result.current.updateSettings({ max_cash_in_register: limit })
    await pass(0)
    return [await saving, result.current.settings?.max_cash_in_register]
  }
  expect(await save(500)).toEqual([true, 500])
  expect(await save(900)).toEqual([false, 500])
  expect(told).toEqual(['Ustawienia zostały zaktualizowane', 'Nie udało się zapisać ustawień'])
})
