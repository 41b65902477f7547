/*
 * Lays out the found expenses as a table whose cells mostly hold two values, one under the other,
 * which is why several heads join two labels. The query result goes to the table whole, beside its
 * rows. Whoever may edit can change the payment in its cell and switch the verification; others
 * see the same state without being able to change it. A row leads to the edit form and takes the
 * list's address along.
 */
import type { UseQueryResult } from '@tanstack/react-query'
import { Circle, CircleCheck } from 'lucide-react'
import type { ReactNode } from 'react'
import { getPolishToday, shortDay } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, IconButton, Table } from '@/core/ui'
import { isPaid, type PaymentStatus, paymentStatuses } from '../shared/payment'
import { ExpenseAttachmentsPopover } from './ExpenseAttachmentsPopover'
import { daysLate } from './overdue'
import { ExpenseStatusSelect } from './payment/ExpenseStatusSelect'
import { StatusIcon } from './payment/StatusIcon'
import { type ListedExpense, useVerification } from './useExpenseList'

export function ExpenseTable({
  found,
  query,
  severalBranches,
  empty,
}: {
  found: UseQueryResult<ListedExpense[]>
  /** The list's address, for the way back from a form. */
  query: string
  /**
   * Decides whether the date column names the branch too, in its head as well as under each date.
   */
  severalBranches: boolean
  /**
   * Chosen by the page, which knows whether nothing was entered yet or nothing matched.
   */
  empty: ReactNode
}) {
  const { t } = useLanguage()
  // One right governs both the payment cell and the verification button.
  const mayEdit = useActionPermissions().canPerformAction('expenses', 'edit')
  const verify = useVerification()

  const columns: Column<ListedExpense>[] = [
    {
      key: 'date',
      head: severalBranches ? `${t('common.date')}, ${t('expenses.branch').toLowerCase()}` : t('common.date'),
      phone: 'meta',
      cell: ({ expense_date }) => shortDay(expense_date),
      second: ({ branch_name }) => severalBranches && branch_name,
    },
    {
      key: 'contractor',
      head: `${t('expenses.contractor')}, ${t('expenses.invoiceNumberLabel').toLowerCase()}`,
      phone: 'title',
      className: 'k-grows',
      cell: ({ contractor_name }) => <b>{contractor_name || '—'}</b>,
      second: ({ invoice_number }) => invoice_number || '—',
    },
    {
      key: 'category',
      wide: true,
      head: t('common.category'),
      className: 'max-w-48',
      cell: ({ category_name }) => category_name,
      // The author stands under the category, so this column says who as well as what for.
      second: (expense) => <Authors expense={expense} />,
    },
    {
      key: 'payment',
      head: t('expenses.paymentStatusLabel'),
      phone: 'state',
      // PaymentState is drawn the same way in both cases. With the right to edit, it becomes the
      // content of the button that opens the choice; otherwise it stands in a span with the same
      // class.
      cell: (expense) =>
        mayEdit ? (
          <ExpenseStatusSelect
            expenseId={expense.expense_id}
            currentStatus={expense.payment_status as PaymentStatus}
            currentPaymentDate={expense.payment_date}
            branchId={expense.branch_id}
            sum={expense.amount_gross}
          >
            <PaymentState expense={expense} />
          </ExpenseStatusSelect>
        ) : (
          <span className="expense-payment">
            <PaymentState expense={expense} />
          </span>
        ),
    },
    {
      key: 'gross',
      head: t('common.amount'),
      money: true,
      phone: 'sum',
      cell: ({ amount_gross }) => amount_gross,
    },
    {
      key: 'tools',
      head: `${t('common.attachments')}, ${t('expenses.verification').toLowerCase()}`,
      tools: true,
      phone: 'tools',
      // The attachments button appears only where there is something to open. The verification
      // button hands over the whole row, and the catch keeps a failed change from ending as an
      // unhandled rejection.
      cell: (expense) => (
        <span className="inline-flex items-center">
          {expense.attachment_count > 0 && (
            <ExpenseAttachmentsPopover expenseId={expense.expense_id} count={expense.attachment_count} />
          )}
          <IconButton
            icon={expense.is_verified ? CircleCheck : Circle}
            label={t(expense.is_verified ? 'expenses.verified' : 'expenses.notVerified')}
            disabled={!mayEdit}
            onClick={() => verify.mutateAsync(expense).catch(() => undefined)}
          />
        </span>
      ),
    },
  ]
  return (
    <Table
      aria-label={t('expenses.title')}
      rows={found.data}
      from={found}
      columns={columns}
      rowKey={({ expense_id }) => expense_id}
      to={({ expense_id }) => `/dashboard/expenses/${expense_id}/edit${query}`}
      empty={empty}
    />
  )
}

/** Who has entered it and, if somebody did, who changed it last. */
function Authors({ expense: { creator_name, created_at, updater_name, updated_at } }: { expense: ListedExpense }) {
  const { t } = useLanguage()
  // A row whose two times are equal has not been changed since it was entered, so its updater is
  // not named, even if there is one.
  const isEdited = updater_name && updated_at !== created_at
  // Order matters here: the creator comes first and the editor last, because the line below shows
  // the last one that is there.
  const words = [
    creator_name && t('expenses.documentsAddedBy', { name: creator_name }),
    isEdited && t('expenses.lastEditedBy', { name: updater_name }),
  ]
  // The cell shows the latest person and the title shows both. Entered by A and edited by B, it
  // reads B, with "A, B" in the title; never edited, both say A. With no names at all, the cell
  // stays empty.
  return <span title={words.filter(Boolean).join(', ')}>{words.findLast(Boolean)}</span>
}

function PaymentState({ expense: { payment_status, payment_date, payment_due_date } }: { expense: ListedExpense }) {
  const { t, count } = useLanguage()
  // A paid expense is never late, however long ago it was due. An unpaid one due on the 1st counts
  // 3 days on the 4th and gets the badge; on the 1st itself it counts 0 and shows its ordinary
  // status.
  const late = isPaid(payment_status) ? 0 : daysLate(payment_due_date, getPolishToday())
  // The day follows the status: when it was paid, or else when it is due. It stands under the
  // overdue badge as well, and without a day the small line is left out.
  const day = isPaid(payment_status) ? payment_date : payment_due_date
  return (
    <span>
      {late > 0 ? (
        <Badge tone="wrong">{t('expenses.overdue', { days: count(late, 'expenses.days') })}</Badge>
      ) : (
        <span className="expense-payment__state">
          <StatusIcon status={payment_status} /> {t(paymentStatuses[payment_status as PaymentStatus])}
        </span>
      )}
      {day && (
        <small>{t(isPaid(payment_status) ? 'expenses.paidOn' : 'expenses.dueDate', { day: shortDay(day) })}</small>
      )}
    </span>
  )
}
