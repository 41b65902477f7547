/*
 * Describes one branch's day below the table: takings, cost and profit of the goods whose cost is
 * known, the takings without a known cost, and sales on the compared dates. The figures arrive
 * ready in the branch's day; what is decided here is which blocks appear and in which colour.
 * Costs and earlier sales are independent, so either can be shown without the other.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { cx, formatAmount, Pairs, Section } from '@/core/ui'
import { formatPercent, formatShare } from '../shared/percent'
import { type BranchDay, type DaySales, foodCostTone } from './branchDays'
import { comparedDays } from './comparedDays'
import { soldBy } from './useDailySales'

/**
 * Colours for the tones that food cost can be given; where there is no tone, the share is written
 * in green.
 */
const tones = { wait: 'text-amber', wrong: 'text-red' }

/** What is left of a branch's takings once its goods are paid, and what it sold on that date in the years before. */
export function BranchCosts({
  day,
  branch,
  earlier,
}: {
  day: string
  branch: BranchDay
  /**
   * Undefined as long as there are no earlier sales to show, which leaves out the comparison. An
   * empty list still shows it.
   */
  earlier: readonly DaySales[] | undefined
}) {
  const { t } = useLanguage()
  const { totalCostBrutto, revenueWithCost, revenueWithoutCost, knownProfit, foodCost } = branch
  const tone = foodCostTone(foodCost)
  const revenue = (share: number) => (
    <>
      {t('dailySales.revenue')} ({formatShare(share)})
    </>
  )
  // A total cost of zero counts as unknown and not as free goods, since it would otherwise present
  // the whole takings as profit.
  const isKnown = totalCostBrutto > 0
  // With neither costs nor earlier sales there would be a title above nothing.
  if (!isKnown && !earlier) return null
  return (
    <Section title={branch.branchName} className="mt-7">
      <div className="grid gap-x-12 gap-y-4 border-t border-line pt-3 sm:grid-cols-2">
        {isKnown && (
          <section>
            <h3 className="text-sm">{t('dailySales.known')}</h3>
            <Pairs
              pairs={[
                [revenue(branch.knownShare), formatAmount(revenueWithCost)],
                [t('dailySales.cost'), formatAmount(-totalCostBrutto)],
                [
                  t('dailySales.knownProfit'),
                  <span key="profit" className={knownProfit < 0 ? 'text-red' : 'text-herb'}>
                    {formatAmount(knownProfit)}
                  </span>,
                ],
                [
                  t('dailySales.knownFoodCost'),
                  <span key="share" className={tone ? tones[tone] : 'text-herb'}>
                    {formatPercent(foodCost)}
                  </span>,
                ],
              ]}
            />
          </section>
        )}
        <section>
          {isKnown && revenueWithoutCost > 0 && (
            <>
              <h3 className="text-sm">{t('dailySales.unknown')}</h3>
              <Pairs pairs={[[revenue(branch.unknownShare), formatAmount(revenueWithoutCost)]]} />
            </>
          )}
          {earlier && (
            <Pairs
              className={cx(isKnown && revenueWithoutCost > 0 && 'mt-2 border-t border-line pt-1')}
              pairs={comparedDays(day).map((date) => [
                shortDay(date),
                formatAmount(soldBy(earlier, branch.branchId, date)),
              ])}
            />
          )}
        </section>
      </div>
    </Section>
  )
}
