/*
 * Runs the permission rules on made-up people, without a backend or React. A helper builds
 * somebody who is no administrator, with one record or none, at a given place. The tables then ask
 * for single permissions, set opening a module beside viewing it, and read the settings of a
 * record. The last test places an administrator without records outside, to show that neither
 * holds him back.
 */
import { describe, expect, it } from 'vitest'
import type { ModuleName, UserPermission } from './records'
import { mayOpenModule, type PermissionChecks, permissionChecks } from './rules'
import type { VerifiedPlace } from './verifiedPlace'

const inside: VerifiedPlace = { location: 'in_location', device: null }
const outside: VerifiedPlace = { location: 'outside_location', device: null }
/**
 * Outside by location but vouched for by the device: the combination on which the two rules below
 * part.
 */
const outsideOnTrustedDevice: VerifiedPlace = { location: 'outside_location', device: 'trusted_device' }

/** Somebody with one record, or with none. */
const asker = (module: ModuleName, grants: Partial<UserPermission> | null, place = inside) => ({
  isAdministrator: false,
  records: grants ? [{ module_name: module, has_access: true, can_view: false, ...grants } as UserPermission] : [],
  // The rules ask for the place through a function, so the fixed value is wrapped in one.
  place: () => place,
})

/**
 * Spread over the helper's defaults, which give access but no viewing, so a case names just what
 * differs from them.
 */
const viewer = { can_view: true }
const outsideViewer = { can_view: true, available_outside_location: true }

// Everybody here is inside, so the record alone decides. For shopping lists, managing takes
// creating and deleting together, while the right to edit is enough to fill. The cash register row
// shows that creating and deleting do not add up to managing there.
it.each<[ModuleName, Parameters<PermissionChecks['hasModulePermission']>[1], Partial<UserPermission> | null, boolean]>([
  ['invoices', 'view', null, false],
  ['invoices', 'view', { can_view: true, has_access: false }, false],
  ['inventory', 'view', { inventory_can_do_inventory_count: true }, true],
  ['pos', 'view', { inventory_can_do_inventory_count: true }, false],
  ['shopping_lists', 'manage', { can_create: true, can_delete: false }, false],
  ['shopping_lists', 'fill', { can_create: true, can_delete: true }, true],
  ['shopping_lists', 'fill', { can_edit: true }, true],
  ['trainings', 'manage', { can_delete: true }, true],
  ['cash_registers', 'manage', { can_create: true, can_delete: true, cash_registers_can_manage: false }, false],
])('%s: %s with %j is %s', (module, action, grants, answer) => {
  expect(permissionChecks(asker(module, grants)).hasModulePermission(module, action)).toBe(answer)
})

// a module's page opens by one rule, what is done there by the other: a trusted device counts for the second alone
it.each<[string, ModuleName, Partial<UserPermission> | null, VerifiedPlace, opens: boolean, views: boolean]>([
  ['at the branch', 'tasks', viewer, inside, true, true],
  ['elsewhere', 'tasks', viewer, outside, false, false],
  ['elsewhere with leave', 'tasks', outsideViewer, outside, true, true],
  ['elsewhere on a trusted device', 'tasks', viewer, outsideOnTrustedDevice, false, true],
  ['without a record', 'tasks', null, inside, false, false],
  ['without a record', 'dashboard', null, inside, true, true],
  ['elsewhere', 'dashboard', viewer, outside, true, true],
  ['elsewhere without access', 'dashboard', { has_access: false }, outside, true, false],
  ['without access', 'dashboard', { has_access: false }, inside, false, false],
])('%s, %s opens and shows as granted', (_, module, grants, place, opens, views) => {
  // The same person is put to both rules. For the dashboard elsewhere without access, opening is
  // granted before the record is read, while viewing reads `has_access` and refuses.
  const user = asker(module, grants, place)
  expect([mayOpenModule(user, module), permissionChecks(user).hasModulePermission(module, 'view')]).toEqual([
    opens,
    views,
  ])
})

// A row with `null` shows the default of a setting. Some defaults are wide, such as the report
// tabs and the reviews, others narrow, such as the colleagues somebody sees.
describe('settings of a record', () => {
  // The two differ in scope alone; the row with a scope but no `can_edit` shows that the scope by
  // itself grants nothing.
  const full = { can_edit: true, edit_scope: 'full' } as const
  const basic = { can_edit: true, edit_scope: 'basic' } as const
  it.each<[string, ModuleName, Partial<UserPermission> | null, (own: PermissionChecks) => unknown, unknown]>([
    ['an e-mail is for administrators', 'employees', full, (own) => own.canEditField('employees', 'email'), false],
    ['basic data', 'employees', basic, (own) => own.canEditField('employees', 'bank_account_number'), true],
    ['more than basic data', 'employees', basic, (own) => own.canEditField('employees', 'contracts_tab'), false],
    ['no right to edit', 'employees', { edit_scope: 'full' }, (own) => own.canEditField('employees', 'phone'), false],
    ['reports are open', 'reports', null, (own) => own.canAccessReportTab('finance'), true],
    [
      'until one is closed',
      'reports',
      { reports_can_access_finance: false },
      (own) => own.canAccessReportTab('finance'),
      false,
    ],
    ['reviews of all branches', 'google_reviews', null, (own) => own.getGoogleReviewsBranchScope(), 'all'],
    ['colleagues', 'employees', null, (own) => own.getEmployeeVisibilityScope('employees'), 'own'],
    ['widgets', 'dashboard', { dashboard_show_cash: true }, (own) => own.getDashboardVisibility().showCash, true],
    ['their scopes', 'dashboard', null, (own) => own.getDashboardVisibility().upcomingTasksScope, 'assigned'],
  ])('%s', (_, module, grants, question, answer) => {
    // The question is a function, so a row can put any check to the person. `toBe` is enough
    // because the answers are booleans and strings.
    expect(question(permissionChecks(asker(module, grants)))).toBe(answer)
  })
})

// The expected `false` is the wide answer as well: it means that he is not restricted to his own
// records.
it('lets an administrator pass without any record', () => {
  const checks = permissionChecks({ isAdministrator: true, records: [], place: () => outside })
  expect([
    checks.hasModulePermission('franchise', 'manage'),
    checks.isRestrictedToOwnRecords('invoices'),
    checks.canEditField('employees', 'email'),
    checks.getDashboardVisibility().showPayroll,
    checks.getDashboardVisibility().upcomingTasksScope,
  ]).toEqual([true, false, true, true, 'all'])
})
