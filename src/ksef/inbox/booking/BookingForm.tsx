/*
 * Collects the entries that turn one purchase invoice into an expense and hands the finished
 * choice to `onSubmit`. They start from `firstChoice` and live in one `entered` object; the
 * controls send partial changes through `change`, which also clears the shown problem. Branch and
 * category are derived again on each render from what the user may book, so the values shown and
 * submitted can differ from the stored ones. `submit` checks the rate, then the splits or the
 * branch, and stops at the first problem; a text returned by `onSubmit` appears in the alert.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { shortDay } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  Checkbox,
  DateInput,
  Field,
  formatRate,
  NumberInput,
  Select,
  TextInput,
} from '@/core/ui'
import { BranchSplitsEditor, newSplit, useSplitCategories, validateBranchSplits, withAmount } from '@/purchases'
import type { PurchaseInvoice } from '../useKsefInvoices'
import { type Choice, firstChoice, grossOf, type Known, paymentDateFor } from './choice'
import { methodOf, PAYMENT_STATUSES, type PaymentChoice } from './payment'
import { ScopeField } from './ScopeField'
import { useBookingBranches } from './useBookingBranches'
import { formatKsefMoney } from '../../paper/formats'

/**
 * Stands for no category in the select, where the options carry string values. It is turned back
 * into null before it reaches `entered`.
 */
const none = 'none'

/** Where a purchase invoice belongs; filled in as far as its supplier is known. */
export function BookingForm({
  invoice,
  known,
  onLink,
  onSubmit,
  next,
  isGoingOn,
  onReady,
  children,
}: {
  invoice: PurchaseInvoice
  /**
   * Gives the first entries once, at mount. Its payment, settled amount and signals are read again
   * on each render.
   */
  known: Known
  onLink: () => void
  /** Says why it could not be done, or nothing. */
  onSubmit: (choice: Choice, thenEdit: boolean) => Promise<string | null>
  /** Which invoice opens when this one is done. */
  next?: string | null
  /** The one before has just been done: the same key does this one. */
  isGoingOn: boolean
  /**
   * Called after mount and before the focus is checked, so focus that it moves at once is left
   * where it is.
   */
  onReady: () => void
  /** What the invoice says; stands between the entries and the bar. */
  children: ReactNode
}) {
  const { t } = useLanguage()
  const button = useRef<HTMLButtonElement>(null)
  // An effect event reads the current props without becoming a dependency of the effect. The
  // button takes the focus only if the body has it, meaning no other control is in use, and
  // `preventScroll` leaves the page where it stands.
  const begin = useEffectEvent(() => {
    onReady()
    if (isGoingOn && document.activeElement === document.body) button.current?.focus({ preventScroll: true })
  })
  // The empty list ties this to mounting; later changes of `isGoingOn` or `onReady` do not run it
  // again.
  useEffect(() => begin(), [])
  const { canPerformAction } = useActionPermissions()
  const branches = useBookingBranches()
  // The initialiser runs at mount only. Another invoice needs a fresh mount, or the entries of the
  // previous one stay.
  const [entered, setEntered] = useState(() => firstChoice(invoice, known))
  // Holds one problem at a time. `field` decides where it shows: at the branch, at the rate, or in
  // the alert below the entries.
  const [problem, setProblem] = useState<{ field: 'branch' | 'rate' | 'form'; text: string } | null>(null)
  // Builds on the state before it, so several changes in one event add up instead of overwriting
  // each other.
  const change = (changes: Partial<Choice>) => {
    setEntered((before) => ({ ...before, ...changes }))
    setProblem(null)
  }
  const isMine = (id: string | null) => branches.some((branch) => branch.id === id)
  // A remembered branch counts only while the user may book there; otherwise a sole bookable
  // branch is taken. With 'b9' remembered, the branches [b1] give b1, while [b1, b2] give null and
  // `submit` asks for one.
  const branch = isMine(entered.branch) ? entered.branch : branches.length === 1 ? branches[0]!.id : null
  const { splits, payment } = entered
  // There is no separate flag for splitting: an empty list is the single-branch mode. Ticking the
  // box adds a first split with the whole total, and unticking it empties the list.
  const isSplit = splits.length > 0
  // The hook takes splits, so the single branch is wrapped in a temporary one to get its
  // categories. While the invoice is split it gets an empty list instead of being skipped, since
  // hooks must run on each render.
  const categories = useSplitCategories(isSplit ? [] : [newSplit({ branch_id: branch })], true)[branch ?? ''] ?? []
  // An id that the branch's list does not hold counts as no category. The stored id is untouched,
  // so it shows again as soon as the list contains it.
  const category = categories.find(({ id }) => id === entered.category)?.id ?? null
  // Null until a needed rate is entered. Until then the split box is disabled, as it also is for a
  // total of 0.
  const total = grossOf(invoice, known.settled, entered.rate)
  // A foreign invoice that already carries its gross amount in złoty needs no rate from the user.
  const asksForRate = invoice.gross_amount === null && invoice.currency_code !== 'PLN'

  const stated = known.payment.payment_status
  // 'auto' is offered only if the invoice states a status, the same condition under which
  // `firstChoice` may pick it. Its label names that status.
  const payments: { value: PaymentChoice; label: string }[] = [
    ...(stated
      ? [
          {
            value: 'auto' as const,
            label: t('ksefInvoices.asInvoiced', { status: t(`ksefInvoices.payments.${stated}`) }),
          },
        ]
      : []),
    ...PAYMENT_STATUSES.map((value) => ({ value, label: t(`ksefInvoices.payments.${value}`) })),
  ]
  // Shown read-only under 'auto'. A stated payment date goes before the due date, and the label
  // below follows the same order.
  const due = known.payment.payment_date ?? known.payment.payment_due_date

  // Each early return leaves the entries as they are, so the user can correct them and press
  // again.
  const submit = async (thenEdit: boolean) => {
    // A rate of 0 counts as missing, just as in `grossOf`.
    if (asksForRate && !entered.rate) return setProblem({ field: 'rate', text: t('ksefInvoices.noRate') })
    // Split invoices skip the check for a single branch; their rows go through
    // `validateBranchSplits` instead, with a category required.
    if (isSplit) {
      const verdict = validateBranchSplits(splits, total ?? 0, { requireCategory: true })
      if (!verdict.valid) return setProblem({ field: 'form', text: verdict.reason })
    } else if (!branch) return setProblem({ field: 'branch', text: t('ksefInvoices.noBranch') })
    // The derived branch and category replace the stored ones, so a remembered branch outside the
    // user's reach is not sent as the invoice's branch.
    const failure = await onSubmit({ ...entered, branch, category }, thenEdit)
    if (failure) setProblem({ field: 'form', text: failure })
  }
  // Gives the text only to the field it belongs to, and otherwise false.
  const errorAt = (field: 'branch' | 'rate') => problem?.field === field && problem.text
  return (
    <>
      <div className="k-form k-booking">
        {invoice.currency_code !== 'PLN' && invoice.gross_in_currency !== null && total !== null && (
          <p className="k-help">
            {t('ksefInvoices.inZloty', {
              amount: formatKsefMoney(invoice.gross_in_currency + known.settled, invoice.currency_code),
              rate: formatRate((invoice.exchange_rate ?? entered.rate)!),
              total: formatKsefMoney(total),
            })}
          </p>
        )}
        {!isSplit && (
          <>
            <Field label={t('ksefInvoices.branch')} required error={errorAt('branch')} short>
              <Select
                placeholder={t('ksefInvoices.chooseBranch')}
                value={branch}
                onValueChange={(id) => change({ branch: id, category: null })}
                options={branches.map(({ id, name }) => ({ value: id, label: name }))}
              />
            </Field>
            <Field label={t('ksefInvoices.category')} short>
              <Select
                value={category ?? none}
                disabled={categories.length === 0}
                onValueChange={(id) => change({ category: id === none ? null : id })}
                options={[
                  { value: none, label: '—' },
                  ...categories.map(({ id, name }) => ({ value: id, label: name })),
                ]}
              />
            </Field>
          </>
        )}
        <Field label={t('ksefInvoices.payment')} short>
          <Select<PaymentChoice>
            placeholder="—"
            value={payment}
            onValueChange={(next) =>
              change({ payment: next, paymentDate: paymentDateFor(next, invoice, entered.paymentDate) })
            }
            options={payments}
          />
        </Field>
        {methodOf(payment) ? (
          <Field label={t('ksefInvoices.paymentDate')} short>
            <DateInput value={entered.paymentDate} onValueChange={(paymentDate) => change({ paymentDate })} />
          </Field>
        ) : (
          payment === 'auto' &&
          due && (
            <Field label={t(`ksefInvoices.${known.payment.payment_date ? 'paymentDate' : 'dueDate'}`)} short>
              <TextInput readOnly value={shortDay(due)} />
            </Field>
          )
        )}
        {asksForRate && (
          <Field
            label={t('ksefInvoices.rate', { currency: invoice.currency_code })}
            help={t('ksefInvoices.rateNote')}
            required
            error={errorAt('rate')}
          >
            <NumberInput decimals={4} unit="zł" value={entered.rate} onValueChange={(rate) => change({ rate })} />
          </Field>
        )}
        <div className="k-booking__more">
          <Checkbox
            label={t('ksefInvoices.split')}
            value={isSplit}
            disabled={!total}
            onValueChange={(isOn) =>
              change({
                splits: isOn
                  ? [newSplit({ branch_id: branch, category_id: category, ...withAmount(total, total!) })]
                  : [],
              })
            }
          />
          {invoice.seller_nip && (
            <Checkbox
              label={t('ksefInvoices.remember')}
              value={entered.isRemembered}
              onValueChange={(isRemembered) => change({ isRemembered })}
            />
          )}
          <Button variant="plain" onClick={onLink}>
            {t('ksefInvoices.link')}
          </Button>
        </div>
        {isSplit && (
          <BranchSplitsEditor
            splits={splits}
            onChange={(next) => change({ splits: next })}
            branches={branches}
            totalAmountGross={total ?? 0}
            defaultAttributedMonth={invoice.issue_date}
            requireCategory
          />
        )}
        {entered.isRemembered && (
          <ScopeField
            invoice={invoice}
            signals={known.signals}
            value={entered.scope}
            onValueChange={(scope) => change({ scope })}
          />
        )}
        {problem?.field === 'form' && <Alert variant="destructive">{problem.text}</Alert>}
      </div>
      {children}
      <ActionBar
        says={
          next && (
            <span className="k-soft line-clamp-1 text-sm font-normal">{t('ksefInvoices.next', { name: next })}</span>
          )
        }
      >
        {canPerformAction('expenses', 'view') && (
          <Button onClick={() => submit(true)}>{t('ksefInvoices.createAndEdit')}</Button>
        )}
        <Button variant="primary" ref={button} onClick={() => submit(false)}>
          {t('ksefInvoices.create')}
        </Button>
      </ActionBar>
    </>
  )
}
