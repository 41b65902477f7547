/*
 * Describes the columns of a contractor's sales invoices and leaves their display to ActivityList.
 * The invoices come from useContractorSales, which follows the shared days, branch and page. Each
 * row is keyed by its invoice id, and the same id makes the path the row leads to.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import type { Column } from '@/core/ui'
import type { Contractor } from '../contractor'
import { ActivityList } from './ActivityList'
import { type Activity, useContractorSales } from './useActivity'

const pageOf = ({ invoice_id }: { invoice_id: string }) => `/dashboard/invoices/${invoice_id}`

export function SalesTab({ contractor, activity }: { contractor: Contractor; activity: Activity }) {
  const { t } = useLanguage()
  const found = useContractorSales(contractor, activity)
  // The row type is taken from the query's own data, so a column that reads a field the query
  // lacks fails to compile.
  const columns: Column<NonNullable<typeof found.data>[number]>[] = [
    {
      key: 'number',
      head: t('contractors.invoiceNumber'),
      phone: 'title',
      cell: ({ invoice_number }) => invoice_number,
    },
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ invoice_date }) => shortDay(invoice_date) },
    { key: 'branch', head: t('contractors.branch'), cell: ({ branch_name }) => branch_name },
    {
      key: 'status',
      head: t('contractors.paymentStatus'),
      phone: 'state',
      cell: ({ payment_status }) => t('contractors.paid', payment_status),
    },
    {
      key: 'due',
      head: t('contractors.paymentDueDate'),
      // An invoice without a due date leaves the cell without a date, as shortDay is called only
      // when there is one.
      cell: ({ due_date }) => due_date && shortDay(due_date),
    },
    {
      key: 'gross',
      head: t('contractors.amountGross'),
      money: true,
      phone: 'sum',
      cell: ({ amount_gross }) => amount_gross,
    },
  ]
  return (
    <ActivityList
      list="sales"
      module="invoices"
      activity={activity}
      from={found}
      aria-label={t('contractors.salesInvoices')}
      columns={columns}
      rowKey={({ invoice_id }) => invoice_id}
      to={pageOf}
      sumLabel={t('contractors.sumOfSales')}
      none={t('contractors.noSales')}
    />
  )
}
