/*
 * Shows the company's expenses with their filters, totals and pages, or in their place the sheet
 * of transfers. The filters are the source for everything below: from them comes the reach, from
 * the reach and the page number comes the list, and the filter controls only call change, which
 * starts that round again. The same filters travel as a query to the forms, so that the way back
 * leads to the list as it was.
 */
import { Banknote, Inbox, List, Plus, Receipt } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { Alert, Button, ButtonLink, EmptyState, PageHeader, PageTools, Pages, SearchInput, Select } from '@/core/ui'
import { paymentStatuses } from '../shared/payment'
import { ExpenseTable } from './ExpenseTable'
import './expenses.css'
import { ExpenseTotals } from './ExpenseTotals'
import { TransferSheet } from './transfers/TransferSheet'
import { useExpenseFilters, useExpenseReach } from './useExpenseFilters'
import { EXPENSES_PAGE_SIZE, useCategoryFilter, useExpenseList } from './useExpenseList'

const inbox = '/dashboard/ksef-invoices'

/** What the company buys, and on Fridays what it has to pay. */
export default function Expenses() {
  const { t } = useLanguage()
  const { canPerformAction, hasModuleAccess } = useActionPermissions()
  // The query is appended to the addresses of the new and the edit form, and useWayBack takes it
  // from there again. Being overdue and having a status exclude each other: the payment select
  // sets one and clears the other in a single change.
  const { filters, query, isNarrowed, change } = useExpenseFilters()
  // The limit has three meanings: null is no limit, 0 blocks access and turns the notice into a
  // destructive one, and a number above that is the count of days the notice names.
  const reach = useExpenseReach(filters)
  // The list is asked for while the transfers are showing, too, so switching back finds it there.
  // The sheet gets the same reach but no page.
  const found = useExpenseList(reach, filters.page)
  // Follows the chosen branch, which is why a change of branch also drops the chosen category.
  const categories = useCategoryFilter(filters.branch)
  // Kept in the component and not among the filters, so each time the page is mounted it starts
  // with the list.
  const [showsTransfers, setShowsTransfers] = useState(false)
  const expenses = found.data
  // Each row carries the count of the whole result, so the first one is enough. Without rows there
  // is nothing to read it from, and the total is 0.
  const total = expenses?.[0]?.total_count ?? 0
  // True only when nothing was entered yet: an empty list that neither a filter nor a limit of
  // days can explain. While the list is loading its length is undefined, not 0, so the page does
  // not greet a newcomer too early. The add button then moves from the tools into the empty state,
  // and so never stands in both.
  const isFirst = expenses?.length === 0 && !isNarrowed && reach.limit === null
  // The first page is handed on as null, so it needs no value among the filters; page 3 becomes
  // "3".
  const turnTo = (page: number) => change({ page: page > 1 ? String(page) : null })

  // False without the right to create, and both places that take the button then get no action.
  const add = canPerformAction('expenses', 'create') && (
    <ButtonLink variant="primary" icon={Plus} to={`/dashboard/expenses/new${query}`}>
      {t('expenses.addExpense')}
    </ButtonLink>
  )
  return (
    <>
      <PageHeader
        title={t('expenses.title')}
        documentation={documentationLink('/dokumentacja/faktury-zakupowe-przeglad', t('expenses.documentation'))}
      >
        {hasModuleAccess('invoices_ksef') && (
          <ButtonLink variant="plain" icon={Inbox} to={inbox}>
            {t('expenses.importFromKsef')}
          </ButtonLink>
        )}
      </PageHeader>
      <PageTools
        search={
          <SearchInput
            aria-label={t('expenses.searchExpenses')}
            placeholder={t('expenses.searchExpenses')}
            delay={300}
            value={filters.search ?? ''}
            onValueChange={(search) => change({ search })}
          />
        }
        branch={{
          branches: reach.branches,
          value: filters.branch,
          any: true,
          // categories belong to branches
          onValueChange: (branch) => change({ branch, category: null }),
        }}
        period={{
          clearable: true,
          min: reach.earliest ?? undefined,
          value:
            filters.dateFrom || filters.dateTo
              ? { from: filters.dateFrom ?? filters.dateTo!, to: filters.dateTo ?? getPolishToday() }
              : null,
          // Clearing the period hands over no days, and both ends are dropped together. When only
          // a start is set, the picker shows the period as reaching to today.
          onValueChange: (days) => change({ dateFrom: days?.from ?? null, dateTo: days?.to ?? null }),
        }}
        filters={
          <>
            <Select<string | null>
              aria-label={t('common.category')}
              options={[
                { value: null, label: t('expenses.allCategories') },
                ...categories.map(({ id, name }) => ({ value: id, label: name })),
              ]}
              value={filters.category}
              onValueChange={(category) => change({ category })}
            />
            <Select<string | null>
              aria-label={t('expenses.paymentStatusLabel')}
              options={[
                { value: null, label: t('expenses.anyPayment') },
                { value: 'overdue', label: t('expenses.showOverdueOnly') },
                ...Object.entries(paymentStatuses).map(([value, name]) => ({ value, label: t(name) })),
              ]}
              value={filters.isOverdue ? 'overdue' : filters.status}
              onValueChange={(status) =>
                change(status === 'overdue' ? { status: null, overdue: 'true' } : { status, overdue: null })
              }
            />
          </>
        }
        second={
          <Button
            icon={showsTransfers ? List : Banknote}
            title={t(showsTransfers ? 'expenses.showList' : 'expenses.showTransfers')}
            onClick={() => setShowsTransfers(!showsTransfers)}
          >
            {t(showsTransfers ? 'expenses.showList' : 'expenses.showTransfers')}
          </Button>
        }
        action={!isFirst && add}
      />
      {reach.limit !== null && (
        <Alert variant={reach.limit === 0 ? 'destructive' : 'default'} className="mb-4">
          {reach.limit === 0 ? t('expenses.accessBlocked') : t('expenses.dateRangeLimitInfo', { days: reach.limit })}
        </Alert>
      )}
      {showsTransfers ? (
        <TransferSheet reach={reach} />
      ) : (
        <>
          <ExpenseTable
            found={found}
            query={query}
            severalBranches={reach.branches.length > 1}
            empty={
              <EmptyState icon={Receipt} title={t('expenses.noExpenses')} action={isFirst && add}>
                {t(isFirst ? 'expenses.noExpensesNote' : 'expenses.noneFound')}
              </EmptyState>
            }
          />
          {expenses && expenses.length > 0 && <ExpenseTotals expenses={expenses} />}
          <Pages
            from={found}
            page={filters.page}
            pageSize={EXPENSES_PAGE_SIZE}
            total={total}
            label={t('expenses.shown')}
            onPageChange={turnTo}
          />
        </>
      )}
    </>
  )
}
