/*
 * Shows the unpaid invoices of the current organization in a folded section with a table. The rows
 * come from useInvoicesToPay, already sorted, and the number of late ones and the sum are worked
 * out here. The folded title line shows the late count if there is one, and the sum otherwise.
 */
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, formatMoney, More, Table } from '@/core/ui'
import { tradeOrderPage } from '../../shared/pages'
import { useInvoicesToPay } from './usePurchaseNotes'

/** What is owed to suppliers; it stays folded, so that the orders keep their place. */
export function InvoicesToPay() {
  const { t } = useLanguage()
  const { data: invoices = [] } = useInvoicesToPay()
  const today = getPolishToday()
  // Both days are year-month-day strings, so comparing them as text compares them in time. An
  // invoice due today is not late yet, and one without a due date never is.
  const isLate = ({ due_date }: { due_date: string | null }) => due_date !== null && due_date < today
  if (invoices.length === 0) return null
  const late = invoices.filter(isLate).length
  // An unknown remaining amount counts as zero: 100, null and 50 give 150. The same sum is the
  // total of the table, shown from two invoices up.
  const sum = invoices.reduce((total, { remaining_amount }) => total + (remaining_amount ?? 0), 0)
  return (
    <More
      className="mb-4"
      title={`${t('b2b.invoicesToPay')} (${invoices.length})`}
      note={late ? `${t('b2b.overdue')}: ${late}` : formatMoney(sum)}
      tone={late ? 'wrong' : undefined}
    >
      <Table
        aria-label={t('b2b.invoicesToPay')}
        rows={invoices}
        to={({ order_id }) => tradeOrderPage(order_id ?? '')}
        columns={[
          {
            key: 'number',
            head: t('b2b.invoiceNumber'),
            phone: 'title',
            cell: ({ invoice_number }) => invoice_number,
            second: ({ issuer_name }) => issuer_name,
          },
          {
            key: 'due',
            head: t('b2b.dueDate'),
            phone: 'meta',
            before: t('b2b.dueDate'),
            cell: ({ due_date }) => due_date && shortDay(due_date),
          },
          {
            key: 'state',
            head: t('b2b.payment'),
            phone: 'state',
            cell: (invoice) =>
              isLate(invoice) ? (
                <Badge tone="wrong">{t('b2b.overdue')}</Badge>
              ) : (
                <Badge>{t(invoice.payment_status === 'partially_paid' ? 'b2b.partiallyPaid' : 'b2b.notPaid')}</Badge>
              ),
          },
          {
            key: 'sum',
            head: t('b2b.remaining'),
            phone: 'sum',
            money: true,
            cell: ({ remaining_amount }) => remaining_amount,
            total: invoices.length > 1 ? sum : undefined,
          },
        ]}
      />
    </More>
  )
}
