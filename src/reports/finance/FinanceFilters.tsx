/*
 * Draws one group of checkboxes for branches and one for sources of revenue, and keeps no state of
 * its own. A tick goes to the `finance` object, whose next value redraws the boxes and the amounts
 * beside the sources. Boxes and button stay disabled until `isSettled`, because `save` drops a
 * change made before the stored choice has arrived.
 */
import { useLanguage } from '@/core/texts'
import { Button, Checkbox, formatAmount } from '@/core/ui'
import { type FinanceSourceSettings, revenueBySource, totalOf } from './summary'
import type { FinanceChoice } from './useFinanceChoice'

/**
 * Sets the order of the boxes; each key also picks the text, the amount and the setting of its
 * source.
 */
const SOURCES: (keyof FinanceSourceSettings)[] = ['dr', 'inv', 'pos']

/** Which branches and sources of revenue the report counts. */
export function FinanceFilters({ finance }: { finance: FinanceChoice }) {
  const { t } = useLanguage()
  const { branches, selection, sources, isSettled } = finance
  // A null selection lets all summaries through, just as it ticks all branches below. Before the
  // data arrives this is undefined, and the labels show no amounts.
  const summaries = finance.summary.data?.filter(({ branchId }) => !selection || selection.includes(branchId))
  // An unticked source keeps its amount, yet ticking `pos` changes that of `dr`: reports of 1000
  // with 900 sold at the till go from 1000 to 100.
  const amounts = summaries && revenueBySource(totalOf(summaries), sources)
  return (
    <div className="mt-2 mb-7 flex flex-wrap gap-x-12 gap-y-3">
      <section>
        <h2 className="flex min-h-entry items-center text-sm">
          {t('branchFinance.branches')}
          <Button
            variant="plain"
            className="-my-2 ml-1 px-2 text-sm text-herb"
            disabled={!isSettled}
            onClick={finance.showAll}
          >
            {t(selection ? 'branchFinance.chooseAll' : 'branchFinance.allChosen')}
          </Button>
        </h2>
        <div className="flex flex-wrap gap-x-6 text-sm">
          {branches.map(({ id, name }) => (
            <Checkbox
              key={id}
              label={name}
              disabled={!isSettled}
              value={!selection || selection.includes(id)}
              onValueChange={() => finance.toggleBranch(id)}
            />
          ))}
        </div>
      </section>
      <section>
        <h2 className="flex min-h-entry items-center text-sm">{t('branchFinance.sources')}</h2>
        <div className="flex flex-wrap gap-x-6 text-sm">
          {SOURCES.map((source) => (
            <Checkbox
              key={source}
              label={
                <>
                  {t(`branchFinance.${source}`)}{' '}
                  {amounts && <span className="text-soft">{formatAmount(amounts[source])}</span>}
                </>
              }
              disabled={!isSettled}
              value={sources[source]}
              onValueChange={(isOn) => finance.switchSource(source, isOn)}
            />
          ))}
        </div>
        {sources.dr && sources.pos && <p className="text-xs text-soft">{t('branchFinance.beyondPos')}</p>}
      </section>
    </div>
  )
}
