/*
 * Lays out a register's movements as table columns and lets a row open its movement. The rows and
 * the query come from the parent, and so does the register, which is needed for printing a row's
 * document. Kind, description and editor are worked out by the same helpers as in the sheet, so
 * both name a movement alike.
 */
import { Download } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Checkbox, type Column, formatAmount, formatMoney, IconButton, type QueryLike, Table } from '@/core/ui'
import { kindOf } from '../papers/cashPapers'
import { downloadCashDocumentPdf } from '../papers/downloadPapers'
import {
  descriptionOf,
  editorOf,
  isPaymentType,
  isReceiptType,
  type Movement,
  type RegisterWithBranch,
} from './records'
import { useVerify } from './useVerify'

/** Cash in and out have their own columns and their own sign, so that colour stays free for what is wrong. */
export function MovementsTable({
  movements,
  from,
  register,
  empty,
  onOpen,
}: {
  movements: Movement[] | undefined
  from: QueryLike<unknown>
  register: RegisterWithBranch
  empty: ReactNode
  onOpen: (movement: Movement) => void
}) {
  const { t } = useLanguage()
  // One instance serves the whole table: the checkboxes read and set their value through it by
  // passing their own row.
  const verify = useVerify()
  const columns: Column<Movement>[] = [
    {
      key: 'date',
      head: t('cash.date'),
      phone: 'meta',
      cell: ({ transaction_date }) => (
        <time dateTime={transaction_date}>{shortDay(transaction_date, { year: false })}</time>
      ),
    },
    {
      key: 'description',
      head: t('cash.descriptionCol'),
      phone: 'title',
      className: 'k-grows',
      // Uses || and not ??, so an empty description gets the dash too.
      cell: (row) => descriptionOf(row) || '—',
      // Rows without an invoice number get no second line. The link is raised by z-1 because it
      // sits inside a row that reacts to being opened as a whole.
      second: ({ expense_id, expense_invoice_number }) =>
        expense_invoice_number && (
          <Link className="relative z-1" to={`/dashboard/expenses/${expense_id}/edit`}>
            {expense_invoice_number}
          </Link>
        ),
    },
    {
      key: 'in',
      head: t('cash.cashIn'),
      phone: 'sum',
      money: true,
      // Amounts are stored without a sign and the type tells the direction, so the plus is written
      // here. A movement that isn't a receipt leaves the cell blank.
      cell: ({ transaction_type, amount }) => isReceiptType(transaction_type) && <b>+{formatAmount(amount)}</b>,
    },
    {
      key: 'out',
      head: t('cash.cashOut'),
      phone: 'sum',
      money: true,
      // A payment of 20 is formatted as -20, so the minus comes from the number and not from the
      // markup.
      cell: ({ transaction_type, amount }) => isPaymentType(transaction_type) && <b>{formatAmount(-amount)}</b>,
    },
    {
      key: 'balance',
      head: t('cash.balanceAfter'),
      phone: 'state',
      before: t('cash.balanceShort'),
      money: true,
      cell: ({ balance_after }) => balance_after,
    },
    {
      key: 'author',
      head: t('cash.addedBy'),
      wide: true,
      cell: ({ creator_name }) => creator_name ?? t('cash.user'),
      // The second line appears only when editorOf names somebody, which also makes the non-null
      // assertion hold.
      second: (row) => editorOf(row) && t('cash.editedBy', { name: editorOf(row)! }),
    },
    {
      key: 'paper',
      head: t('cash.document'),
      tools: true,
      cell: (row) => (
        <IconButton
          icon={Download}
          label={t('cash.download', { kind: kindOf(row) })}
          onClick={() => downloadCashDocumentPdf(row, register)}
        />
      ),
    },
    {
      key: 'verified',
      head: t('cash.verification'),
      // The spoken label carries the kind, description and sum, because otherwise the checkboxes
      // of different rows would sound the same.
      cell: (row) => (
        <Checkbox
          quiet
          className="ml-auto"
          aria-label={`${t('cash.verification')}: ${kindOf(row)}, ${descriptionOf(row)}, ${formatMoney(row.amount)}`}
          value={verify.valueOf(row)}
          onValueChange={(value) => verify.set(row, value)}
        />
      ),
    },
  ]
  return (
    <Table
      aria-label={t('cash.transactionHistory')}
      rows={movements}
      from={from}
      columns={columns}
      rowKey={({ transaction_id }) => transaction_id}
      onOpen={onOpen}
      empty={empty}
    />
  )
}
