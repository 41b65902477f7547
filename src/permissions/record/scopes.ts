/*
 * Translates between the scope that is picked for a module and the flags kept in its rights. A
 * table lists the options by module, each with the rights that choosing it writes, and the matcher
 * goes the other way, from rights back to the option they stand for. Turning a module on needs
 * both: rights that fit no option are replaced by those of the first one. A module outside the
 * table offers no choice and yields an empty list.
 */
import type { ModuleName } from '@/core/permissions'
import type { TextIn, TextKey } from '@/core/texts'
import type { Rights } from './rights'

/**
 * Matching looks at the rights and not at the value, so the options of one module must differ in
 * their visibility or, where they have none, in the two flags.
 */
export interface ScopeOption {
  value: string
  /** key of a text */
  label: TextKey
  /** what choosing it writes */
  rights: Rights
}

type Visibility = Rights['employee_visibility_scope']

/**
 * The flags follow from the spelling of the value. For all branches and own records, own gives
 * false and true, assigned and branch give false twice, all_active gives true twice, and all gives
 * true and false. A visibility that is not passed stays out of the rights, which makes the matcher
 * compare the flags instead.
 */
const scope = (value: string, label: TextIn<'permissions'>, visibility?: Visibility): ScopeOption => ({
  value,
  label: `permissions.${label}`,
  rights: {
    scope_all_branches: value.startsWith('all'),
    scope_own_records: value === 'own' || value === 'all_active',
    ...(visibility && { employee_visibility_scope: visibility }),
  },
})

/**
 * The order counts, because accessOf falls back to the first entry. In tasks, assigned_public and
 * assigned write the same two flags, and the visibility alone keeps them apart.
 */
const options: { [Module in ModuleName]?: ScopeOption[] } = {
  employees: [
    scope('own', 'scopeOwnProfile', 'own'),
    scope('assigned', 'scopeAssignedBranchProfiles', 'branch'),
    scope('all', 'scopeAllProfiles', 'all'),
  ],
  branches: [
    scope('assigned', 'scopeAssignedBranches'),
    scope('all_active', 'scopeAllActiveBranches'),
    scope('all', 'scopeAllActiveAndInactiveBranches'),
  ],
  schedules: [scope('assigned', 'scopeAssignedBranchSchedules'), scope('all', 'scopeAllBranchSchedules')],
  tasks: [
    scope('own', 'scopeOwnTasks', 'own'),
    scope('assigned_public', 'scopeOwnAndPublicBranchTasks', 'branch_public'),
    scope('assigned', 'scopeAssignedBranchTasks', 'branch'),
    scope('all', 'scopeAllTasks', 'all'),
  ],
  work_hours: [
    scope('own', 'scopeOwnEntries', 'own'),
    scope('assigned', 'scopeAssignedBranchEntries', 'branch'),
    scope('all', 'scopeAllEntries', 'all'),
  ],
  expenses: [
    scope('own', 'scopeOwnExpenses'),
    scope('assigned', 'scopeAssignedBranchExpenses'),
    scope('all', 'scopeAllExpenses'),
  ],
  invoices: [
    scope('own', 'scopeOwnInvoices'),
    scope('assigned', 'scopeAssignedBranchInvoices'),
    scope('all', 'scopeAllInvoices'),
  ],
  cash_registers: [
    scope('own', 'scopeOwnCashEntries'),
    scope('assigned', 'scopeAssignedBranchCashEntries'),
    scope('all', 'scopeAllCashEntries'),
  ],
  daily_reports: [
    scope('own', 'scopeOwnDailyReports'),
    scope('assigned', 'scopeAssignedBranchDailyReports'),
    scope('all', 'scopeAllDailyReports'),
  ],
  vehicles: [
    scope('own', 'scopeAssignedVehicles'),
    scope('branch', 'scopeAssignedBranchVehicles'),
    scope('all', 'scopeAllVehicles'),
  ],
  equipment: [
    scope('own', 'scopeAssignedEquipment'),
    scope('branch', 'scopeAssignedBranchEquipment'),
    scope('all', 'scopeAllEquipment'),
  ],
  contracts: [
    scope('own', 'scopeOwnContracts'),
    scope('assigned', 'scopeAssignedBranchContracts'),
    scope('all', 'scopeAllContracts'),
  ],
  haccp: [scope('assigned', 'scopeAssignedBranchHaccp'), scope('all', 'scopeAllHaccp')],
  shopping_lists: [scope('assigned', 'scopeAssignedBranchesOnly'), scope('all', 'scopeAllBranchesAccess')],
  inventory: [scope('assigned', 'scopeAssignedBranchInventory'), scope('all', 'scopeAllInventory')],
}

/** Whose and which branches' records a module can be opened for, the narrowest first. */
export const getModuleScopeOptions = (module: ModuleName): ScopeOption[] => options[module] ?? []

/** Where colleagues are concerned, the visibility decides alone. */
export const matchesScopeOption = ({ rights: option }: ScopeOption, rights: Rights): boolean =>
  option.employee_visibility_scope
    ? option.employee_visibility_scope === (rights.employee_visibility_scope ?? 'own')
    : option.scope_all_branches === (rights.scope_all_branches ?? false) &&
      option.scope_own_records === (rights.scope_own_records ?? true)

/**
 * Turning a module on or off. A new record begins with the user's own entries alone; a module that does not offer this
 * choice gets the narrowest one that it has, so that what the card shows is what holds.
 */
export function accessOf(module: ModuleName, isOn: boolean, rights: Rights): Rights {
  const access = { has_access: isOn, ...(module === 'dashboard' && { can_view: isOn }) }
  const offered = getModuleScopeOptions(module)
  // No scope is returned when a module is turned off or already fits an option, so laying the
  // result over the old rights keeps the earlier choice.
  if (!isOn || offered.some((option) => matchesScopeOption(option, rights))) return access
  // A new record for schedules has false and true, which fits neither option, so assigned writes
  // false twice. Contractors offer nothing, and there only scope_own_records is cleared.
  return { ...access, ...(offered[0]?.rights ?? { scope_own_records: false }) }
}
