/*
 * Shows the finances of one branch as a line with revenue, costs and profit, which opens into its
 * parts. The results are worked out from the branch and the settings for which revenue sources
 * count, then passed on to the bar and the details so that all show the same revenue. Whether the
 * card is open is its own state; expenses and wages are opened by the parent through callbacks.
 */
import { ChevronDown, ChevronUp } from 'lucide-react'
import { type CSSProperties, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Bars, Banner, cx, formatAmount } from '@/core/ui'
import {
  type BranchFinanceSummary,
  type Category,
  expenseWarning,
  type FinanceSourceSettings,
  formatRevenueShare,
  resultOf,
  revenueBySource,
} from './summary'
import './finance.css'

interface FinanceBranchCardProps {
  /**
   * The figures here are not yet a result: revenue and profit follow only once the sources are
   * applied.
   */
  branch: BranchFinanceSummary
  sources: FinanceSourceSettings
  /** the amount that fills a bar */
  largest: number
  /**
   * Gets the whole category that was clicked, while the wages callback needs no argument because
   * there is a single wages line per branch.
   */
  onExpenses: (category: Category) => void
  onSalaries: () => void
}

/**
 * A result of exactly 0 counts as no loss.
 */
const colourOf = (profit: number) => (profit < 0 ? 'text-red' : 'text-herb')

/** One branch in a line, and all that it is made of once somebody opens it. */
export function FinanceBranchCard(props: FinanceBranchCardProps) {
  const { branch, sources, largest } = props
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Depends on the sources that are switched on, so the same branch can show another revenue and
  // profit when the settings change.
  const { revenue, costs, profit } = resultOf(branch, sources)
  const Arrow = isOpen ? ChevronUp : ChevronDown
  return (
    <li className="border-t border-line last:border-b">
      <div className="k-branch">
        <button type="button" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
          {branch.branchName}
        </button>
        <Went branch={branch} revenue={revenue} profit={profit} largest={largest} />
        <p>
          <small>{t('branchFinance.revenue')}</small>
          {formatAmount(revenue)}
        </p>
        <p>
          <small>{t('branchFinance.costs')}</small>
          {formatAmount(costs)}
        </p>
        <p className={colourOf(profit)}>
          <small>{t('branchFinance.profit')}</small>
          {formatAmount(profit)}
        </p>
        <Arrow aria-hidden className="size-5 text-soft" />
      </div>
      {isOpen && <Parts {...props} revenue={revenue} />}
    </li>
  )
}

/** Wages and expenses on the same scale as the revenue. */
function Went({
  branch: { salaries, expensesTotal },
  revenue,
  profit,
  largest,
}: Pick<FinanceBranchCardProps, 'branch' | 'largest'> & { revenue: number; profit: number }) {
  // With 200000 as the largest amount, 50000 becomes 25.00%. A negative amount gives 0, since a
  // bar cannot be narrower than nothing. The largest amount is the divisor and has to be above 0.
  const width = (amount: number) => `${Math.max(0, (amount / largest) * 100).toFixed(2)}%`
  // The last part is named by the sign and sized by the absolute value: a profit of -300 becomes a
  // loss as wide as 300. The order here is the order of the pieces in the bar.
  const parts = { salaries, expenses: expensesTotal, [profit < 0 ? 'loss' : 'profit']: Math.abs(profit) }
  return (
    <span aria-hidden className="k-went" style={{ '--end': width(revenue) } as CSSProperties}>
      {Object.entries(parts).map(([part, amount]) => (
        <i key={part} data-part={part} style={{ '--share': width(amount) } as CSSProperties} />
      ))}
    </span>
  )
}

/**
 * Mounted only while the card is open. It takes the revenue from the card instead of working it
 * out again, so the sum under the sources equals the figure in the line above.
 */
function Parts({ branch, sources, revenue, onExpenses, onSalaries }: FinanceBranchCardProps & { revenue: number }) {
  const { t } = useLanguage()
  const amounts = revenueBySource(branch, sources)
  // Compares the expenses alone with the revenue, without the wages. When there is a warning, its
  // kind selects the text and its other fields fill the gaps in it.
  const warning = expenseWarning(branch.expensesTotal, revenue)
  // A share that comes back as a multiple, beginning with ×, is wrapped in a phrase saying what it
  // is a multiple of. Other shares are shown as they are.
  const share = (amount: number) => {
    const text = formatRevenueShare(amount, revenue)
    return text.startsWith('×') ? t('branchFinance.ofRevenue', { share: text }) : text
  }
  const line = 'flex min-h-entry items-center justify-between gap-4'
  const sum = cx(line, 'border-t border-line font-bold')
  const small = 'text-xs font-normal text-soft'
  // Keeps a fixed order and drops the sources that are switched off. The literal types are needed
  // because each name becomes part of a text key and an index into the amounts.
  const sourceNames = (['dr', 'inv', 'pos'] as const).filter((source) => sources[source])
  return (
    <div className="pb-6">
      <div className="grid gap-x-16 gap-y-6 py-2 text-sm md:grid-cols-[minmax(0,1fr)_minmax(0,1.6fr)]">
        <div className="grid content-start gap-5">
          <section>
            <h3 className="text-sm">{t('branchFinance.revenue')}</h3>
            {sourceNames.map((source) => (
              <p key={source} className={line}>
                <span>{t(`branchFinance.${source}`)}</span>
                <span>{formatAmount(amounts[source])}</span>
              </p>
            ))}
            <p className={sum}>
              <span>{t('branchFinance.sum')}</span>
              <span>{formatAmount(revenue)}</span>
            </p>
          </section>
          <section>
            <h3 className="text-sm">{t('branchFinance.salaries')}</h3>
            <button type="button" className={cx(line, 'w-full text-left')} onClick={onSalaries}>
              <span className="underline decoration-edge underline-offset-[0.2em]">{t('branchFinance.wages')}</span>
              <span>
                {formatAmount(branch.salaries)} <small className={small}>({share(branch.salaries)})</small>
              </span>
            </button>
          </section>
        </div>
        <section>
          <h3 className="text-sm">{t('branchFinance.expenses')}</h3>
          {branch.expensesByCategory.length > 0 ? (
            <Bars
              aria-label={t('branchFinance.expenses')}
              rows={branch.expensesByCategory.map((category) => ({
                key: category.key,
                label: category.name,
                value: category.total,
                text: (
                  <>
                    {formatAmount(category.total)} <small className={small}>({share(category.total)})</small>
                  </>
                ),
                // Binds the row to its own category, as the bar list knows only labels and values.
                onOpen: () => onExpenses(category),
              }))}
            />
          ) : (
            <p className="text-soft">{t('branchFinance.noExpenses')}</p>
          )}
          <p className={sum}>
            <span>{t('branchFinance.sum')}</span>
            <span>
              {formatAmount(branch.expensesTotal)}{' '}
              <small className={small}>({formatRevenueShare(branch.expensesTotal, revenue)})</small>
            </span>
          </p>
        </section>
      </div>
      {warning && (
        <Banner tone="wait">
          {t(`branchFinance.warning.${warning.kind}`, warning)}
          {t('branchFinance.warning.check')}
        </Banner>
      )}
    </div>
  )
}
