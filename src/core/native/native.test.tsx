/*
 * Plays the end of a page under a native shell and checks what the next one gets back: a photo by
 * way of localStorage, the last route by way of sessionStorage. A fake shell on the window
 * supplies the camera and catches the listener for late results, and fake time moves past the
 * limits of fifteen minutes and one hour. Storage is cleared after each test, but the photo held
 * inside the module is not, so a test that restores one has to consume it.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import {
  consumeRestoredPhoto,
  initPickPhotoRestore,
  NativeRoutePersistence,
  peekRestoredPhoto,
  pickPhoto,
  PICKPHOTO_RESTORED_EVENT,
} from '.'
import type { RestoredResult, ShellPlugins } from './plugins'

const MINUTE = 60_000
const picture = { base64String: btoa('a picture'), format: 'png' }
let comeLate: (result: RestoredResult) => void
const getPhoto = vi.fn<ShellPlugins['Camera']['getPhoto']>()

beforeEach(() => {
  vi.useFakeTimers({ now: 1_800_000_000_000 })
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const addListener = (_: string, hear: never) => {
    comeLate = hear
    return Promise.resolve({ remove: () => Promise.resolve() })
  }
  window.kelmoraShell = {
    platform: 'android',
    plugins: { App: { addListener } as unknown as ShellPlugins['App'], Camera: { getPhoto } },
  }
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  localStorage.clear()
  sessionStorage.clear()
  delete window.kelmoraShell
})

/** A photo is asked for, the page ends, and the picture comes to the next one. */
async function takePhotoLate(key: string | undefined, afterMinutes: number, data = picture) {
  // A promise that never settles stands for the ended page: pickPhoto does not reach its finally
  // block, so the pending key stays stored.
  getPhoto.mockReturnValue(new Promise(() => {}))
  void pickPhoto(key)
  initPickPhotoRestore()
  await vi.advanceTimersByTimeAsync(afterMinutes * MINUTE)
  const heard: string[] = []
  const hear = ({ detail }: CustomEvent<{ key: string }>) => void heard.push(detail.key)
  window.addEventListener(PICKPHOTO_RESTORED_EVENT, hear)
  // The event is dispatched within this call, so the listener can go right after it.
  comeLate({ pluginId: 'Camera', methodName: 'getPhoto', success: true, data })
  window.removeEventListener(PICKPHOTO_RESTORED_EVENT, hear)
  return heard
}

it('hands a late photo to the screen that asked for it, once', async () => {
  expect(await takePhotoLate('shiftclose:terminal', 10)).toEqual(['shiftclose:terminal'])
  // A prefix that does not match gives null and leaves the photo waiting.
  expect([consumeRestoredPhoto('fiscalconfirm:'), peekRestoredPhoto('shiftclose:')]).toEqual([null, true])
  const { key, file } = consumeRestoredPhoto('shiftclose:')!
  expect([key, file.name, file.type]).toEqual(['shiftclose:terminal', `photo-${Date.now()}.png`, 'image/png'])
  expect(await file.text()).toBe('a picture')
  expect(peekRestoredPhoto('shiftclose:')).toBe(false)
})

// Sixteen minutes exceed the limit of fifteen; without a key nothing was stored to match the
// picture with. The empty prefix below would find a photo under any key.
it.each([
  ['that comes after a quarter of an hour', 'shiftclose:terminal', 16],
  ['that nobody named', undefined, 1],
])('drops a photo %s', async (_, key, minutes) => {
  expect(await takePhotoLate(key, minutes)).toEqual([])
  expect(peekRestoredPhoto('')).toBe(false)
})

it('gives a photo at once while the page lives, and nothing when the user thinks better of it', async () => {
  getPhoto.mockResolvedValueOnce({ base64String: picture.base64String }).mockRejectedValueOnce(new Error('cancelled'))
  const file = await pickPhoto('fiscalconfirm:photo')
  expect([file?.name, file?.type]).toEqual([`photo-${Date.now()}.jpg`, 'image/jpeg'])
  expect(await pickPhoto('fiscalconfirm:photo')).toBeNull()
  expect(localStorage).toHaveLength(0)
})

const Address = () => {
  const { pathname, search } = useLocation()
  return <output>{pathname + search}</output>
}
const open = (path: string) => {
  render(
    <MemoryRouter initialEntries={[path]}>
      <Address />
      <NativeRoutePersistence />
    </MemoryRouter>,
  )
  return screen.getByRole('status').textContent
}

// Only the two start pages restore, and only within 60 minutes, hence 59 and 61. The restoring
// effect has to read before the other one stores /dashboard over the old route.
it.each([
  ['/dashboard', 59, '/dashboard/pos/cashier-report?day=2027-01-15'],
  ['/', 59, '/dashboard/pos/cashier-report?day=2027-01-15'],
  ['/dashboard', 61, '/dashboard'],
  ['/dashboard/tasks', 1, '/dashboard/tasks'],
])('a start at %s %i minutes later leads to %s', (start, minutes, end) => {
  open('/dashboard/pos/cashier-report?day=2027-01-15')
  cleanup()
  // The sign-in page is never kept, so passing through it leaves the stored route alone.
  open('/auth')
  cleanup()
  vi.advanceTimersByTime(minutes * MINUTE)
  expect(open(start)).toBe(end)
})

it('remembers nothing in a browser', () => {
  delete window.kelmoraShell
  open('/dashboard/tasks')
  expect(sessionStorage).toHaveLength(0)
})
