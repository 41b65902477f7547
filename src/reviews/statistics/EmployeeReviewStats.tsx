/*
 * Lists the employees of a connection with their averages, and unfolds the ratings and reviews of
 * each. The statistics come from one query for the connection and the days. Filter and order are
 * kept here and applied while rendering, so changing them needs no new request. EmployeeTools
 * shows and changes both.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { type Days, EmptyState, Loaded, More } from '@/core/ui'
import { below, firstOrder, inOrder } from './employees'
import { EmployeeName, EmployeeRatings, EmployeeTools, Average } from './EmployeeParts'
import { EmployeeReviews } from './EmployeeReviews'
import { useEmployeeStatistics } from './useReviewStatistics'

/** Whose shifts guests liked, and whose they did not. */
export function EmployeeReviewStats({ credentialsId, days }: { credentialsId: string; days: Days | null }) {
  const { t, count } = useLanguage()
  // Both arguments are handed on to EmployeeReviews as well, so an opened employee's reviews are
  // asked for with the same connection and days as the figures above them.
  const found = useEmployeeStatistics(credentialsId, days)
  // Starts with the active employees. Inactive ones join the list when this is true, in a softer
  // style.
  const [showsAll, setShowsAll] = useState(false)
  const [order, setOrder] = useState(firstOrder)
  // No reviews at all gives the empty state; reviews without any employee give nothing, since
  // there is nobody to list. Employees are filtered first and then put in order. The tone takes
  // the first test that holds: with below(employee, 4) at 0 and below(employee, 5) at 4, a row
  // gets 'wait', whereas a single one under the first test makes it 'wrong'.
  return (
    <Loaded from={found}>
      {(statistics) =>
        statistics.reviews === 0 ? (
          <EmptyState title={t('googleReviews.reports.nothing')} />
        ) : statistics.all === 0 ? null : (
          <>
            <EmployeeTools
              found={statistics}
              showsAll={showsAll}
              onShowAll={setShowsAll}
              order={order}
              onOrder={setOrder}
              labels={{ rating: t('googleReviews.reports.rating'), count: t('googleReviews.reports.reviewNumber') }}
            />
            <div className="k-shifts">
              {inOrder(
                statistics.employees.filter(({ isActive }) => isActive || showsAll),
                order,
              ).map((employee) => (
                <More
                  key={employee.id}
                  late
                  group="employee-reviews"
                  className={employee.isActive ? undefined : 'k-soft'}
                  tone={below(employee, 4) > 0 ? 'wrong' : below(employee, 5) > 3 ? 'wait' : undefined}
                  title={<EmployeeName employee={employee} />}
                  note={
                    <>
                      {count(employee.totalReviews, 'googleReviews.reviewCount')} <Average value={employee.avgRating} />
                    </>
                  }
                >
                  <EmployeeRatings employee={employee} />
                  <EmployeeReviews credentialsId={credentialsId} days={days} employee={employee} />
                </More>
              ))}
            </div>
          </>
        )
      }
    </Loaded>
  )
}
