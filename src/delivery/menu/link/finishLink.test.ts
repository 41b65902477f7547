/*
 * Checks finishLink with a mocked backend: first addresses that must fail without a call, then how
 * each kind of answer becomes a status and a message.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { translate } from '@/core/texts'
import { finishLink } from './finishLink'

/**
 * vi.mock is lifted above the imports, so the function its factory uses must be hoisted too.
 */
const invoke = vi.hoisted(() => vi.fn())
vi.mock('@/core/client/backendClient', () => ({ backendClient: { invoke } }))
// Clears calls and answers, so the check that nothing was called does not depend on earlier cases.
beforeEach(() => invoke.mockReset())

it.each([
  ['?error=access_denied', 'Odmówiono dostępu. Użytkownik nie zatwierdził połączenia.'],
  ['?error=invalid_scope', 'Błąd autoryzacji: invalid_scope'],
  ['?code=a', 'Brak wymaganych parametrów (code/state). Spróbuj ponownie.'],
])('asks nobody with %s', async (search, message) => {
  expect(await finishLink(search, translate)).toEqual({ status: 'error', message })
  expect(invoke).not.toHaveBeenCalled()
})

// An error with an empty message falls back to the general text.
it.each([
  [{ data: { location_name: 'Piec' }, error: null }, 'success', 'Połączono z Piec!'],
  [{ data: { location_name: null }, error: null }, 'success', 'Połączono z platformami delivery!'],
  [{ data: { error: 'Ten link już nie działa' }, error: null }, 'error', 'Ten link już nie działa'],
  [{ data: null, error: new Error('') }, 'error', 'Błąd połączenia z platformami delivery'],
])('tells how the link went', async (answer, status, message) => {
  invoke.mockResolvedValue(answer)
  expect(await finishLink('?code=a&state=b', translate)).toEqual({ status, message })
})
