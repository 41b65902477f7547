/*
 * Turns the POS record of one user into a flat set of rights. A table names the record columns
 * behind each right, and the function walks that table, so the result and its type both follow
 * from it.
 */
import type { UserPermission } from '../records'

/**
 * Where a right lists several columns, one that is true is enough.
 */
const flags = {
  canAccessSales: ['pos_can_access_sales'],
  canAccessKitchen: ['pos_can_access_kitchen'],
  canAccessCustomer: ['pos_can_access_customer'],
  canAccessConfig: ['pos_can_access_config'],
  canAccessTables: ['pos_can_access_tables'],
  canManageTables: ['pos_can_manage_tables'],
  canAccessReservations: ['pos_can_access_reservations'],
  canManageReservations: ['pos_can_manage_reservations'],
  canAccessReports: ['pos_can_access_reports'],
  // whoever sells also opens and settles a shift
  canAccessCashierShifts: ['pos_can_access_cashier_shifts', 'pos_can_access_sales'],
  canAccessCashierReports: ['pos_can_access_cashier_reports', 'pos_can_access_sales'],
  canReprint: ['pos_can_reprint'],
  canApproveReprint: ['pos_can_approve_reprint'],
  canSkipShiftOpen: ['pos_can_skip_shift_open'],
} satisfies Record<string, (keyof UserPermission)[]>

export type PosRights = Record<keyof typeof flags | 'hasAccess', boolean> & {
  branchScope: 'all' | 'assigned'
  cashScope: 'all' | 'own'
}

/** What somebody may do on the POS, by his record of the module; administrators may do everything. */
export function posRights(isAdministrator: boolean, record: Partial<UserPermission> | undefined): PosRights {
  // Without access the other columns count for nothing: `has_access: false` with
  // `pos_can_access_sales: true` leaves `canAccessSales` false.
  const hasAccess = isAdministrator || record?.has_access === true
  // The strict comparison makes a missing or null column a refusal.
  const granted = Object.entries(flags).map(([right, columns]) => [
    right,
    isAdministrator || (hasAccess && columns.some((column) => record?.[column] === true)),
  ])
  // Anything but 'all' held together with access falls back to the narrow scope.
  return {
    ...(Object.fromEntries(granted) as Record<keyof typeof flags, boolean>),
    hasAccess,
    branchScope: isAdministrator || (hasAccess && record?.pos_branch_scope === 'all') ? 'all' : 'assigned',
    cashScope: isAdministrator || (hasAccess && record?.pos_cash_scope === 'all') ? 'all' : 'own',
  }
}
