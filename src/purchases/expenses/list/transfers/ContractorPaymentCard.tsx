/*
 * Shows one contractor's unpaid invoices as a single bank transfer: name, account, title and sums
 * to copy, and below them the table in which invoices are ticked. It keeps no state of its own.
 * What is ticked, new or gone is worked out on each render from the card's rows and the shared
 * choice, and every act goes back up through the callbacks. Title, sums, ticks and the count on
 * the button all come from the same chosen rows, so they cannot disagree.
 */
import { CreditCard, Eye, Pencil } from 'lucide-react'
import { shortDay } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
import {
  Alert,
  Badge,
  Button,
  type Column,
  formatAmount,
  formatMoney,
  IconButton,
  IconLink,
  More,
  Section,
  Table,
} from '@/core/ui'
import { ExpenseAttachmentsPopover } from '../ExpenseAttachmentsPopover'
import { chosenOf, type PaymentCard, sinceCopied, sumOf, type TransferChoice, type UnpaidExpense } from './choice'
import { CopyValueButton } from './CopyValueButton'

/**
 * For each sum: the row's field, its label, and the words that name it once it is copied.
 */
const sums = [
  ['amount_net', 'expenses.transfers.net', 'expenses.transfers.ofNet'],
  ['amount_vat', 'expenses.transfers.vat', 'expenses.transfers.ofVat'],
  ['amount_gross', 'expenses.transfers.gross', 'expenses.transfers.ofGross'],
] as const

/** All that one transfer to a contractor takes. */
export function ContractorPaymentCard({
  card,
  choice,
  isBusy,
  onChoose,
  onCopied,
  onPaid,
  onPreview,
}: {
  card: PaymentCard
  /**
   * Covers all cards at once; this one finds its own part by `card.key` and by its expense ids.
   */
  choice: TransferChoice
  /** One payment at a time. */
  isBusy: boolean
  /**
   * Takes the full set of ticked ids, not only the one that was just ticked or unticked.
   */
  onChoose: (ids: string[]) => void
  /**
   * Runs after any value was copied, be it only the name, and makes the sheet hold the card as it
   * stands.
   */
  onCopied: () => void
  /** Not for those who may not change expenses. */
  onPaid: (() => void) | undefined
  onPreview: (id: string) => void
}) {
  const { t } = useLanguage()
  // `rows` has the unticked invoices too. Without an account a note stands in its place, with
  // nothing to copy.
  const { name, account, rows } = card
  const chosen = chosenOf(choice, card)
  // Before the first copy nothing is new or gone. While a payment runs the note about `gone` stays
  // hidden: rows may leave the card before the choice has dropped its copied entries, and the
  // invoices just paid would be listed as missing.
  const { isNew, gone } = sinceCopied(choice, card)
  const isWhole = chosen.length === rows.length
  // Invoices without a number drop out: A1, null and A3 give "A1, A3". If none has a number the
  // title is empty, and its entry is not shown.
  const title = chosen.flatMap(({ invoice_number }) => invoice_number || []).join(', ')
  const copy = (value: string, label: TextKey) => <CopyValueButton value={value} label={t(label)} onCopied={onCopied} />

  const columns: Column<UnpaidExpense>[] = [
    {
      key: 'number',
      head: t('expenses.invoiceNumberLabel'),
      phone: 'title',
      className: 'k-grows',
      // An invoice copied at 50 that now stands at 60 gets the badge and loses its tick. Any
      // change of ticks settles the whole card: what is ticked is held at its present sum, the
      // rest counts as left out, and no badge remains.
      cell: (row) => (
        <>
          {row.invoice_number || '—'}
          {isNew(row) && (
            <span className="pl-4">
              <Badge tone="wait">{t('expenses.transfers.new')}</Badge>
            </span>
          )}
        </>
      ),
    },
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ expense_date }) => shortDay(expense_date) },
    { key: 'net', head: t('expenses.transfers.net'), money: true, cell: ({ amount_net }) => amount_net },
    { key: 'vat', head: t('expenses.transfers.vat'), money: true, cell: ({ amount_vat }) => amount_vat },
    {
      key: 'gross',
      head: t('expenses.transfers.gross'),
      money: true,
      phone: 'sum',
      cell: ({ amount_gross }) => amount_gross,
    },
    {
      key: 'tools',
      head: t('expenses.transfers.tools'),
      tools: true,
      // The form opens in a tab of its own, so the sheet stays open beside it.
      cell: ({ expense_id }) => (
        <>
          <IconButton icon={Eye} label={t('expenses.transfers.preview')} onClick={() => onPreview(expense_id)} />
          <IconLink
            icon={Pencil}
            label={t('expenses.transfers.edit')}
            href={`/dashboard/expenses/${expense_id}/edit`}
            target="_blank"
          />
          <ExpenseAttachmentsPopover expenseId={expense_id} compact />
        </>
      ),
    },
  ]
  return (
    <Section
      title={
        <>
          {name} {copy(name, 'expenses.transfers.ofName')}
        </>
      }
    >
      {gone.length > 0 && !isBusy && (
        <Alert variant="wait" className="mb-3">
          {t('expenses.transfers.gone', {
            numbers: gone.map(({ number, amount }) => `${number || '—'} (${formatMoney(amount)})`).join(', '),
          })}
        </Alert>
      )}
      <dl className="expense-transfer">
        <div>
          <dt>{t('expenses.transfers.account')}</dt>
          <dd>
            {account ? (
              <>
                {account} {copy(account, 'expenses.transfers.ofAccount')}
              </>
            ) : (
              <i>{t('expenses.transfers.noAccount')}</i>
            )}
          </dd>
        </div>
        {title && (
          <div>
            <dt>{t('expenses.transfers.title')}</dt>
            <dd>
              {title} {copy(title, 'expenses.transfers.ofTitle')}
            </dd>
          </div>
        )}
      </dl>
      <div className="expense-transfer">
        <dl>
          {sums.map(([amount, label, copied]) => {
            // Copied with a decimal comma and no grouping, so 1234.5 becomes "1234,50". With
            // nothing ticked the sums are zero and the button for paying is absent.
            const sum = sumOf(chosen, amount)
            return (
              <div key={amount} data-sum={amount === 'amount_gross' ? '' : undefined}>
                <dt>{t(label)}</dt>
                <dd>
                  {formatAmount(sum)} zł {copy(sum.toFixed(2).replace('.', ','), copied)}
                </dd>
              </div>
            )
          })}
        </dl>
        {onPaid && chosen.length > 0 && (
          <Button icon={CreditCard} disabled={isBusy} onClick={onPaid}>
            {t('expenses.transfers.markPaid', { count: chosen.length })}
          </Button>
        )}
      </div>
      <More title={t('expenses.transfers.invoices', { chosen: chosen.length, all: rows.length })} late>
        <Table
          aria-label={name}
          rows={rows}
          columns={columns}
          rowKey={({ expense_id }) => expense_id}
          selected={chosen.map(({ expense_id }) => expense_id)}
          onSelectedChange={onChoose}
        />
        <Button variant="plain" onClick={() => onChoose(isWhole ? [] : rows.map(({ expense_id }) => expense_id))}>
          {t(isWhole ? 'expenses.transfers.chooseNone' : 'expenses.transfers.chooseAll')}
        </Button>
      </More>
    </Section>
  )
}
