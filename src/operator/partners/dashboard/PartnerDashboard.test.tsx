/*
 * Renders the whole dashboard with sign-in and backend replaced, and checks that a failed read of
 * the partner account is told apart from an account that does not exist.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, it, vi } from 'vitest'
import PartnerDashboard from './PartnerDashboard'

/**
 * Read by the mocked `maybeSingle` at call time, so a test must set it before rendering.
 */
let answer: { data: null; error: { status: number; message: string } | null }
const signedIn = { user: { id: 'anna', email: 'anna@example.com' }, loading: false }
// Keeps the module's other exports real and swaps only the hook.
vi.mock('@/auth/AuthProvider', async (original) => ({ ...(await original<object>()), useAuth: () => signedIn }))
vi.mock('@/core/signedIn', async (original) => ({ ...(await original<object>()), useSignedIn: () => signedIn }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    from: () => ({ select: () => ({ eq: () => ({ maybeSingle: () => Promise.resolve(answer) }) }) }),
    // Neither admin rights nor a code owed, so the administration and the code step stay out of
    // play.
    call: () => Promise.resolve({ data: [{ is_admin: false, owes_code: false }], error: null }),
  },
}))
afterEach(cleanup)

it.each([
  ['nobody answers', { status: 0, message: 'Failed to fetch' }, 'Nie ma sieci'],
  ['there is none', null, 'Brak konta partnerskiego'],
])('says what is known of the partner account when %s', async (_, error, title) => {
  answer = { data: null, error }
  render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <MemoryRouter>
        <PartnerDashboard />
      </MemoryRouter>
    </QueryClientProvider>,
  )
  await screen.findByText(title)
})
