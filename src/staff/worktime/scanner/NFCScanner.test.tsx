/*
 * Drives the scanner through its buttons, with only the signed-in user, the console and the
 * shell's NFC plugin replaced. The fake plugin keeps the listener that it is given, and a test
 * plays a tag by calling it through `hold`. Time is faked as well, so promises and timers move on
 * only when a test calls `wait`.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { NFC } from '@/core/native/plugins'
import { NFCScanner } from './NFCScanner'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

/**
 * Set when a scan adds its listener, so a test has to press the scan button before it can hold a
 * tag.
 */
let hold: (tag: { id?: string; serialNumber?: string }) => void
const startScanSession = vi.fn<NFC['startScanSession']>(() => Promise.resolve())
const stopScanSession = vi.fn<NFC['stopScanSession']>(() => Promise.resolve())
const onScanSuccess = vi.fn<(serial: string) => void>()
/**
 * Even with 0 milliseconds this lets pending promises settle, inside `act` so that React draws the
 * result.
 */
const wait = (milliseconds = 0) => act(() => vi.advanceTimersByTimeAsync(milliseconds))
const press = async (name: string) => {
  fireEvent.click(screen.getByRole('button', { name }))
  await wait()
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const addListener: NFC['addListener'] = (_, hear) => {
    hold = hear
    return Promise.resolve({ remove: () => Promise.resolve() })
  }
  // Fails on purpose: the scanner must then still be offered, since `canReadTags` logs the error
  // and answers true.
  const isSupported = () => Promise.reject(new Error('not now'))
  const NFC = { isSupported, addListener, startScanSession, stopScanSession }
  window.kelmoraShell = { platform: 'android', plugins: { NFC } }
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  // Forgets the calls but keeps what the mocks do, so each test counts from zero.
  vi.clearAllMocks()
  delete window.kelmoraShell
})

it.each([
  [
    'takes a tag however its number is written',
    { id: '04:a2:3b:1c', serialNumber: 'ff' },
    'Tag zeskanowany poprawnie!',
  ],
  ['refuses a strange tag', { serialNumber: '04:a2:3b:1d' }, 'Nieprawidłowy tag NFC dla tego Lokalu'],
  ['says so when a tag tells no number', {}, 'Nie udało się zeskanować tagu'],
])('%s', async (_, tag, answer) => {
  render(<NFCScanner onScanSuccess={onScanSuccess} expectedTagIds={['04A23B1C']} />)
  await wait()
  await press('Skanuj')
  // In the first case `id` wins over `serialNumber`, and 04:a2:3b:1c arrives as 04A23B1C.
  hold(tag)
  await wait()
  expect(screen.getByText(answer)).toBeTruthy()
  // Only the words of success begin with "Tag"; in the other two cases nothing may be handed on.
  expect(onScanSuccess.mock.calls).toEqual(answer.startsWith('Tag') ? [['04A23B1C']] : [])
  expect(stopScanSession).toHaveBeenCalledTimes(1)
  await wait(3000)
  expect(screen.getByRole('button', { name: 'Skanuj' })).toBeTruthy()
})

it('hears nothing after it was cancelled, nor complains later', async () => {
  render(<NFCScanner onScanSuccess={onScanSuccess} />)
  await wait()
  await press('Skanuj')
  await press('Anuluj')
  hold({ id: '04' })
  // Longer than the 30 seconds that `readTag` waits, so a timer left behind by the cancelled scan
  // would have gone off.
  await wait(31_000)
  expect(onScanSuccess).not.toHaveBeenCalled()
  expect(console.error).toHaveBeenCalledTimes(1) // the refused question at the start
  expect(screen.getByRole('button', { name: 'Skanuj' })).toBeTruthy()
})

it('begins only when all is verified', async () => {
  const verify = vi.fn<() => Promise<boolean>>().mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  render(<NFCScanner onScanSuccess={onScanSuccess} disabled onVerificationNeeded={verify} />)
  await wait()
  // The first press is answered with false and starts nothing; the second gets true and starts one
  // session. `disabled` does not block the button, it only puts the verification first.
  await press('Skanuj')
  expect(startScanSession).not.toHaveBeenCalled()
  await press('Skanuj')
  expect(startScanSession).toHaveBeenCalledTimes(1)
})
