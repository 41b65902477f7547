/*
 * Edits how an expense is divided into rows by branch and, if wanted, by category and month. The
 * rows belong to the caller: each edit builds a new array, mostly with the helpers from `splits`,
 * and hands it to `onChange`, and the result comes back as `splits`. Only the switch for months is
 * kept here. Amount and percentage are two ways to enter the same share, and the line below the
 * rows compares their sum with the total.
 */
import { useEffect, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Checkbox,
  cx,
  formatAmount,
  formatSigned,
  Ledger,
  type LedgerColumn,
  MoneyInput,
  MonthInput,
  NumberInput,
  Select,
} from '@/core/ui'
import {
  type BranchSplit,
  differenceOf,
  evenly,
  fillCategories,
  moveSplit,
  newSplit,
  percentageOf,
  settleLast,
  sumOf,
  withAmount,
  withPercentage,
} from './splits'
import './splits.css'
import { useSplitCategories } from './useSplitCategories'

interface Props {
  splits: BranchSplit[]
  /**
   * Best a stable function: the effect below depends on it and runs again whenever it is a new
   * one.
   */
  onChange: (splits: BranchSplit[]) => void
  branches: { id: string; name: string }[]
  /** What is divided; below zero for a correction. */
  totalAmountGross: number
  /** A day of the month that rows get when they are spread over months. */
  defaultAttributedMonth?: string | null
  /**
   * Adds the category column, fills categories in through the effect, and holds back a new row
   * until the last one is complete.
   */
  requireCategory?: boolean
}

/** Divides an expense among branches, and among months where that is wanted. */
export function BranchSplitsEditor({
  splits,
  onChange,
  branches,
  totalAmountGross: total,
  defaultAttributedMonth,
  requireCategory = false,
}: Props) {
  const { t } = useLanguage()
  // Read from the rows only at the start; afterwards the checkbox alone decides, even if each
  // month is cleared by hand.
  const [isByMonth, setByMonth] = useState(() => splits.some(({ attributed_month }) => attributed_month))
  const categories = useSplitCategories(splits, requireCategory)

  useEffect(() => {
    // Null means nothing to do. With no rows a first one is put in; its arrival runs the effect
    // again, now for the categories. Each new array brings the effect back, so `fillCategories`
    // has to return nothing once there is no more to fill, or this would go round without end.
    const next = splits.length === 0 ? [newSplit()] : requireCategory ? fillCategories(splits, categories) : null
    if (next) onChange(next)
  }, [splits, categories, requireCategory, onChange])

  // Finds the row by identity, so `split` must be an object out of the current `splits`; an
  // outdated one changes nothing.
  const change = (split: BranchSplit, changes: Partial<BranchSplit>) =>
    onChange(splits.map((one) => (one === split ? { ...one, ...changes } : one)))
  const spreadOverMonths = (isOn: boolean) => {
    setByMonth(isOn)
    // Keeps year and month of the given day and sets the first of that month. Rows that already
    // have a month keep it; switching off clears the month of every row.
    const month = isOn && defaultAttributedMonth ? `${defaultAttributedMonth.slice(0, 7)}-01` : null
    onChange(splits.map((split) => ({ ...split, attributed_month: isOn ? (split.attributed_month ?? month) : null })))
  }
  const nameOf = (id: string | null) => branches.find((branch) => branch.id === id)?.name
  // Categories are kept by branch. Where there are none for a row, the empty list disables its
  // field.
  const categoriesOf = ({ branch_id }: BranchSplit) => categories[branch_id ?? ''] ?? []

  const columns: LedgerColumn<BranchSplit>[] = [
    {
      key: 'branch',
      head: t('branchSplits.branch'),
      // Not through `change`: which categories can be chosen depends on the branch, so `moveSplit`
      // gets them as well and returns the whole list.
      cell: (split) => (
        <Select
          aria-label={t('branchSplits.branch')}
          placeholder={t('branchSplits.chooseBranch')}
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={split.branch_id}
          onValueChange={(branch) => onChange(moveSplit(splits, split, branch, categories))}
        />
      ),
    },
    ...(requireCategory
      ? [
          {
            key: 'category',
            head: t('branchSplits.category'),
            // Tinted only when the branch is chosen and the category still missing; before that
            // there is nothing to pick from.
            cell: (split: BranchSplit) => (
              <Select
                aria-label={t('branchSplits.category')}
                placeholder={split.branch_id ? t('branchSplits.category') : '—'}
                className={cx(split.branch_id && !split.category_id && 'bg-amber-tint!')}
                disabled={categoriesOf(split).length === 0}
                options={categoriesOf(split).map(({ id, name }) => ({ value: id, label: name }))}
                value={split.category_id}
                onValueChange={(category_id) => change(split, { category_id })}
              />
            ),
          },
        ]
      : []),
    {
      key: 'amount',
      head: t('branchSplits.amount'),
      money: true,
      width: '7rem',
      // A minus can be typed only when the total itself is below zero, as for a correction.
      cell: (split) => (
        <MoneyInput
          aria-label={t('branchSplits.amount')}
          placeholder="0,00"
          negative={total < 0}
          value={split.amount_gross}
          onValueChange={(amount) => change(split, withAmount(amount, total))}
        />
      ),
    },
    {
      key: 'percentage',
      head: '%',
      money: true,
      width: '4.5rem',
      // Typed values are capped before they are turned into a share: 130 counts as 100, and an
      // emptied field as 0.
      cell: (split) => (
        <NumberInput
          aria-label="%"
          placeholder="%"
          value={percentageOf(split, total)}
          onValueChange={(percentage) => change(split, withPercentage(Math.min(percentage ?? 0, 100), total))}
        />
      ),
    },
    ...(isByMonth
      ? [
          {
            key: 'month',
            head: t('branchSplits.month'),
            width: '7rem',
            // The field works with year and month, the row with the first day of that month.
            // Clearing gives null, which `&&` passes on without adding a day to it.
            cell: (split: BranchSplit) => (
              <MonthInput
                brief
                clearable
                aria-label={t('branchSplits.month')}
                value={split.attributed_month?.slice(0, 7) ?? null}
                onValueChange={(month) => change(split, { attributed_month: month && `${month}-01` })}
              />
            ),
          },
        ]
      : []),
  ]
  // Without required categories nothing stands in the way of another row; with them the last one
  // needs both branch and category.
  const last = splits.at(-1)
  // At zero both the warning tone and the button vanish; otherwise the button has `settleLast`
  // bring the last row into line with the total.
  const difference = differenceOf(splits, total)
  // The only row cannot be removed, since the effect would put an empty one in its place at once.
  // A row without a known branch is titled by its position, counted from 1.
  return (
    <section aria-label={t('branchSplits.title')}>
      <Ledger
        aria-label={t('branchSplits.title')}
        lines={splits}
        columns={columns}
        paper={(split) => ({
          title: nameOf(split.branch_id) ?? t('branchSplits.row', { n: splits.indexOf(split) + 1 }),
          sum: split.amount_gross ?? 0,
          note:
            categoriesOf(split).find(({ id }) => id === split.category_id)?.name ??
            (requireCategory && <span className="text-amber">{t('branchSplits.chooseCategory')}</span>),
        })}
        addLabel={t('branchSplits.addRow')}
        onAdd={() => onChange([...splits, newSplit()])}
        whyNotAdd={requireCategory && !(last?.branch_id && last.category_id) && t('branchSplits.finishLast')}
        onRemove={splits.length > 1 ? (split) => onChange(splits.filter((one) => one !== split)) : undefined}
        tools={
          <Button variant="plain" title={t('branchSplits.evenlyAll')} onClick={() => onChange(evenly(splits, total))}>
            = {t('branchSplits.evenly')}
          </Button>
        }
      />
      <output className="k-split-sum" data-tone={difference === 0 ? undefined : 'wait'}>
        <span>{t('branchSplits.sum')}</span>
        <b>
          {formatAmount(sumOf(splits))} / {formatAmount(total)} zł
        </b>
        {difference !== 0 && (
          <Button onClick={() => onChange(settleLast(splits, total))}>
            {t('branchSplits.addToLast', { difference: formatSigned(difference) })}
          </Button>
        )}
      </output>
      <Checkbox label={t('branchSplits.byMonth')} value={isByMonth} onValueChange={spreadOverMonths} />
    </section>
  )
}
