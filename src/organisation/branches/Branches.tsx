/*
 * Shows the branches as a table with search, filters and pages, and lets them be reordered, copied
 * and opened. useBranchList supplies the rows, filters and page, and useBranchActions works on the
 * rows that are loaded. The columns depend on the chosen filter, and each action appears in two
 * forms, as buttons on wide screens and in a menu on narrow ones. Permissions decide whether the
 * arrows work and whether the button for a new branch is shown.
 */
import { ArrowDown, ArrowUp, Copy, Plus, Store } from 'lucide-react'
import { PermissionGate, useModulePermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  ButtonLink,
  type Column,
  DropdownMenuItem,
  EmptyState,
  IconButton,
  PageHeader,
  Pages,
  SearchInput,
  Select,
  Table,
} from '@/core/ui'
import { useBranchActions } from './useBranchActions'
import { type ListedBranch, pageSize, useBranchList } from './useBranchList'

/**
 * Puts the postal code before the city and leaves out what is missing. "Długa 5", "00-001" and
 * "Warszawa" give "Długa 5, 00-001 Warszawa"; without a code the result is "Długa 5, Warszawa". A
 * code without a city is dropped.
 */
function addressOf({ address_street, address_postal_code, address_city }: ListedBranch): string {
  const city = address_postal_code && address_city ? `${address_postal_code} ${address_city}` : address_city
  return [address_street, city].filter(Boolean).join(', ')
}

export default function Branches() {
  const { t } = useLanguage()
  const list = useBranchList()
  const { branches, filters, setFilters } = list
  const { moveBranch, isMoving, duplicateBranch, isCopying } = useBranchActions(branches)
  const { canEdit } = useModulePermissions('branches')
  // Guards the arrows and the menu entries alike. The first loaded row cannot go up and the last
  // cannot go down: of A, B and C, A may only go down and C only up. Rows are compared as objects,
  // so the branch must be the very one from the loaded list, not a copy of it. While a move is
  // running all arrows are off, so a second move cannot start from an order that is about to
  // change.
  const mayMove = (branch: ListedBranch, direction: 'up' | 'down') =>
    canEdit && !isMoving && branch !== branches?.at(direction === 'up' ? 0 : -1)

  // Rebuilt on each render, as the cells read the current permissions, the running actions and the
  // language. The status column is spread in as a list of none or one: with the filter on active
  // branches it would stay empty in every row.
  const columns: Column<ListedBranch>[] = [
    {
      key: 'order',
      head: t('branchManagement.order'),
      className: 'w-28',
      // Both arrows pass the row and a direction; the new place is worked out in moveBranch.
      cell: (branch) => (
        <span className="flex">
          <IconButton
            icon={ArrowUp}
            label={t('branchManagement.moveUp')}
            className="disabled:bg-transparent disabled:opacity-40"
            disabled={!mayMove(branch, 'up')}
            onClick={() => moveBranch(branch, 'up')}
          />
          <IconButton
            icon={ArrowDown}
            label={t('branchManagement.moveDown')}
            className="disabled:bg-transparent disabled:opacity-40"
            disabled={!mayMove(branch, 'down')}
            onClick={() => moveBranch(branch, 'down')}
          />
        </span>
      ),
    },
    { key: 'name', head: t('branchManagement.branchName'), phone: 'title', cell: ({ name }) => name },
    { key: 'address', head: t('branchManagement.address'), phone: 'meta', cell: addressOf },
    ...(filters.status === 'active'
      ? []
      : [
          {
            key: 'status',
            head: t('branchManagement.statusFilter'),
            phone: 'state' as const,
            // Only inactive branches get a badge; for others the cell is false, which React draws
            // as nothing.
            cell: ({ status }: ListedBranch) =>
              status === 'inactive' && <Badge>{t('branchManagement.inactive')}</Badge>,
          },
        ]),
    {
      key: 'actions',
      head: t('branchManagement.actions'),
      tools: true,
      phone: 'sum',
      className: 'max-lg:overflow-visible',
      // Both forms are rendered and the lg breakpoint hides one of them, so a change to an action
      // has to be made in both. From lg up there is just the copy button here, because the arrows
      // have a column of their own; below it the menu holds both moves and the copy.
      cell: (branch) => (
        <>
          <span className="max-lg:hidden">
            <IconButton
              icon={Copy}
              label={t('branchManagement.duplicate', { name: branch.name })}
              disabled={isCopying}
              onClick={() => duplicateBranch(branch)}
            />
          </span>
          {/* where the table has become a list, there is no room for the arrows */}
          <span className="-my-2.5 block lg:hidden">
            <ActionMenu label={`${t('branchManagement.actions')}: ${branch.name}`}>
              <DropdownMenuItem disabled={!mayMove(branch, 'up')} onClick={() => moveBranch(branch, 'up')}>
                {t('branchManagement.moveUp')}
              </DropdownMenuItem>
              <DropdownMenuItem disabled={!mayMove(branch, 'down')} onClick={() => moveBranch(branch, 'down')}>
                {t('branchManagement.moveDown')}
              </DropdownMenuItem>
              <DropdownMenuItem disabled={isCopying} onClick={() => duplicateBranch(branch)}>
                {t('branchManagement.duplicate', { name: branch.name })}
              </DropdownMenuItem>
            </ActionMenu>
          </span>
        </>
      ),
    },
  ]
  // Used twice, in the page header and in the empty table, so both follow the same permission.
  const add = (
    <PermissionGate module="branches" action="create">
      <ButtonLink variant="primary" icon={Plus} to="/dashboard/branches/new">
        {t('branchManagement.addBranch')}
      </ButtonLink>
    </PermissionGate>
  )
  // Each control passes only its own filter to setFilters. The status filter offers more than
  // active branches only to those who see inactive ones, and is switched off for the rest. Its
  // value comes back as plain text and is cast, which holds as long as the options are limited to
  // values the filter knows. The list's found goes to the table and to the pages, so both work
  // from the same result.
  return (
    <>
      <PageHeader
        title={t('branchManagement.title')}
        note={list.isLimited && `(${t('permissions.onlyAssignedBranches')})`}
        documentation={documentationLink('/dokumentacja/lokale', t('branchManagement.documentation'))}
        search={
          <SearchInput
            aria-label={t('branchManagement.searchPlaceholder')}
            placeholder={t('branchManagement.searchPlaceholder')}
            delay={250}
            value={filters.search}
            onValueChange={(search) => setFilters({ search })}
          />
        }
        filters={
          <>
            <Select
              aria-label={t('branchManagement.statusFilter')}
              disabled={!list.seesInactive}
              options={[
                { value: 'active', label: t('branchManagement.statusActive') },
                ...(list.seesInactive
                  ? [
                      { value: 'all', label: t('branchManagement.allStatuses') },
                      { value: 'inactive', label: t('branchManagement.statusInactive') },
                    ]
                  : []),
              ]}
              value={filters.status}
              onValueChange={(status) => setFilters({ status: status as typeof filters.status })}
            />
            <Select
              aria-label={t('branchManagement.cityFilter')}
              options={[
                { value: 'all', label: t('branchManagement.allCities') },
                ...list.cities.map((city) => ({ value: city, label: city })),
              ]}
              value={filters.city}
              onValueChange={(city) => setFilters({ city })}
            />
          </>
        }
        action={add}
      />
      <Table
        aria-label={t('branchManagement.title')}
        rows={branches}
        from={list.found}
        columns={columns}
        to={({ id }) => `/dashboard/branches/${id}`}
        empty={
          <EmptyState icon={Store} title={t('branchManagement.noBranches')} action={add}>
            {t('branchManagement.addFirstBranch')}
          </EmptyState>
        }
      />
      <Pages from={list.found} page={list.page} pageSize={pageSize} total={list.count} onPageChange={list.openPage} />
    </>
  )
}
