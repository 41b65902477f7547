/*
 * Ranks employees by the reviews of their shifts, for one branch or for all. The chosen place goes
 * to useEmployeeStatistics and so leads to a query of its own, while hiding inactive employees and
 * ordering are done here on the list already fetched. Users without the permission for reports are
 * sent to the reviews page instead.
 */
import { useState } from 'react'
import { Navigate } from 'react-router'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { EmptyState, Loaded, PageHeader, Select } from '@/core/ui'
import { placeName } from '../connection/useGoogleReviewsCredentials'
import { useConnectionInUse } from '../page/useConnectionInUse'
import { firstOrder, inOrder } from './employees'
import { Average, EmployeeName, EmployeeRatings, EmployeeTools } from './EmployeeParts'
import '../page/page.css'
import './statistics.css'
import { useEmployeeStatistics } from './useReviewStatistics'

const REVIEWS = '/dashboard/google-reviews'

/** All reviews of a branch or of the whole company, by who was on shift. */
export default function GoogleReviewsEmployeeReport() {
  const { t, count } = useLanguage()
  const { canAccessGoogleReviewsReports, loading } = usePermissions()
  const { offered } = useConnectionInUse()
  // Empty means all places, which the statistics hook turns into a null connection for the server.
  const [place, setPlace] = useState('')
  const [showsAll, setShowsAll] = useState(false)
  const [order, setOrder] = useState(firstOrder)
  // Null days set no limits, so the ranking covers all time.
  const found = useEmployeeStatistics(place, null)
  // The redirect waits until permissions have loaded, or a user who has access would be sent away
  // before the answer came. It stands below the hooks because React needs the same hooks to run in
  // the same order on every render.
  if (!loading && !canAccessGoogleReviewsReports()) return <Navigate to={REVIEWS} replace />
  // There is no data before the first answer, hence the empty list. Numbers in the ranking are
  // places in this filtered and ordered list, not fixed ranks: when the order is rising, the
  // lowest average is #1, and showing inactive employees can move the others down.
  const shown = inOrder(
    (found.data?.employees ?? []).filter(({ isActive }) => isActive || showsAll),
    order,
  )
  return (
    <>
      <PageHeader
        title={t('googleReviews.reports.employeeTitle')}
        back={{ to: REVIEWS, label: t('googleReviews.reports.back') }}
      />
      <Loaded from={found}>
        {(statistics) => (
          <>
            <p className="k-help pb-4">
              {t('googleReviews.reports.employeeNote', {
                reviews: count(statistics.reviews, 'googleReviews.reviewCount'),
              })}
            </p>
            {offered.length > 1 && (
              <Select
                aria-label={t('googleReviews.place')}
                options={[
                  { value: '', label: t('googleReviews.reports.allPlaces') },
                  ...offered.map((one) => ({ value: one.id, label: placeName(one) })),
                ]}
                value={place}
                onValueChange={setPlace}
              />
            )}
            <EmployeeTools
              found={statistics}
              showsAll={showsAll}
              onShowAll={setShowsAll}
              order={order}
              onOrder={setOrder}
              labels={{ rating: t('googleReviews.reports.mean'), count: t('googleReviews.reports.number') }}
            />
            {shown.length === 0 && <EmptyState title={t('googleReviews.reports.noShifts')} />}
            <ol className="k-ranking">
              {shown.map((employee, index) => (
                <li key={employee.id} className={employee.isActive ? undefined : 'k-soft'}>
                  <h2>
                    <span className="k-soft">#{index + 1}</span> <EmployeeName employee={employee} />
                    <span>
                      <Average value={employee.avgRating} /> {count(employee.totalReviews, 'googleReviews.reviewCount')}
                    </span>
                  </h2>
                  <EmployeeRatings employee={employee} shares />
                </li>
              ))}
            </ol>
          </>
        )}
      </Loaded>
    </>
  )
}
