/*
 * Checks how a POS record turns into rights. A helper flattens the result into a list of what is
 * granted, so a case fails on a right too many as well as on one missing.
 */
import { expect, it } from 'vitest'
import type { UserPermission } from '../records'
import { posRights } from './posRights'

/**
 * A scope keeps its value, as in 'cashScope own'. The list follows the key order of the result,
 * and the expected lists must do the same.
 */
const granted = (isAdministrator: boolean, record?: Partial<UserPermission>) =>
  Object.entries(posRights(isAdministrator, record))
    .filter(([, right]) => right !== false)
    .map(([name, right]) => (right === true ? name : `${name} ${right}`))

/**
 * The narrow scopes are present even where nothing is granted.
 */
const scopes = ['branchScope assigned', 'cashScope own']

it.each<[string, Partial<UserPermission> | undefined, string[]]>([
  ['nothing without a record', undefined, scopes],
  ['nothing without access', { has_access: false, pos_can_access_sales: true, pos_branch_scope: 'all' }, scopes],
  [
    'shifts and reports to whoever sells',
    { has_access: true, pos_can_access_sales: true },
    ['canAccessSales', 'canAccessCashierShifts', 'canAccessCashierReports', 'hasAccess', ...scopes],
  ],
  [
    'what the record names and no more',
    { has_access: true, pos_can_access_config: true, pos_can_reprint: false, pos_cash_scope: 'all' },
    ['canAccessConfig', 'hasAccess', 'branchScope assigned', 'cashScope all'],
  ],
])('grants %s', (_, record, rights) => {
  expect(granted(false, record)).toEqual(rights)
})

// The 17 are 14 flags, `hasAccess` and the two scopes.
it('grants everything to administrators, whatever their record', () => {
  expect(granted(true, { has_access: false })).toHaveLength(17)
})
