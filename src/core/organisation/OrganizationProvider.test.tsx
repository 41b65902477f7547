/*
 * Renders the provider with a small screen below it and checks which organisation that screen
 * works in after a start, a switch, a link, a failure and a sign-out. Requests go to a stubbed
 * fetch that answers from the `backend` record, so a test changes the server by changing that
 * record. The session is one shared object read on each render: a test signs out by emptying it
 * and rendering again. What localStorage holds outlives an unmount within a test, which is how a
 * second start on the same device is played.
 */
import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { act, cleanup, renderHook, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { notify } from '@/core/ui'
import { companyOfLink, takeCompanyOfLink } from './companyOfLink'
import { useOrganization } from './context'
import { OrganizationProvider } from './OrganizationProvider'

const session = vi.hoisted(() => ({ user: null as { id: string } | null, loading: false }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => session }))

/** What each table holds and each procedure answers. */
let backend: Record<string, unknown>

const organization = (id: string, status = 'active') => ({ id, name: id.toUpperCase(), status })

/**
 * The last part of the address picks the entry. An Error there is answered with status 500 and its
 * message, a missing entry with null data.
 */
function answer(address: string): Response {
  const data = backend[address.split('/').at(-1)!]
  if (data instanceof Error) return Response.json({ code: 'XX000', message: data.message }, { status: 500 })
  const text = JSON.stringify({ data: data ?? null, count: null })
  // what a browser reads are objects of the page itself: equal ones are known as such
  return Object.assign(new Response(text), { json: async () => JSON.parse(text) as unknown })
}

let queryClient: QueryClient

/** A screen of the application: what it knows of the organisation, and what it has read there. */
const open = () =>
  renderHook(
    () => {
      const context = useOrganization()
      const { currentOrganization } = context
      // The key holds the organisation's id, so a test can look for what is left of the one
      // before.
      const { data } = useQuery({
        queryKey: ['who', currentOrganization?.id],
        queryFn: () => currentOrganization!.name,
        enabled: currentOrganization !== null,
      })
      return { ...context, read: data }
    },
    {
      wrapper: ({ children }) => (
        <QueryClientProvider client={queryClient}>
          <OrganizationProvider>{children}</OrganizationProvider>
        </QueryClientProvider>
      ),
    },
  )

const notices: string[] = []
const hear = (text: unknown, options?: { description?: unknown }) => {
  notices.push([text, options?.description].filter(Boolean).join(' | '))
  return ''
}

beforeEach(() => {
  session.user = { id: 'ada' }
  queryClient = new QueryClient()
  notices.length = 0
  localStorage.clear()
  // The user is a plain member of north and admin of south, and only the module pos is granted.
  backend = {
    is_super_admin: false,
    organization_members: [{ organization_id: 'north' }],
    user_roles: [{ organization_id: 'south', role: 'admin' }],
    organizations: [organization('north'), organization('south')],
    user_permissions: [{ module_name: 'pos', has_access: true }],
  }
  // `backend` is read at each request, so what a test changes after opening counts from the next
  // request on.
  vi.stubGlobal('fetch', async (address: string) => answer(address))
  vi.spyOn(notify, 'error').mockImplementation(hear)
  vi.spyOn(notify, 'success').mockImplementation(hear)
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

it('offers the organisations of memberships and roles, and works in the one chosen last', async () => {
  localStorage.setItem('selectedOrg_ada', 'south')
  const { result } = open()
  // The storage holds only the choice and no copy of the memberships, so the first render has to
  // wait.
  expect(result.current.loading).toBe(true)
  await waitFor(() => expect(result.current.read).toBe('SOUTH'))
  expect(result.current.organizations.map(({ id }) => id)).toEqual(['north', 'south'])
  expect(result.current).toMatchObject({ loading: false, userRole: 'admin', isAdministrator: true })
  // No permission names franchise: the admin role opens it.
  expect(result.current.hasModuleAccess('franchise')).toBe(true)
})

it('changes to the company that a link from a letter names, once', async () => {
  localStorage.setItem('selectedOrg_ada', 'north')
  window.history.replaceState(null, '', '/dashboard/haccp?tab=alerts&company=south')
  takeCompanyOfLink()
  expect(window.location.search).toBe('?tab=alerts')
  const first = open()
  await waitFor(() => expect(first.result.current.read).toBe('SOUTH'))
  await act(() => first.result.current.switchOrganization('north'))
  first.unmount()
  const { result } = open()
  // The link was forgotten after the first load, so the second start goes by the kept choice.
  await waitFor(() => expect(result.current.read).toBe('NORTH'))
})

it('follows the link once on a device that knows the companies, too', async () => {
  // This first start leaves a copy on the device. The answer of the second start equals it, so
  // `loaded` stays null there and the link has to be forgotten on that path, too.
  const before = open()
  await waitFor(() => expect(before.result.current.read).toBe('NORTH'))
  before.unmount()
  window.history.replaceState(null, '', '/dashboard?company=south')
  takeCompanyOfLink()
  const first = open()
  await waitFor(() => expect(first.result.current.read).toBe('SOUTH'))
  await waitFor(() => expect(companyOfLink()).toBeNull())
  expect(first.result.current.currentOrganization?.id).toBe('south')
})

it('leaves nothing of the organisation before when another one is chosen', async () => {
  const { result } = open()
  await waitFor(() => expect(result.current.read).toBe('NORTH'))
  await waitFor(() => expect(result.current.hasModuleAccess('pos')).toBe(true))
  expect([result.current.userRole, result.current.hasModuleAccess('franchise')]).toEqual([null, false])

  await act(() => result.current.switchOrganization('south'))
  // No waiting here: once the switch has ended, the screen has read anew and nothing cached is
  // left of north.
  expect([result.current.read, result.current.userRole]).toEqual(['SOUTH', 'admin'])
  expect(queryClient.getQueryData(['who', 'north'])).toBeUndefined()
  expect(localStorage.getItem('selectedOrg_ada')).toBe('south')
  expect(notices).toEqual(['Przełączono na: SOUTH'])

  // An id that is not among the organisations changes nothing and gives no second notice.
  await act(() => result.current.switchOrganization('elsewhere'))
  expect([result.current.currentOrganization?.id, notices.length]).toEqual(['south', 1])
})

it.each([
  [false, ['south'], 'SOUTH'],
  [true, ['north', 'south'], 'NORTH'],
])('shows inactive organisations to the operator’s staff alone (%s)', async (isSuperAdmin, ids, current) => {
  // With north inactive, others are left with south alone, while the staff keep both and start in
  // the first, as no choice is stored.
  backend.is_super_admin = isSuperAdmin
  backend.organizations = [organization('north', 'inactive'), organization('south')]
  const { result } = open()
  await waitFor(() => expect(result.current.read).toBe(current))
  expect(result.current.organizations.map(({ id }) => id)).toEqual(ids)
})

it.each([
  ['inactive', [organization('north', 'inactive')]],
  ['deleted', []],
])('says when all organisations are %s', async (_, organizations) => {
  // The memberships still name both ids, so the user counts as a member with nothing to choose,
  // not as one who belongs to none.
  backend.organizations = organizations
  const { result } = open()
  await waitFor(() => expect(result.current.loading).toBe(false))
  expect(result.current.isShutOut).toBe(true)
  expect(notices).toEqual([expect.stringContaining('nieaktywne')])
})

it.each([
  ['makes an organisation for somebody who belongs to none, and starts anew', '/dashboard', 1],
  ['makes none for a partner', '/partner/dashboard', 0],
])('%s', async (_, path, reloads) => {
  window.history.replaceState(null, '', path)
  const reload = vi.spyOn(window.location, 'reload').mockImplementation(() => {})
  // Without memberships and roles the user belongs nowhere; then the path decides whether an
  // organisation is made.
  Object.assign(backend, { organization_members: [], user_roles: [], recreate_organization_for_orphaned_user: 'new' })
  const { result } = open()
  await waitFor(() => expect(result.current.loading).toBe(false))
  expect(reload).toHaveBeenCalledTimes(reloads)
})

it('tells why nothing was loaded, and tries again once the network is back', async () => {
  // One failing table is enough for the whole load to fail, and with no copy on the device the
  // failure is shown.
  backend.organization_members = new Error('no answer')
  const { result } = open()
  await waitFor(() => expect(result.current.loading).toBe(false))
  expect(notices).toEqual([expect.stringMatching(/^Nie można załadować organizacji \| Błąd: .*no answer/)])
  backend.organization_members = [{ organization_id: 'north' }]
  act(() => void window.dispatchEvent(new Event('online')))
  await waitFor(() => expect(result.current.read).toBe('NORTH'))
})

it('starts without a network from what the device knows, until the user signs out', async () => {
  const first = open()
  await waitFor(() => expect(first.result.current.hasModuleAccess('pos')).toBe(true))
  first.unmount()

  // A new client plays a new page: the first start hands on only what localStorage holds.
  queryClient = new QueryClient()
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  const { result, rerender } = open()
  // Checked without waiting, because the copy is there in the first render already.
  expect(result.current).toMatchObject({ loading: false, currentOrganization: { id: 'north' } })
  expect(result.current.hasModuleAccess('pos')).toBe(true)
  // The failure is logged even when no notice is shown, so the log tells that the load has ended
  // before the silence is checked.
  await waitFor(() => expect(console.error).toHaveBeenCalled())
  expect([result.current.currentOrganization?.id, notices]).toEqual(['north', []])

  session.user = null
  rerender()
  // The copies go with the user; the last choice stays for the next time.
  expect(Object.keys(localStorage)).toEqual(['selectedOrg_ada'])
})

it('forgets a user who leaves', async () => {
  const { result, rerender } = open()
  await waitFor(() => expect(result.current.read).toBe('NORTH'))
  session.user = null
  rerender()
  expect(result.current).toMatchObject({ loading: false, currentOrganization: null, organizations: [] })
  expect(queryClient.getQueryData(['who', 'north'])).toBeUndefined()
})
