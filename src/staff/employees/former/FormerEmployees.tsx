/*
 * Lists former employees page by page for administrators, with a search by text, and links each
 * row to that person's page. The search and the page number feed one query, whose rows also carry
 * the total that the pager needs. Anybody else sees the header and a notice instead.
 */
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, PageHeader, Pages, SearchInput, Table } from '@/core/ui'
import { FORMER, FORMER_PAGE_SIZE, type FormerRow, useFormerEmployees } from './useFormer'

/** Whose data the company still keeps though they have left it. */
export default function FormerEmployees() {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  // Both sit in one state so that a new search returns to the first page in the same step. Typing
  // "lis" on page 3 asks for page 1 of the matches, not for a third page that may not exist.
  const [asked, ask] = useState({ search: '', page: 1 })
  // Stands above the early return because React needs the same hooks in each render.
  const list = useFormerEmployees(asked.search, asked.page)
  const back = { to: '/dashboard/employees', label: t('employee.backToList') }
  if (!isAdministrator)
    return (
      <>
        <PageHeader title={t('former.title')} back={back} />
        <EmptyState title={t('common.noPermission')} />
      </>
    )

  const columns: Column<FormerRow>[] = [
    {
      key: 'name',
      head: t('nav.employees'),
      phone: 'title',
      // An empty name is replaced as well, not only null.
      cell: ({ full_name }) => full_name || t('employees.noName'),
    },
    { key: 'position', head: t('employees.position'), phone: 'meta', cell: ({ job_position }) => job_position },
    { key: 'branches', head: t('nav.branches'), cell: ({ branches }) => branches },
    {
      key: 'left',
      head: t('former.leftOn'),
      phone: 'state',
      cell: ({ left_on }) => left_on && shortDay(left_on),
    },
  ]
  // The pager reads the total off the first row, so a page without rows counts as a total of 0.
  // The empty text depends on the search: no match differs from nobody having left.
  return (
    <>
      <PageHeader
        title={t('former.title')}
        back={back}
        search={
          <SearchInput
            aria-label={t('employees.searchEmployees')}
            placeholder={t('employees.searchEmployees')}
            delay={300}
            value={asked.search}
            onValueChange={(search) => ask({ search, page: 1 })}
          />
        }
      />
      <Table
        aria-label={t('former.title')}
        rows={list.data}
        from={list}
        columns={columns}
        rowKey={({ employee_id }) => employee_id}
        to={({ employee_id }) => `${FORMER}/${employee_id}`}
        empty={<EmptyState title={t(asked.search ? 'employees.noEmployees' : 'former.none')} />}
      />
      <Pages
        page={asked.page}
        pageSize={FORMER_PAGE_SIZE}
        total={list.data?.[0]?.total_count ?? 0}
        onPageChange={(page) => ask({ ...asked, page })}
      />
    </>
  )
}
