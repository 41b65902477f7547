/*
 * Supplies the pieces from which the statistics of employees are put together: an average, a name
 * with its marks, the tools above the list and the spread of ratings. None of them keeps state.
 * Filter and order come in as props and go back through callbacks, so the component that lists the
 * employees stays their owner. Who is awarded, how an average is graded and how the order turns is
 * decided in employees.
 */
import { ArrowDown, ArrowUp, Award } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, Bars, Button, Strip } from '@/core/ui'
import { below, gradeOf, isAwarded, type Order, reorder } from './employees'
import { writePlaces } from './figures'
import type { EmployeeReviewSummary, EmployeeStatistics } from './useReviewStatistics'

/**
 * The grade is taken from the exact value and the text from the one written to so many places, so
 * two averages that read the same can still be graded differently.
 */
export const Average = ({ value, places = 2 }: { value: number; places?: number }) => (
  <b className="k-rate" data-rate={gradeOf(value)}>
    ★ {writePlaces(value, places)}
  </b>
)

/** The name, and what sets somebody apart. */
export function EmployeeName({ employee }: { employee: EmployeeReviewSummary }) {
  const { t } = useLanguage()
  return (
    <span className="k-shift-name">
      <b>{employee.name}</b>
      {isAwarded(employee) && (
        <span title={t('googleReviews.reports.award')}>
          <Award aria-hidden />
          <span className="k-sr">{t('googleReviews.reports.award')}</span>
        </span>
      )}
      {!employee.isActive && <Badge>{t('googleReviews.reports.inactive')}</Badge>}
    </span>
  )
}

/** Who is listed, and in which order. */
export function EmployeeTools({
  found,
  showsAll,
  onShowAll,
  order,
  onOrder,
  labels,
}: {
  /**
   * Supplies the two counts in the labels: the active employees and everybody.
   */
  found: EmployeeStatistics
  /**
   * Translated to 'all' or 'active' for the strip, and back to a boolean when another option is
   * chosen.
   */
  showsAll: boolean
  onShowAll: (all: boolean) => void
  order: Order
  onOrder: (order: Order) => void
  /**
   * Keyed by the criteria of Order, so the compiler asks for a label for each of them.
   */
  labels: Record<Order['by'], string>
}) {
  const { t } = useLanguage()
  const options = [{ value: 'active', label: t('googleReviews.reports.active', { count: found.active }) }]
  // With 5 active of 5 in total, a second option would list the same people, so it is offered from
  // the first inactive employee on.
  if (found.all > found.active)
    options.push({ value: 'all', label: t('googleReviews.reports.everybody', { count: found.all }) })
  return (
    <div className="k-report-tools">
      <Strip
        aria-label={t('googleReviews.reports.employees')}
        options={options}
        value={showsAll ? 'all' : 'active'}
        onValueChange={(value) => onShowAll(value === 'all')}
      />
      <span className="ml-auto flex gap-2">
        {(['rating', 'count'] as const).map((by) => (
          <Button
            key={by}
            variant="plain"
            aria-pressed={order.by === by}
            icon={order.by === by ? (order.rising ? ArrowUp : ArrowDown) : undefined}
            onClick={() => onOrder(reorder(order, by))}
          >
            {labels[by]}
          </Button>
        ))}
      </span>
    </div>
  )
}

/** What the average is made of, and what gives it away. */
export function EmployeeRatings({ employee, shares = false }: { employee: EmployeeReviewSummary; shares?: boolean }) {
  const { t, count } = useLanguage()
  // The first entry of ratingCounts belongs to one star, hence index + 1 in the label; the rows
  // are then turned round to begin with the highest. One and two stars are marked as wrong if
  // anybody gave them. With shares, 3 of 8 reviews read as 3 (38%), as 37.5 is rounded up. Each
  // share is rounded by itself, so they need not add up to 100.
  const { ratingCounts, totalReviews } = employee
  // The row of EmployeeReviewStats turns to the wrong tone by the same test, below with 4 being
  // above zero. Change both together, or the row and this warning will disagree.
  const low = below(employee, 4)
  return (
    <>
      <Bars
        aria-label={t('googleReviews.ratingDistribution')}
        rows={ratingCounts
          .map((value, index) => ({
            label: `${index + 1} ★`,
            value,
            tone: index < 2 && value > 0 ? ('wrong' as const) : undefined,
            text: shares ? `${value} (${Math.round((100 * value) / totalReviews)}%)` : value,
          }))
          .toReversed()}
      />
      {low > 0 && (
        <p className="text-red text-sm font-medium">
          {t('googleReviews.reports.low', { reviews: count(low, 'googleReviews.reviewCount') })}
        </p>
      )}
    </>
  )
}
