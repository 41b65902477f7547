/*
 * Shows an organisation's contractors as a searchable table in pages. useContractorList holds the
 * page and the search text and runs the query, and its one result feeds the table, the empty state
 * and the page buttons. Permissions decide whether the button for a new contractor and the column
 * of documents appear.
 */
import { FileText, Plus } from 'lucide-react'
import { useActionPermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { ButtonLink, type Column, EmptyState, PageHeader, Pages, PageTools, SearchInput, Table } from '@/core/ui'
import { categories } from '../kinds'
import { type ListedContractor, PAGE_SIZE, useContractorList } from './useContractorList'

export default function Contractors() {
  const { t, count } = useLanguage()
  const { found, page, openPage, search, setSearch } = useContractorList()
  const { canPerformAction } = useActionPermissions()
  const canCreate = canPerformAction('contractors', 'create')
  // The two rights are checked apart, because someone may see expenses but not invoices, or the
  // other way round.
  const [seesExpenses, seesInvoices] = [canPerformAction('expenses', 'view'), canPerformAction('invoices', 'view')]
  // Rows carry the total_count of the whole result, so the page buttons below take it from the
  // first row, or 0 when there is none.
  const contractors = found.data
  // True only once an empty answer has come without a search; while the rows are loading they are
  // undefined, not empty. The button then moves from the tools into the empty state, so it doesn't
  // show twice. A search that finds nothing leaves it among the tools.
  const isFirst = canCreate && contractors?.length === 0 && !search

  const columns: Column<ListedContractor>[] = [
    {
      key: 'name',
      head: `${t('contractors.companyName')}, ${t('contractors.nip')}`,
      phone: 'title',
      className: 'k-grows',
      cell: ({ company_name }) => <b>{company_name}</b>,
      second: ({ nip }) => nip || '—',
    },
    { key: 'city', head: t('contractors.city'), className: 'max-w-40', cell: ({ city }) => city },
    {
      key: 'email',
      head: `${t('contractors.email')}, ${t('contractors.phone').toLowerCase()}`,
      className: 'max-w-64',
      cell: ({ email }) => email,
      second: ({ phone }) => phone || '—',
    },
    {
      key: 'category',
      wide: true,
      head: t('contractors.category'),
      // Without a category the cell stays blank, as there is no key to look up.
      cell: ({ category }) => category && t(categories[category as keyof typeof categories]),
    },
    ...(seesExpenses || seesInvoices
      ? [
          {
            key: 'documents',
            head: t('contractors.documents'),
            // With just one of the two rights the column stays, and the other half yields false,
            // which React doesn't draw.
            cell: ({ expense_count }: ListedContractor) => seesExpenses && count(expense_count, 'contractors.expenses'),
            second: ({ invoice_count }: ListedContractor) =>
              seesInvoices && count(invoice_count, 'contractors.invoices'),
          },
        ]
      : []),
  ]
  const add = (
    <ButtonLink variant="primary" icon={Plus} to="/dashboard/contractors/new">
      {t('contractors.newContractor')}
    </ButtonLink>
  )
  return (
    <>
      <PageHeader
        title={t('contractors.title')}
        documentation={documentationLink('/dokumentacja/kontrahenci-przeglad', t('contractors.documentation'))}
      />
      <PageTools
        search={
          <SearchInput
            aria-label={t('contractors.searchPlaceholder')}
            placeholder={t('contractors.searchPlaceholder')}
            delay={300}
            value={search}
            onValueChange={setSearch}
          />
        }
        action={canCreate && !isFirst && add}
      />
      <Table
        aria-label={t('contractors.title')}
        rows={contractors}
        from={found}
        columns={columns}
        rowKey={({ contractor_id }) => contractor_id}
        to={({ contractor_id }) => `/dashboard/contractors/${contractor_id}`}
        empty={
          <EmptyState icon={FileText} title={t('contractors.noContractors')} action={isFirst && add}>
            {search ? t('contractors.noneFound') : t('contractors.noContractorsDescription')}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={page}
        pageSize={PAGE_SIZE}
        total={contractors?.[0]?.total_count ?? 0}
        label={t('contractors.shown')}
        onPageChange={openPage}
      />
    </>
  )
}
