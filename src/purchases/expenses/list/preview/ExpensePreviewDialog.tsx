/*
 * Shows one expense in a drawer, arranged like an invoice: seller, buyer, document, amounts,
 * payment, notes and attachments. The outer component reads the expense and decides between its
 * paper and a note that it was not found; the inner one only lays out what it is given. Nothing
 * can be edited here except the attachments, which open in the same dialog as in the list.
 */
import { formatMoment, shortDay, writeDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Account, Badge, Drawer, DrawerContent, Facts, Loaded, Section } from '@/core/ui'
import { expenseTypes } from '../../shared/expenseTypes'
import { isPaid, type PaymentStatus } from '../../shared/payment'
import { ExpenseAttachmentsPopover } from '../ExpenseAttachmentsPopover'
import { EXPENSE_STATUS_BADGES, paymentMethods } from './names'
import { type ExpensePreview, useExpensePreview } from './useExpensePreview'

/** One expense as on its paper, to look at beside the sheet of transfers. */
export function ExpensePreviewDialog({
  expenseId,
  open,
  onOpenChange,
}: {
  /**
   * May be null while nothing is chosen; the parent holds both this and whether the drawer is
   * open.
   */
  expenseId: string | null
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  // A closed drawer passes null, whatever id the parent still holds, so the expense is asked for
  // only when it is to be seen. An answer without an expense leads to the note below, which lets
  // Paper count on having one.
  const found = useExpensePreview(open ? expenseId : null)
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('expenses.preview.title')} description={found.data?.invoice_number}>
        <Loaded from={found}>
          {(expense) => (expense ? <Paper expense={expense} /> : <p>{t('expenses.preview.notFound')}</p>)}
        </Loaded>
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Facts that do not apply are given as false in place of a pair. Boolean() around a text matters
 * there: an empty string would otherwise end up in the list itself instead of false.
 */
function Paper({ expense }: { expense: ExpensePreview }) {
  const { t, currentLanguage } = useLanguage()
  // The buyer's name comes from the organization the user is in now, not from the expense, so it
  // shows the present name even on an old document.
  const { currentOrganization } = useOrganization()
  // An expense can lack a contractor. The seller section then says so, and the row with the bank
  // account is left out.
  const seller = expense.contractors
  // Filtering before joining keeps stray spaces out: code and city give "code city", a city alone
  // just "city", and neither gives an empty text. The address row joins this to the street by a
  // comma in the same way, and appears if at least one of the two is there.
  const place = seller && [seller.postal_code, seller.city].filter(Boolean).join(' ')
  // The cast checks nothing at run time: a status that the table of badge texts does not know
  // would leave the badge without a text key.
  const status = expense.payment_status as PaymentStatus
  // The gross amount is the stored one, not net and VAT added up here. The badge gets its waiting
  // tone only if the expense is neither paid nor nie_wiem. Line breaks in the notes are kept. The
  // attachments come without a count, so their button shows no number until they have been read.
  return (
    <>
      <Section title={t('expenses.preview.seller')}>
        {seller ? (
          <Facts
            facts={[
              [t('expenses.preview.company'), seller.company_name],
              Boolean(seller.nip) && ['NIP', seller.nip],
              Boolean(seller.address || place) && [
                t('expenses.preview.address'),
                [seller.address, place].filter(Boolean).join(', '),
              ],
            ]}
          />
        ) : (
          <p className="k-soft">{t('expenses.preview.noContractor')}</p>
        )}
      </Section>
      <Section title={t('expenses.preview.buyer')}>
        <Facts
          facts={[
            [t('expenses.preview.company'), currentOrganization?.name],
            Boolean(expense.branches) && [t('expenses.branch'), expense.branches?.name],
          ]}
        />
      </Section>
      <Section title={t('expenses.document')}>
        <Facts
          facts={[
            [t('expenses.issueDate'), writeDay(expense.expense_date, currentLanguage)],
            [t('expenses.expenseType'), t(expenseTypes[expense.expense_type])],
            Boolean(expense.expense_categories) && [t('expenses.category'), expense.expense_categories?.name],
          ]}
        />
      </Section>
      <Account
        lines={[
          { label: t('expenses.preview.net'), value: expense.amount_net },
          { label: t('expenses.preview.vat'), value: expense.amount_vat },
        ]}
        sum={{ label: t('expenses.preview.gross'), value: expense.amount_gross }}
      />
      <Section title={t('expenses.preview.payment')}>
        <Facts
          facts={[
            [
              t('expenses.preview.status'),
              <Badge key="status" tone={isPaid(status) || status === 'nie_wiem' ? undefined : 'wait'}>
                {t(EXPENSE_STATUS_BADGES[status])}
              </Badge>,
            ],
            expense.payment_method !== null && [
              t('expenses.preview.method'),
              t(paymentMethods[expense.payment_method]),
            ],
            expense.payment_due_date !== null && [t('expenses.paymentDueDate'), shortDay(expense.payment_due_date)],
            expense.payment_date !== null && [t('expenses.paymentDate'), shortDay(expense.payment_date)],
            Boolean(seller?.bank_account_number) && [t('expenses.preview.account'), seller?.bank_account_number],
          ]}
        />
      </Section>
      {expense.notes && (
        <Section title={t('expenses.notes')}>
          <p className="whitespace-pre-line">{expense.notes}</p>
        </Section>
      )}
      <Section title={t('common.attachments')}>
        <ExpenseAttachmentsPopover expenseId={expense.id} />
      </Section>
      <p className="k-soft text-xs">
        {t('expenses.preview.written', {
          created: formatMoment(expense.created_at),
          edited: formatMoment(expense.updated_at),
        })}
      </p>
    </>
  )
}
