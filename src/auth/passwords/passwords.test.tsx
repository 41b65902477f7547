/*
 * Checks the password rules, the wording of failed calls and the gate for expired passwords. The
 * gate runs with its real check, and only `fetch` and the signed-in user are replaced, so a case
 * covers the way from the answer to the page. Importing `ExpiredPassword` up front loads the
 * module that the gate fetches lazily, so that its loading does not eat into the waiting time.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { FunctionError } from '@/core/client/functions'
import { BackendFailure } from '@/core/client/failure'
import { getPasswordStrength, isPasswordValid } from '../passwordRules'
import { getFunctionErrorMessage } from './functionError'
import { passwordLevel } from './PasswordChecks'
import './ExpiredPassword'
import { PasswordExpiryGate } from './PasswordExpiryGate'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs this object. The
 * gate cases change the provider in it.
 */
const signedIn = vi.hoisted(() => ({ user: { id: 'anna', app_metadata: { provider: 'email' }, user_metadata: {} } }))
vi.mock('../AuthProvider', () => ({ useAuth: () => signedIn }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

// Each of the five rules is worth 20. 'Abcdefghi1!' has 11 characters and misses the length, 'Ł'
// is outside A-Z, and '~' is not among the special characters, so those three stop at 80. A lone
// '~' meets nothing and gets 0.
it.each([
  ['', 0, 'weak'],
  ['~', 0, 'weak'],
  ['abcdefghijkl', 40, 'fair'],
  ['Abcdefghij1!', 100, 'strong'],
  ['Abcdefghi1!', 80, 'good'],
  ['Łbcdefghij1!', 80, 'good'],
  ['Abcdefghij1~', 80, 'good'],
  ['Abcdefghij1\\', 100, 'strong'],
])('the password "%s" has the strength %i', (password, strength, level) => {
  expect([getPasswordStrength(password), passwordLevel(strength).name]).toEqual([strength, level])
  // Valid and full strength must mean the same, so every row checks both functions against each
  // other.
  expect(isPasswordValid(password)).toBe(strength === 100)
})

/**
 * A failure that carries both a message and a response, to show that the body wins and that an
 * empty one falls back to the message.
 */
const refusal = (body: string) => {
  const response = new Response(body, { status: 400 })
  return new FunctionError(new BackendFailure('The backend answered 400', '', 400), response)
}
it.each([
  [null, 'Wystąpił błąd'],
  [new Error('Brak sesji'), 'Brak sesji'],
  [refusal('{"error":"To hasło już było"}'), 'To hasło już było'],
  [refusal('{"message":"Za krótkie"}'), 'Za krótkie'],
  [refusal('{"error":{"code":7}}'), '{"code":7}'],
  [refusal('{"reason":"x"}'), '{"reason":"x"}'],
  [refusal('Bad gateway'), 'Bad gateway'],
  [refusal(''), 'The backend answered 400'],
  [new FunctionError(new BackendFailure('Failed to fetch'), null), expect.stringContaining('Brak połączenia')],
])('the failed call %# reads well', async (error, text) => {
  expect(await getFunctionErrorMessage(error)).toEqual(text)
})

/**
 * Functions, not ready responses, as a body can be read only once.
 */
const answers = {
  expired: () => Response.json({ password_change_required: true }),
  failing: () => new Response('', { status: 500 }),
}
// The failing check logs its error on purpose; this keeps it out of the test output.
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}))
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

// The same 'expired' answer stops only the first row: the settings and a Google account are let
// through without asking. A failing check opens the gate too.
it.each([
  ['expired', 'email', '/dashboard', 'Hasło wygasło'],
  ['expired', 'email', '/dashboard/settings', 'the application'],
  ['expired', 'google', '/dashboard', 'the application'],
  ['failing', 'email', '/dashboard', 'the application'],
] as const)('with an %s check, somebody who signs in by %s sees at %s: %s', async (check, provider, path, seen) => {
  // Set before rendering, as the gate decides on its first render whether to check at all.
  signedIn.user.app_metadata.provider = provider
  vi.stubGlobal('fetch', async () => answers[check]())
  render(
    <MemoryRouter initialEntries={[path]}>
      <PasswordExpiryGate>the application</PasswordExpiryGate>
    </MemoryRouter>,
  )
  await waitFor(() => expect(document.body.textContent).toContain(seen))
  // The form must replace the application, not stand beside it, so the text is counted as well.
  expect(screen.queryAllByText('the application')).toHaveLength(seen === 'the application' ? 1 : 0)
})
