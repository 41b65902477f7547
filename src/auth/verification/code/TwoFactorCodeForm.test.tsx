/*
 * Drives the code form against a scripted backend. fetch is replaced by a function that records
 * each request and answers from a plan by action, and time is faked so that waiting periods can be
 * stepped through. The tests then compare the recorded actions, the text on the page and the calls
 * of the two outcome functions. Storage, plan and recorded calls start afresh before each test,
 * and a test changes the plan before it opens the form.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import { BackendFailure } from '@/core/client/failure'
import { TwoFactorCodeForm } from './TwoFactorCodeForm'
import { readTwoFactorFlag } from './twoFactorFlag'

type Body = { action: string } & Record<string, unknown>
/**
 * 'offline' makes fetch reject as it does without a network, and 'Unauthorized' gives a 401. An
 * object is the reply's body, and if it has a status, that is the HTTP status too.
 */
type Reply = object | 'Unauthorized' | 'offline'

/** What the backend does with each action; a list is used up call by call. */
let replies: Record<string, Reply | Reply[]>
const calls: Body[] = []
const outcome = { onVerificationSuccess: vi.fn(), onVerificationFailed: vi.fn() }

/**
 * Moving the clock inside act lets promises settle and React render; even 0 ms is enough for
 * replies that are already due.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const actions = () => calls.map(({ action }) => action)
const text = () => document.body.textContent
const digits = () => screen.getAllByRole<HTMLInputElement>('textbox').map(({ value }) => value)

async function open() {
  render(<TwoFactorCodeForm userId="anna" userEmail="anna@example.com" {...outcome} />, { wrapper: MemoryRouter })
  await pass(0)
}

/**
 * Pastes into the third box, so the digits have to spread from the first one wherever the cursor
 * was.
 */
const paste = async (pasted: string) => {
  fireEvent.paste(screen.getAllByRole('textbox')[2]!, { clipboardData: { getData: () => pasted } })
  await pass(50)
}

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
  sessionStorage.setItem('device_fingerprint_hash', 'a1b2')
  sessionStorage.setItem('device_fingerprint_info', '{}')
  // there the client leaves a lapsed session to the page
  window.history.replaceState(null, '', '/2fa-verification')
  // Must come before the form is rendered, so that its timers and its reading of the clock are the
  // faked ones.
  vi.useFakeTimers()
  calls.length = 0
  replies = { check_device: { trusted: false }, send_code: { success: true }, verify_code: { verified: true } }
  vi.stubGlobal('fetch', async (_: string, init: RequestInit) => {
    const body = JSON.parse(init.body as string) as Body
    calls.push(body)
    const planned = replies[body.action]
    // shift uses the list up. Once it is empty the reply is undefined, which Response.json refuses
    // with a TypeError, so a list needs an entry for each expected call.
    const reply = Array.isArray(planned) ? planned.shift() : planned
    if (reply === 'offline') throw new TypeError('Failed to fetch')
    if (reply === 'Unauthorized') return Response.json({ error: reply, code: 'PGRST301' }, { status: 401 })
    return reply && 'status' in reply ? Response.json(reply, reply as ResponseInit) : Response.json(reply)
  })
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  // Unmounts while the fake clock still runs, so that timers are cleared on the clock that set
  // them.
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  // The outcome functions are shared by all tests; without a reset, toHaveBeenCalledOnce would
  // count earlier ones.
  for (const told of Object.values(outcome)) told.mockReset()
})

it('sends one code a minute, also when the page is loaded anew', async () => {
  await open()
  expect(actions()).toEqual(['check_device', 'send_code'])
  await pass(20_000)
  expect(text()).toContain('Wyślij ponownie (40s)')
  cleanup()
  await open()
  // The second opening asks nothing: sessionStorage outlives cleanup, and the countdown goes on
  // from about 40 seconds instead of 60.
  expect(actions()).toHaveLength(2)
  expect(text()).toMatch(/Wyślij ponownie \((39|40)s\)/)
  await pass(40_000)
  fireEvent.click(screen.getByText('Wyślij ponownie'))
  await pass(0)
  expect(actions()).toHaveLength(3)
})

it('takes the digits of what is pasted, and what the backend says of them', async () => {
  replies.verify_code = [{ verified: false, error: 'Nieprawidłowy kod' }, { verified: true }]
  await open()
  // The box starts ticked, so this click takes the trust away and trustDevice goes out as false.
  fireEvent.click(screen.getByText('Zapamiętaj to urządzenie na 30 dni'))
  await paste('Kod: 123 456.')
  expect(calls.at(-1)).toMatchObject({ code: '123456', trustDevice: false, trustDays: 30 })
  expect(text()).toContain('Nieprawidłowy kod')
  // A refused code empties all six boxes, and the next paste is sent without a click on the
  // button.
  expect(digits()).toEqual(['', '', '', '', '', ''])
  expect(outcome.onVerificationSuccess).not.toHaveBeenCalled()
  await paste('654321')
  expect(outcome.onVerificationSuccess).toHaveBeenCalledOnce()
  expect(readTwoFactorFlag('anna')).toEqual({ verified: true, expired: false })
  expect(readTwoFactorFlag('iga').verified).toBe(false)
})

const refusal = (error: string, status: number) => ({ status, error, code: 'P0001' })
// Each row gives the replies to send_code, the expected number of attempts, the text after two
// seconds and whether the sign-in is over. A 60 at that point means the second attempt has only
// just gone through; 58 means the code was sent at once, and 28 is a wait of 30 less two. A 429 is
// not tried again.
it.each<[string, Reply[], number, RegExp, boolean]>([
  ['a network that is gone for a moment', ['offline', { success: true }], 2, /ponownie \(60s\)/, false],
  ['a network that is gone', ['offline', 'offline'], 2, /Nie udało się wysłać kodu weryfikacyjnego/, false],
  ['a code that was just sent', [refusal('Poczekaj chwilę.', 429)], 1, /ponownie \(28s\)/, false],
  ['too many codes', [refusal('Wysłaliśmy już zbyt wiele kodów.', 429)], 1, /Wysłaliśmy już zbyt wiele kodów/, false],
  ['a gateway that fails', [{ status: 502 }, { status: 502 }], 2, /Nie udało się wysłać kodu weryfikacyjnego/, false],
  ['a lapsed session', ['Unauthorized', { success: true }], 2, /ponownie \(58s\)/, false],
  ['an ended session', ['Unauthorized', 'Unauthorized'], 2, /Kod/, true],
])('bears %s', async (_, sendings, attempts, seen, isOver) => {
  // A refresh without an error lets askTwoFactor ask a second time; a second 401 then ends the
  // sign-in.
  vi.spyOn(backendClient.auth, 'refreshSession').mockResolvedValue({ data: null, error: null } as never)
  replies.send_code = sendings
  await open()
  await pass(2000)
  expect(actions().filter((action) => action === 'send_code')).toHaveLength(attempts)
  expect(text()).toMatch(seen)
  expect(outcome.onVerificationFailed).toHaveBeenCalledTimes(isOver ? 1 : 0)
})

it('signs out whoever the backend no longer knows, and nobody without a network', async () => {
  const refresh = vi.spyOn(backendClient.auth, 'refreshSession')
  replies.check_device = 'Unauthorized'
  // This failure has no status 401, so renewSession passes it on as it is and the sign-in goes on.
  // The one below has it and becomes SignInEnded.
  refresh.mockResolvedValue({ data: null, error: new BackendFailure('Failed to fetch') })
  await open()
  expect(outcome.onVerificationFailed).not.toHaveBeenCalled()
  cleanup()
  // While the last sending is remembered, a new opening asks the backend nothing, and the second
  // refusal would not be met.
  sessionStorage.removeItem('2fa_code_last_sent')
  refresh.mockResolvedValue({ data: null, error: new BackendFailure('The session has ended', 'session_expired', 401) })
  await open()
  expect(outcome.onVerificationFailed).toHaveBeenCalledOnce()
})

it('lets a trusted browser pass without a code', async () => {
  replies.check_device = { trusted: true }
  await open()
  expect(actions()).toEqual(['check_device'])
  expect(outcome.onVerificationSuccess).toHaveBeenCalledOnce()
})
