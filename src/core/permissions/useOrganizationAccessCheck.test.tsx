/*
 * Runs the access check hook in a real router with the signed-in user, organisation and
 * permissions mocked. Each table row sets who asks, what the backend answers and which refusal
 * should appear. The hook's result is joined with the current path, so one comparison covers the
 * access, the redirect and the message.
 */
import { cleanup, renderHook, waitFor } from '@testing-library/react'
import { MemoryRouter, useLocation } from 'react-router'
import { afterEach, expect, it, vi } from 'vitest'
import { notify } from '@/core/ui'
import { useOrganizationAccessCheck } from './useOrganizationAccessCheck'

/**
 * The mock factories run before the imports, so the object they share has to be hoisted with them.
 */
const asker = vi.hoisted(() => ({ isAdministrator: false, isOwnOnly: false }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: { id: 'ada' } }) }))
vi.mock('../organisation/context', () => ({
  // Spread at each call, so a render sees the flags that the running case has just assigned.
  useOrganization: () => ({ ...asker, currentOrganization: { id: 'north' }, loading: false }),
}))
vi.mock('./usePermissions', () => ({
  usePermissions: () => ({ loading: false, permissions: [], isRestrictedToOwnRecords: () => asker.isOwnOnly }),
}))

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const employee = { isAdministrator: false, isOwnOnly: false }
const administrator = { isAdministrator: true, isOwnOnly: false }
const limited = { isAdministrator: false, isOwnOnly: true }

/**
 * The profiles table belongs to the module named employees, which is what leads a
 * non-administrator to the employee query.
 */
const modules = { invoices: 'invoices', tasks: 'tasks', profiles: 'employees' } as const

it.each<[string, typeof asker, keyof typeof modules, answer: unknown, refusal: string | null]>([
  ['a record of the organisation', employee, 'invoices', { id: '1' }, null],
  ['a record of another one', employee, 'invoices', null, 'Brak dostępu do tego zasobu'],
  [
    'the same for an administrator',
    administrator,
    'invoices',
    null,
    'Brak dostępu do tego zasobu - nie należy do Twojej organizacji',
  ],
  ['an own record', limited, 'invoices', { id: '1', created_by: 'ada' }, null],
  [
    'a colleague’s record',
    limited,
    'invoices',
    { id: '1', created_by: 'bob' },
    'Brak dostępu - możesz przeglądać tylko rekordy dodane przez siebie',
  ],
  ['a task that others have', administrator, 'tasks', false, 'Brak dostępu do tego zadania'],
  ['an employee out of reach', employee, 'profiles', null, 'Brak dostępu do tego zasobu'],
])('%s', async (_, who, tableName, answer, refusal) => {
  // Both flags are overwritten in every case, so none carries over from the case before.
  Object.assign(asker, who)
  // Every request gets the same answer, whichever table or procedure was asked.
  vi.stubGlobal('fetch', async () => Response.json({ data: answer, count: null }))
  const error = vi.spyOn(notify, 'error').mockReturnValue('')
  const question = { recordId: '1', tableName, moduleName: modules[tableName], redirectPath: '/list' } as const
  const { result } = renderHook(() => ({ ...useOrganizationAccessCheck(question), path: useLocation().pathname }), {
    wrapper: ({ children }) => <MemoryRouter initialEntries={['/record']}>{children}</MemoryRouter>,
  })
  // The effect's answer comes asynchronously, so the first state is still the undecided one and
  // nobody has been sent away.
  expect(result.current).toEqual({ isChecking: true, hasAccess: false, path: '/record' })
  await waitFor(() => expect(result.current.isChecking).toBe(false))
  expect([result.current.hasAccess, result.current.path, error.mock.calls]).toEqual(
    refusal ? [false, '/list', [[refusal]]] : [true, '/record', []],
  )
})
