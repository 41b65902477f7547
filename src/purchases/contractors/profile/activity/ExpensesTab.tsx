/*
 * Lists the expenses booked on a contractor, with a filter by category on top of the period and
 * branch that ActivityList provides. The filters live in the activity passed in: a choice made
 * here narrows it, and the query, which takes the same activity, follows.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { type Column, Select } from '@/core/ui'
import { paymentStatuses } from '../../../expenses/shared/payment'
import type { Contractor } from '../contractor'
import { ActivityList } from './ActivityList'
import { type Activity, useCategoryNames, useContractorExpenses } from './useActivity'

export function ExpensesTab({ contractor, activity }: { contractor: Contractor; activity: Activity }) {
  const { t } = useLanguage()
  const found = useContractorExpenses(contractor, activity)
  // Until the names arrive the list is empty, and the filter offers just the entry for all
  // categories.
  const { data: categories = [] } = useCategoryNames(contractor.organization_id)

  // The row type is taken from the query's own result, so the columns can't name a field that it
  // doesn't return.
  const columns: Column<NonNullable<typeof found.data>[number]>[] = [
    {
      key: 'number',
      head: t('contractors.invoiceNumber'),
      phone: 'title',
      cell: ({ invoice_number }) => invoice_number || '—',
    },
    {
      key: 'date',
      head: t('contractors.expenseDate'),
      phone: 'meta',
      cell: ({ expense_date }) => shortDay(expense_date),
    },
    {
      key: 'branch',
      head: `${t('contractors.branch')}, ${t('contractors.category').toLowerCase()}`,
      cell: ({ branch_name }) => branch_name,
      second: ({ category_name }) => category_name || '—',
    },
    {
      key: 'status',
      head: t('contractors.paymentStatus'),
      phone: 'state',
      // The date of payment follows the status when there is one; an expense without it shows the
      // status alone.
      cell: ({ payment_status, payment_date }) => (
        <>
          {t(paymentStatuses[payment_status as keyof typeof paymentStatuses])}
          {payment_date && ` ${shortDay(payment_date)}`}
        </>
      ),
    },
    {
      key: 'due',
      head: t('contractors.paymentDueDate'),
      // An expense without a due date leaves the cell blank instead of passing null to shortDay.
      cell: ({ payment_due_date }) => payment_due_date && shortDay(payment_due_date),
    },
    {
      key: 'gross',
      head: t('contractors.amountGross'),
      money: true,
      phone: 'sum',
      cell: ({ amount_gross }) => amount_gross,
    },
  ]
  // In the category filter null stands for all categories, and any other value is the category's
  // name itself, not an id. A row leads to the edit page of its expense. The sum beneath the table
  // covers the filtered result, not just the page in view.
  return (
    <ActivityList
      list="expenses"
      module="expenses"
      activity={activity}
      from={found}
      aria-label={t('contractors.contractorExpenses')}
      columns={columns}
      rowKey={({ expense_id }) => expense_id}
      to={({ expense_id }) => `/dashboard/expenses/${expense_id}/edit`}
      sumLabel={t('contractors.sumOfPeriod')}
      none={t('contractors.noExpenses')}
      filtersMore={
        <Select<string | null>
          aria-label={t('contractors.category')}
          options={[
            { value: null, label: t('contractors.allCategories') },
            ...categories.map((name) => ({ value: name, label: name })),
          ]}
          value={activity.filters.category}
          onValueChange={(category) => activity.narrow({ category })}
        />
      }
    />
  )
}
