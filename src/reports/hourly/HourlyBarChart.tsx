/*
 * Draws takings by hour as plain HTML bars, with key figures below them if wanted. Loading and
 * empty data are dealt with first, so the bars and the figures have at least one row to work on.
 * The width of a bar is the percentage its row brings along, and amounts are written by the
 * caller's formatCurrency.
 */
import { Skeleton, Stat } from '@/core/ui'
import { hourlyFigures, type HourlyRow } from './hourlyRows'

/**
 * There may be no peak: its hour then becomes a dash and its amount 0.
 */
function Figures({ data, formatCurrency }: Pick<HourlyBarChartProps, 'data' | 'formatCurrency'>) {
  const { peak, activeHours, average } = hourlyFigures(data)
  return (
    <div className="grid grid-cols-2 gap-4 border-t border-line pt-4 md:grid-cols-4">
      <Stat label="Godzina szczytu" value={peak?.hourLabel || '—'} />
      <Stat label="Utarg w szczycie" value={formatCurrency(peak?.amount ?? 0)} />
      <Stat label="Średnia na godzinę" value={formatCurrency(average)} />
      <Stat label="Aktywne godziny" value={activeHours} />
    </div>
  )
}

export interface HourlyBarChartProps {
  data: readonly HourlyRow[]
  isLoading: boolean
  /** the busiest hour and others, below the bars */
  showStats?: boolean
  formatCurrency: (amount: number) => string
}

/** How takings spread over the hours of the day. */
export function HourlyBarChart({ data, isLoading, showStats = true, formatCurrency }: HourlyBarChartProps) {
  // This comes before the check for no rows, or a list still being read would be announced as
  // having no data.
  if (isLoading) return <Skeleton className="h-[300px]" />
  if (data.length === 0) return <p className="k-soft grid h-[200px] place-items-center">Brak danych do wyświetlenia</p>
  // A percentage below 0 is drawn as 0%, because CSS drops a negative width; one above 100 is cut
  // off by the overflow-hidden track.
  return (
    <div className="grid gap-4">
      <ol className="grid gap-1.5 text-sm tabular-nums">
        {data.map(({ hour, hourLabel, amount, percentage }) => (
          <li key={hour} className="grid grid-cols-[3rem_1fr_7rem] items-center gap-3">
            <span className="k-soft">{hourLabel}</span>
            <span className="h-4 overflow-hidden rounded-sm bg-well">
              <span className="block h-full bg-herb" style={{ width: `${Math.max(percentage, 0)}%` }} />
            </span>
            <span className="text-right">{formatCurrency(amount)}</span>
          </li>
        ))}
      </ol>
      {showStats && <Figures data={data} formatCurrency={formatCurrency} />}
    </div>
  )
}
