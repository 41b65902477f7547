/*
 * Checks the helpers that describe a device: its name, its fingerprint with the short fallback
 * hash, the distance between two points and the geolocation hook. Browser properties are replaced
 * by spies, which are undone after each test so that a changed language or position does not reach
 * the next one.
 */
import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { nameDevice } from './deviceDescription'
import { makeFingerprint, shortHash, storedFingerprint } from './fingerprint'
import { calculateDistance, useGeolocation } from './useGeolocation'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const webkit = 'AppleWebKit/537.36 (KHTML, like Gecko)'
// The first two strings differ only in the build part: with it the model is the name, without it
// the tablet pattern decides. The Edge string also contains Chrome, so Edge has to be looked for
// inside that case.
it.each([
  [
    `Mozilla/5.0 (Linux; Android 13; SM-T500 Build/TP1A.220624) ${webkit} Chrome/126.0 Safari/537.36`,
    'SM-T500 — Chrome',
  ],
  [`Mozilla/5.0 (Linux; Android 13; SM-T500) ${webkit} Chrome/126.0 Safari/537.36`, 'Tablet Android — Chrome'],
  [`Mozilla/5.0 (Linux; Android 14; K) ${webkit} Chrome/126.0 Mobile Safari/537.36`, 'Telefon Android — Chrome'],
  [
    `Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${webkit} Chrome/126.0 Safari/537.36 Edg/126.0`,
    'Komputer Windows — Edge',
  ],
  [
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1 CriOS/126.0 Safari/604.1',
    'iPhone — Safari',
  ],
  ['Mozilla/5.0 (X11; Linux x86_64; rv:127.0) Gecko/20100101 Firefox/127.0', 'Linux — Firefox'],
  ['something else', 'Nieznane urządzenie'],
])('%s is called %s', (userAgent, name) => expect(nameDevice(userAgent)).toBe(name))

it('knows a browser again by what it tells of itself', async () => {
  const { hash } = await makeFingerprint()
  expect(hash).toMatch(/^[0-9a-f]{64}$/)
  expect(storedFingerprint()?.hash).toBe(hash)
  // One missing entry of the two is enough for nothing to be restored; making the fingerprint anew
  // then gives the same hash.
  sessionStorage.removeItem('device_fingerprint_info')
  expect(storedFingerprint()).toBeNull()
  expect((await makeFingerprint()).hash).toBe(hash)
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('uk-UA')
  expect((await makeFingerprint()).hash).not.toBe(hash)
})

// values that were published with the hash
it.each([
  ['a', 'fb1c2ba782c97901'],
  ['revenge', 'fb0e64cc3b748385'],
])('makes the short hash of "%s" where the browser makes none', (text, hash) => expect(shortHash(text)).toBe(hash))

// One degree of latitude is 6,371,000 × π / 180, about 111,194.9 metres. The last row crosses the
// 180th meridian: its difference of -359 degrees must count as one degree.
it.each([
  [52, 21, 52, 21, 0],
  [52, 21, 53, 21, 111_195],
  [52.2421, 21.0225, 52.0744, 21.0239, 18_648],
  [0, 179.5, 0, -179.5, 111_195],
])('from %f, %f to %f, %f it is %i metres', (...told) => {
  const [latitude, longitude, toLatitude, toLongitude, metres] = told
  expect(Math.round(calculateDistance(latitude, longitude, toLatitude, toLongitude))).toBe(metres)
})

it('keeps the last position when the device no longer says where it is', async () => {
  // The answers are used up in order: first a position, then a refusal with code 1.
  const answers = [
    (found: PositionCallback) =>
      found({ coords: { latitude: 52, longitude: 21, accuracy: 5 }, timestamp: 1 } as GeolocationPosition),
    (_: PositionCallback, failed: PositionErrorCallback) => failed({ code: 1 } as GeolocationPositionError),
  ]
  const geolocation = {
    getCurrentPosition: (...told: [PositionCallback, PositionErrorCallback]) => answers.shift()!(...told),
  }
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue(geolocation as Geolocation)
  const { result } = renderHook(useGeolocation)
  const ask = () => act(() => result.current.getCurrentPosition())
  // Before the first position no radius is large enough, not even a million kilometres.
  expect(result.current.isWithinRadius(52, 21, 1e9)).toBe(false)
  expect(await ask()).toEqual({ latitude: 52, longitude: 21, accuracy: 5, timestamp: 1 })
  expect(await ask()).toBeNull()
  expect(result.current).toMatchObject({ position: { latitude: 52 }, error: { code: 1 }, isLoading: false })
  // The two radii lie on either side of 111,194.9 metres, measured from the position that survived
  // the refusal.
  expect(result.current.isWithinRadius(53, 21, 111_196)).toBe(true)
  expect(result.current.isWithinRadius(53, 21, 111_194)).toBe(false)
})
