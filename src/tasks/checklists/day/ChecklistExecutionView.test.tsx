/*
 * Runs the whole day view against a faked `backendClient`, so the real hooks, query cache and
 * unsent store take part. Before each test the view is rendered and the list opened, so a test
 * starts among its items. `answer` is what marking an item will return: it is reset to the lost
 * connection every time, and a test that wants a successful write changes it before pressing
 * again.
 */
import 'fake-indexeddb/auto'
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { ChecklistExecutionView } from './ChecklistExecutionView'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
vi.mock('@/core/organisation', () => ({ useOrganization: () => ({ currentOrganization: { id: 'north' } }) }))

const list = {
  id: 'list',
  status: 'pending',
  scheduled_date: '2026-06-12',
  completed_at: null,
  items: ['Piec', 'Gaz'].map((text) => ({ id: text, text, requires_photo: false })),
  completed_items: [],
  checklist_templates: { name: 'Zamknięcie' },
}
const lost = { data: null, error: { status: 0, code: '', message: 'Failed to fetch' } }
/**
 * `false` means the item was written but the list is not finished by it; a truthy value would make
 * `useMarkItem` show the whole list as completed.
 */
const written = { data: false, error: null }
let answer: object

beforeEach(async () => {
  answer = lost
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  vi.spyOn(notify, 'error').mockImplementation(() => '')
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // The 100 ms matter: the tick has to be visible before the refusal arrives, or the first test
  // could not see it both on and off. `answer` is read when the call is made, not when the timer
  // ends.
  vi.spyOn(backendClient, 'call').mockImplementation(
    ((name: string) =>
      new Promise((resolve) => setTimeout(resolve, 100, name === 'mark_checklist_item' ? answer : written))) as never,
  )
  // Stands in for a query builder of any length: every property except `then` is a function that
  // returns the same proxy, so filters can be chained in any order and awaiting gives the rows.
  // `then` is bound to the real promise because it throws when called on a proxy.
  const query: object = new Proxy(Promise.resolve({ data: [list], error: null }), {
    get: (rows, name) => (name === 'then' ? rows.then.bind(rows) : () => query),
  })
  vi.spyOn(backendClient, 'from').mockReturnValue(query as never)
  render(
    <QueryClientProvider client={new QueryClient()}>
      <ChecklistExecutionView branchId={null} />
    </QueryClientProvider>,
  )
  fireEvent.click(await screen.findByText('Zamknięcie'))
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

it('shows a tick at once, and takes it back and says so when it was not written', async () => {
  fireEvent.click(screen.getByRole('checkbox', { name: 'Gaz' }))
  await waitFor(() => screen.getByRole('checkbox', { name: 'Gaz', checked: true }))
  await waitFor(() => screen.getByRole('checkbox', { name: 'Gaz', checked: false }))
  expect(notify.error).toHaveBeenCalledWith(expect.stringContaining('nie ma połączenia'))
})

it('keeps a typed comment until it is written, also while another list is looked at', async () => {
  fireEvent.click(screen.getByRole('button', { name: 'Dodaj komentarz' }))
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'Jeszcze ciepły' } })
  fireEvent.click(screen.getByRole('button', { name: 'Zapisz' }))
  await waitFor(() => expect(notify.error).toHaveBeenCalled())
  fireEvent.click(screen.getByRole('button', { name: 'Wróć' }))
  expect(screen.queryByRole('textbox')).toBeNull()
  fireEvent.click(screen.getByText('Zamknięcie'))
  expect(screen.getByRole('textbox')).toHaveProperty('value', 'Jeszcze ciepły')
  answer = written
  fireEvent.click(screen.getByRole('button', { name: 'Zapisz' }))
  await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull())
})
