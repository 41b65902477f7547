/*
 * Drives the contractor picker as a user does, by typing and clicking, with the backend client's
 * methods replaced by spies. `find` answers the search, `lookUp` the register, and each test that
 * adds a company sets its own `from`. The picker is opened before each test, so the tests start at
 * the search field.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import { ContractorCombobox } from './ContractorCombobox'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

const mill = { id: 'm', company_name: 'Młyn', nip: '5422011840' }
const answer = (data: unknown) => Promise.resolve({ data, error: null })
const find = vi.spyOn(backendClient, 'call')
const lookUp = vi.spyOn(backendClient, 'invoke')
const chosen = vi.fn()

function Supplier() {
  const [id, setId] = useState('')
  // The spy also stores the id, as a real parent would. Were the value to stay empty, the picker
  // would drop the contractor just picked and its name would never show.
  chosen.mockImplementation(setId)
  return <ContractorCombobox value={id} onValueChange={chosen} organizationId="o" canCreateContractors />
}

beforeEach(() => {
  vi.clearAllMocks()
  // Finds the mill for exactly "mł" and nothing for other text, so typing a NIP leads to the offer
  // to add.
  find.mockImplementation(((_: string, { p_search_query }: { p_search_query: string }) =>
    answer(p_search_query === 'mł' ? [mill] : [])) as never)
  render(
    <QueryClientProvider client={new QueryClient()}>
      <Supplier />
    </QueryClientProvider>,
  )
  fireEvent.click(screen.getByRole('combobox'))
})

afterEach(cleanup)

const type = (value: string) => fireEvent.change(screen.getByPlaceholderText(/^Szukaj/), { target: { value } })

it('asks from two characters on, once typing pauses, and says who was picked', async () => {
  type('m')
  // Longer than the 300 ms pause of the search, so silence here is due to the length and not to
  // waiting.
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)))
  expect(find).not.toHaveBeenCalled()
  type('mł')
  fireEvent.click(await screen.findByRole('option', { name: /Młyn/ }))
  expect(find).toHaveBeenCalledOnce()
  expect(chosen).toHaveBeenCalledExactlyOnceWith('m', mill)
  await waitFor(() => expect(screen.getByRole('combobox').textContent).toBe('Młyn (5422011840)'))
})

it('chooses a contractor whom somebody has just added instead of adding the company again', async () => {
  // Each step of the query returns the same object, so a chain of filters ends in `maybeSingle`,
  // whatever their order.
  const rows = { eq: () => rows, order: () => rows, limit: () => rows, maybeSingle: () => answer(mill) }
  const insert = vi.fn()
  vi.spyOn(backendClient, 'from').mockReturnValue({ select: () => rows, insert } as never)
  type('542-201-18-40')
  fireEvent.click(await screen.findByRole('button', { name: /542-201-18-40/ }))
  await waitFor(() => expect(chosen).toHaveBeenCalledExactlyOnceWith('m', mill))
  // The contractor already known ends the adding before the register is asked.
  expect(lookUp).not.toHaveBeenCalled()
  expect(insert).not.toHaveBeenCalled()
})

it('leads to where a company is typed by hand when the register does not answer', async () => {
  const rows = { eq: () => rows, order: () => rows, limit: () => rows, maybeSingle: () => answer(null) }
  vi.spyOn(backendClient, 'from').mockReturnValue({ select: () => rows } as never)
  lookUp.mockResolvedValue({ data: { success: false, error: 'Rejestr nie odpowiada' }, error: null } as never)
  type('542-201-18-40')
  fireEvent.click(await screen.findByRole('button', { name: /542-201-18-40/ }))
  const link = await screen.findByRole('link', { name: 'Wpisz firmę ręcznie' })
  expect(link.getAttribute('href')).toBe('/dashboard/contractors/new')
})
