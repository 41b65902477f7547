/*
 * Draws the sales of each hour as bars, with the average marked and key figures below. Loading and
 * empty data are dealt with first; after that `hourlyFigures` works on the same rows as the bars.
 * `showStats` switches the highlighted peak, the mark and the figures together.
 */
import { useLanguage } from '@/core/texts'
import { Bars, Pairs, Skeleton } from '@/core/ui'
import { hourlyFigures, type HourlyRow } from './hourlyRows'

export interface HourlyBarChartProps {
  /**
   * Shown in the order given, without sorting; of equal busiest hours the first in this order is
   * the peak.
   */
  data: readonly HourlyRow[]
  isLoading: boolean
  /** the busiest hour and others, below the bars */
  showStats?: boolean
  formatCurrency: (amount: number) => string
}

/** How takings spread over the hours of the day. */
export function HourlyBarChart({ data, isLoading, showStats = true, formatCurrency }: HourlyBarChartProps) {
  const { t } = useLanguage()
  if (isLoading) return <Skeleton className="h-[300px]" />
  if (data.length === 0) return <p className="k-soft grid h-[200px] place-items-center">{t('hourlySales.none')}</p>
  // Hours without sales do not lower the average: 100, 250 and 0 give 350 / 2 = 175.
  const { peak, activeHours, average } = hourlyFigures(data)
  return (
    <div className="grid gap-3">
      <Bars
        aria-label={t('hourlySales.name')}
        rows={data.map(({ hour, hourLabel, amount }) => ({
          label: hourLabel,
          value: amount,
          text: formatCurrency(amount),
          now: true,
          top: showStats && hour === peak?.hour,
        }))}
        mark={showStats && activeHours > 1 ? { value: average, label: t('hourlySales.average') } : undefined}
      />
      {showStats && (
        <Pairs
          pairs={[
            [t('hourlySales.peak'), peak?.hourLabel || '—'],
            [t('hourlySales.peakAmount'), formatCurrency(peak?.amount ?? 0)],
            // otherwise it stands at the line through the bars
            activeHours <= 1 && [t('hourlySales.average'), formatCurrency(average)],
            [t('hourlySales.active'), activeHours],
          ]}
        />
      )}
    </div>
  )
}
