/*
 * Opens referral links in an in-memory router and checks where the visitor ends up and which code
 * stays in `localStorage`. The backend client is replaced by a small table of partners, while the
 * redirect component and `followReferral` run as they are. Leaving happens in two ways, by a
 * document load or by the router, so the test watches both.
 */
import { cleanup, render } from '@testing-library/react'
import { MemoryRouter, Route, Routes, useLocation } from 'react-router'
import { afterEach, expect, it, vi } from 'vitest'
import ReferralRedirect from './ReferralRedirect'

/**
 * `vi.mock` calls are moved above the imports; `vi.hoisted` moves this table up with them, so the
 * factory can refer to it.
 */
const known = vi.hoisted((): Record<string, string> => ({ PABC: 'active', PNEW: 'pending' }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    call: (_: string, { p_referral_code }: { p_referral_code: string }) => {
      // Finds codes regardless of case and returns them in capitals, so "pabc" in the link has to
      // be stored as "PABC", the form the reply gives.
      const code = p_referral_code.toUpperCase()
      // Stands for a lost connection, which sends `followReferral` into its `catch`.
      if (code === 'PAWAY') return Promise.reject(new Error('no network'))
      return Promise.resolve({ data: known[code] ? [{ status: known[code], referral_code: code }] : [], error: null })
    },
  },
}))
// Narrows `@/auth` to its referral module, so the code is stored by the real function and not by a
// stub.
vi.mock('@/auth', async () => import('@/auth/account/referral'))
// Storage has to be emptied between cases, or a code kept by one would show up in the next that
// expects null.
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.restoreAllMocks()
})

/**
 * Prints the current route as text, so that a move made by the router can be read from the
 * container.
 */
function Address() {
  const { pathname, search } = useLocation()
  return pathname + search
}

// One case for each way through: an active partner, a known but pending one, an unknown code, and
// a failed call. The last still goes to sign-up, with the code put in capitals on the client.
it.each([
  ['pabc', '/auth?tab=signup', 'PABC'],
  ['PNEW', '/', null],
  ['PNONE', '/', null],
  ['paway', '/auth?tab=signup', 'PAWAY'],
])('the link with %s leads to %s and keeps %s', async (code, end, kept) => {
  // Records the address without leaving the test page.
  const load = vi.spyOn(window.location, 'replace').mockReturnValue()
  const { container } = render(
    <MemoryRouter initialEntries={[`/r/${code}`]}>
      <Routes>
        <Route path="/r/:code" element={<ReferralRedirect />} />
        <Route path="*" element={<Address />} />
      </Routes>
    </MemoryRouter>,
  )
  // the home page is a document of its own
  await expect.poll(() => load.mock.lastCall?.[0] ?? container.textContent).toBe(end)
  expect(localStorage.getItem('partner_referral_code')).toBe(kept)
  // For a code that is not kept, the date is missing and this is NaN, so it is checked only when
  // something was stored. Rounding absorbs the moments that passed since the expiry was written.
  const days = (Date.parse(localStorage.getItem('partner_referral_expiry') ?? '') - Date.now()) / 86_400_000
  if (kept) expect(Math.round(days)).toBe(30)
})
