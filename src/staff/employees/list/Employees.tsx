/*
 * Shows the searchable, filtered and paged table of employees. The address holds the search,
 * filters and page: the controls write to it, and the values read back from it drive the query,
 * whose result fills the table and the pager. Permissions decide which controls appear, and a user
 * limited to himself gets a fixed query instead of the one in the address.
 */
import { UserMinus, UserPlus } from 'lucide-react'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, type Column, EmptyState, PageHeader, Pages, SearchInput, Select, Table } from '@/core/ui'
import { useSettled } from '@/core/useSettled'
import { EmployeeAvatar } from '../avatar/EmployeeAvatar'
import { FORMER } from '../former/useFormer'
import { EMPLOYEES_PAGE_SIZE, type EmployeeListRow, useBranchFilter, useEmployees } from './useEmployees'
import { useListAddress } from './useListAddress'

function useColumns(): Column<EmployeeListRow>[] {
  const { t } = useLanguage()
  return [
    {
      key: 'name',
      head: t('nav.employees'),
      phone: 'title',
      cell: ({ full_name, avatar_url }) => (
        <span className="inline-flex items-center gap-3">
          <EmployeeAvatar picture={avatar_url} name={full_name} />
          {full_name || t('employees.noName')}
        </span>
      ),
    },
    { key: 'position', head: t('employees.position'), phone: 'meta', cell: ({ position }) => position },
    { key: 'phone', head: t('common.phone'), cell: ({ phone }) => phone },
    {
      key: 'branches',
      head: t('nav.branches'),
      // Joining no branches gives an empty string, which is falsy, so the "not assigned" text
      // takes its place.
      cell: ({ branches }) => branches.map(({ name }) => name).join(', ') || t('employees.notAssigned'),
    },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      // Whatever is not exactly 'active' gets the inactive badge, since the row's status is a
      // plain string.
      cell: ({ employment_status }) =>
        employment_status === 'active' ? (
          <Badge>{t('common.active')}</Badge>
        ) : (
          <Badge tone="wrong">{t('common.inactive')}</Badge>
        ),
    },
  ]
}

export default function Employees() {
  const { t } = useLanguage()
  const { currentOrganization, isAdministrator } = useOrganization()
  const { hasModulePermission } = usePermissions()
  const { shown, query, searchFor, chooseStatus, chooseBranch, turnTo } = useListAddress()
  const { isOwnOnly, branches } = useBranchFilter()
  // The search field is bound to shown.search itself, so typing shows at once; only the query
  // takes the settled value.
  const search = useSettled(shown.search, 300)
  // who sees only himself sees that whatever the address says
  const list = useEmployees(isOwnOnly ? { search: '', status: 'all', branch: 'all', page: 1 } : { ...shown, search })
  const columns = useColumns()
  // An address without a status means 'active', so 'all' counts as narrowing just as 'inactive'
  // does. This only decides whether an empty table also suggests changing the search or the
  // filters.
  const isNarrowed = shown.search !== '' || shown.branch !== 'all' || shown.status !== 'active'

  // The organisation's id is the table's key, so switching organisation mounts a new table and
  // drops whatever state the old one held. Each row's link carries the list's query string along,
  // which lets the way back restore the same search, filters and page.
  return (
    <>
      <PageHeader
        title={t('employees.title')}
        documentation={documentationLink('/dokumentacja/pracownicy-dane-osobowe', t('employees.documentation'))}
        search={
          !isOwnOnly && (
            <SearchInput placeholder={t('employees.searchEmployees')} value={shown.search} onValueChange={searchFor} />
          )
        }
        branch={{
          branches,
          value: shown.branch === 'all' ? null : shown.branch,
          any: t('employees.allBranches'),
          // The branch picker says "any branch" with null, the address with 'all'; the two are
          // translated here and in the value above.
          onValueChange: (branch) => chooseBranch(branch ?? 'all'),
        }}
        filters={
          !isOwnOnly && (
            <Select
              aria-label={t('common.status')}
              value={shown.status}
              onValueChange={chooseStatus}
              options={[
                { value: 'all', label: t('common.all') },
                { value: 'active', label: t('common.active') },
                { value: 'inactive', label: t('common.inactive') },
              ]}
            />
          )
        }
        action={
          hasModulePermission('employees', 'create') && (
            <ButtonLink variant="primary" icon={UserPlus} to="/dashboard/employees/new">
              {t('employees.addEmployee')}
            </ButtonLink>
          )
        }
      >
        {isAdministrator && (
          <ButtonLink variant="plain" icon={UserMinus} title={t('former.title')} to={FORMER}>
            <span className="max-md:sr-only">{t('former.title')}</span>
          </ButtonLink>
        )}
      </PageHeader>
      <Table
        key={currentOrganization?.id}
        aria-label={t('employees.title')}
        rows={list.data?.employees}
        from={list}
        columns={columns}
        to={({ id }) => `/dashboard/employees/${id}${query}`}
        empty={<EmptyState title={t('employees.noEmployees')}>{isNarrowed && t('employees.nobodyFound')}</EmptyState>}
      />
      <Pages
        from={list}
        page={shown.page}
        pageSize={EMPLOYEES_PAGE_SIZE}
        total={list.data?.total ?? 0}
        onPageChange={turnTo}
      />
    </>
  )
}
