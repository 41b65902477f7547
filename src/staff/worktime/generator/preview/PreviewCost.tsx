/*
 * Shows fixed pay, left out when nobody has it, apart from pay by the hour, which follows the
 * planned hours and is marked as approximate. Without a cost only the heading and a notice remain.
 */
import { useLanguage } from '@/core/texts'
import { formatWhole } from '@/core/ui'
import type { Preview } from '../buildGeneratorPreview'

/** What the plan costs, as far as it depends on the plan. */
export function PreviewCost({ cost }: Pick<Preview, 'cost'>) {
  const { t } = useLanguage()
  if (!cost)
    return (
      <>
        <h3>{t('autoGenerator.cost.title')}</h3>
        <p className="k-soft">{t('autoGenerator.cost.hidden')}</p>
      </>
    )
  // Those with a missing rate are among hourlyCount but add nothing to variableCost, so the sum is
  // too low by their pay; the line near the end tells how many they are.
  const { variableCost, hourlyCount, fixedCost, monthlyCount, missingRate } = cost
  return (
    <>
      <h3>{t('autoGenerator.cost.title')}</h3>
      {monthlyCount > 0 && (
        <p className="k-draft__fixed">
          <span>{t('autoGenerator.cost.fixed', { count: monthlyCount })}</span>
          <span>{formatWhole(fixedCost)} zł</span>
        </p>
      )}
      <p className="k-sum">
        <span>
          {t('autoGenerator.cost.variable')}
          <br />({t('autoGenerator.cost.hourly')}
          {hourlyCount > 0 && ` · ${hourlyCount}`})
        </span>
        <span>
          ~{formatWhole(variableCost)}
          <small> zł</small>
        </span>
      </p>
      {missingRate > 0 && <p>{t('autoGenerator.cost.missingRate', { count: missingRate })}</p>}
      <p className="k-soft">{t('autoGenerator.cost.note')}</p>
    </>
  )
}
