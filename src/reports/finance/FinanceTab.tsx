/*
 * Turns the chosen months, branches and sources into one profit figure, an account of costs and a
 * card for each shown branch. The choices live in the `finance` object that the caller passes in:
 * the month selects write to it here, the checkboxes through `FinanceFilters`. New months change
 * the query key and so lead to another read, while ticking a branch or a source only makes
 * `Result` count again from summaries already loaded. `Result` itself holds which detail dialog is
 * open.
 */
import { ArrowRight } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday, monthAfter, writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Account,
  EmptyState,
  formatAmount,
  formatWhole,
  Legend,
  Loaded,
  PageTools,
  Section,
  Select,
  SkeletonLines,
  Stat,
} from '@/core/ui'
import { WithBranches } from '../page/WithBranches'
import { BranchSalaryDetailsDialog } from './details/BranchSalaryDetailsDialog'
import { BranchExpenseDetailsDialog } from './details/BranchExpenseDetailsDialog'
import { FinanceBranchCard } from './FinanceBranchCard'
import { FinanceFilters } from './FinanceFilters'
import { type BranchFinanceSummary, type Category, formatRevenueShare, resultOf, totalOf } from './summary'
import type { FinanceChoice } from './useFinanceChoice'

const MONTHS = 24

/** What is left of the revenue once wages and expenses are paid, in all and in each branch. */
export default function FinanceTab({ finance }: { finance: FinanceChoice }) {
  const { t, locale } = useLanguage()
  const { months, place, summary } = finance
  // Newest first, counted back from the current month in Poland, which is itself included: in
  // 2027-03 the list runs from 2027-03 down to 2025-04. The slice cuts the day off, leaving the
  // year and month that the state and the queries use.
  const list = Array.from({ length: MONTHS }, (_, back) => monthAfter(getPolishToday().slice(0, 7), -back))
  // The value stays the bare year and month, which `setFrom` and `setTo` store as it is; only the
  // label depends on the language. Such strings sort by date, so the second select can drop months
  // before `months.from` with a plain comparison.
  const options = (shown: string[]) =>
    shown.map((value) => ({ value, label: writeMonth(value, locale, { within: true }) }))
  // Shared by two cases: `WithBranches` gets it as its empty view, and it also stands in when the
  // read succeeds but brings no summaries.
  const empty = <EmptyState title={t('branchFinance.none')} />
  // The filters stand outside `Loaded`, so they don't depend on the state of the summary query.
  // The first select offers the whole list, even months after `months.to`, because `setFrom` moves
  // the end along with it.
  return (
    <>
      <PageTools
        when={
          <div className="flex items-center gap-2">
            <Select
              aria-label={t('branchFinance.from')}
              options={options(list)}
              value={months.from}
              onValueChange={finance.setFrom}
            />
            <ArrowRight aria-hidden className="size-5 shrink-0" />
            <Select
              aria-label={t('branchFinance.to')}
              options={options(list.filter((month) => month >= months.from))}
              value={months.to}
              onValueChange={finance.setTo}
            />
          </div>
        }
      />
      <WithBranches place={place} empty={empty}>
        <FinanceFilters finance={finance} />
        <Loaded from={summary} skeleton={<SkeletonLines lines={8} />}>
          {(summaries) => (summaries.length > 0 ? <Result finance={finance} summaries={summaries} /> : empty)}
        </Loaded>
      </WithBranches>
    </>
  )
}

/**
 * Gets a list with at least one summary, since the caller shows the empty view otherwise. The
 * selection may still leave none of them to show.
 */
function Result({ finance, summaries }: { finance: FinanceChoice; summaries: BranchFinanceSummary[] }) {
  const { t } = useLanguage()
  const { sources, selection } = finance
  // One state drives both dialogs, so they can't be open together: a branch with a category opens
  // its expenses, a branch with a null category its salaries, and null closes either.
  const [opened, open] = useState<{ branch: BranchFinanceSummary; category: Category | null } | null>(null)
  // Can be empty even with a selection, as a ticked active branch may have no summary for these
  // months. The totals are then zero, and the 1 in `largest` keeps the scale of the bars above
  // zero.
  const shown = selection ? summaries.filter(({ branchId }) => selection.includes(branchId)) : summaries
  // Branches are added up before the sources are applied, so the till overlap comes off the sum:
  // reports of 1000 and 600 with 900 and 500 sold at the till leave 1600 − 1400 = 200 when `pos`
  // counts.
  const total = resultOf(totalOf(shown), sources)
  // Measured against the revenue of the ticked sources, so a share moves when a source is switched
  // although the cost stays the same. Without positive revenue it is a dash.
  const share = (amount: number) => formatRevenueShare(amount, total.revenue)
  // the longest bar is the largest revenue or cost of a branch
  const largest = Math.max(
    ...shown.map((branch) => resultOf(branch, sources)).flatMap((one) => [one.revenue, one.costs]),
    1,
  )
  // Costs are negated only for display, so that the account reads as deductions; in `total` they
  // keep their own sign. `largest` goes to every card to give their bars one common scale.
  return (
    <>
      <div className="grid items-start gap-x-14 gap-y-6 lg:grid-cols-[minmax(0,1.55fr)_minmax(0,1fr)]">
        <Stat
          hero
          tone={total.profit < 0 ? 'wrong' : undefined}
          label={t('branchFinance.profit')}
          value={formatWhole(total.profit)}
          unit="zł"
        />
        <Account
          lines={[
            { label: t('branchFinance.revenue'), value: <b>{formatAmount(total.revenue)}</b> },
            {
              label: (
                <>
                  {t('branchFinance.salaries')} <span className="text-soft">({share(total.salaries)})</span>
                </>
              ),
              value: formatAmount(-total.salaries),
            },
            {
              label: (
                <>
                  {t('branchFinance.expenses')} <span className="text-soft">({share(total.expensesTotal)})</span>
                </>
              ),
              value: formatAmount(-total.expensesTotal),
            },
            { label: t('branchFinance.costs'), value: formatAmount(-total.costs), result: true },
          ]}
        />
      </div>
      <Section
        title={
          <>
            {t('branchFinance.byBranch')}
            {selection && (
              <small className="text-sm font-normal text-soft">
                {' '}
                {t('branchFinance.shown', { shown: shown.length, all: summaries.length })}
              </small>
            )}
          </>
        }
        className="mt-8"
      >
        <div className="pb-3 sm:-mt-9 sm:flex sm:justify-end">
          <Legend
            marks={[
              { colour: 'var(--color-edge)', label: t('branchFinance.salaries') },
              { colour: 'var(--color-well-deep)', label: t('branchFinance.expenses') },
              { colour: 'var(--color-herb)', label: t('branchFinance.profit') },
              { colour: 'var(--color-red)', label: t('branchFinance.loss') },
            ]}
          />
        </div>
        <ul>
          {shown.map((branch) => (
            <FinanceBranchCard
              key={branch.branchId}
              {...{ branch, sources, largest }}
              onExpenses={(category) => open({ branch, category })}
              onSalaries={() => open({ branch, category: null })}
            />
          ))}
        </ul>
      </Section>
      <BranchExpenseDetailsDialog
        target={opened?.category ? { branch: opened.branch, category: opened.category } : null}
        months={finance.months}
        onClose={() => open(null)}
      />
      <BranchSalaryDetailsDialog
        target={opened && !opened.category ? opened.branch : null}
        months={finance.months}
        onClose={() => open(null)}
      />
    </>
  )
}
