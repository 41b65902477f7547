/*
 * Runs the provider against a faked shell, version list and local storage, and looks at both what
 * a check returns and what the context then offers. The device has build 120 in every test, so a
 * release needs a higher number to be offered. Each test sets the list before it checks, as the
 * faked fetch asks for it on every call.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ShellPlugins } from '@/core/native/plugins'
import { NativeUpdateProvider, useNativeUpdate } from './NativeUpdateProvider'

// The host is read once, when the release module loads; with an empty one the list would not be
// fetched.
vi.mock('@/core/client/productSettings', () => ({ productSetting: () => 'https://updates.example/' }))

const listed = vi.fn<() => unknown>()
const release = (version_code: unknown, version = '1.3.0') => ({ version, version_code })
const start = () => renderHook(useNativeUpdate, { wrapper: NativeUpdateProvider }).result

beforeEach(() => {
  const app = { getInfo: () => Promise.resolve({ version: '1.2.0', build: '120' }) } as ShellPlugins['App']
  window.kelmoraShell = { platform: 'android', plugins: { App: app } }
  vi.stubGlobal('fetch', async () => Response.json({ pos: { history: await listed() } }))
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  delete window.kelmoraShell
  localStorage.clear()
  vi.unstubAllGlobals()
})

// Against build 120, 121 wins over 119 and 120. A text "121" is filtered out before numbers are
// compared, and a history that is no array counts as no list.
it.each([
  ['a newer one', [release(119), release(121, 'new'), release(120)], 'new'],
  ['the later of two with one number', [release(121, 'first'), release(121, 'second')], 'second'],
  ['nothing when the device has the newest', [release(120)], undefined],
  ['nothing for a number given as text', [release('121')], undefined],
  ['nothing for a broken list', 'none', undefined],
])('offers %s', async (_, history, version) => {
  listed.mockReturnValue(history)
  const update = start()
  const found = await act(() => update.current.check())
  expect([found?.version, update.current.available?.version]).toEqual([version, version])
})

it('offers a release that was put off only to whoever asks for it, or when another one follows', async () => {
  listed.mockReturnValue([release(121)])
  const update = start()
  await act(() => update.current.check())
  act(() => update.current.dismiss())
  expect(await act(() => update.current.check())).toBeNull()
  expect((await act(() => update.current.check({ ignoreDismiss: true })))?.versionCode).toBe(121)
  // Only 121 is stored as put off, so 122 passes the comparison.
  listed.mockReturnValue([release(121), release(122)])
  expect((await act(() => update.current.check()))?.versionCode).toBe(122)
})

it('lets one check run at a time, and none in a browser', async () => {
  listed.mockReturnValue([release(121)])
  const update = start()
  const found = await act(() => Promise.all([update.current.check(), update.current.check()]))
  // The first call sets its flag before it waits for anything, so the second returns null, read
  // here as undefined.
  expect(found.map((one) => one?.versionCode)).toEqual([121, undefined])
  delete window.kelmoraShell
  expect(await act(() => update.current.check())).toBeNull()
})
