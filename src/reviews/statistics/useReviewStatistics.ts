import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import type { Days } from '@/core/ui'

/** How guests rated the shifts of somebody. */
export interface EmployeeReviewSummary {
  id: string
  name: string
  isActive: boolean
  totalReviews: number
  avgRating: number
  /** With one star, two and so on. */
  ratingCounts: [number, number, number, number, number]
}

export interface EmployeeStatistics {
  /** Of the period, with or without somebody on shift. */
  reviews: number
  /** Employees, whether or not the user may see them. */
  active: number
  all: number
  employees: EmployeeReviewSummary[]
}

export interface PeriodStatistics {
  /** The first day of each period in which somebody was on shift, the newest first. */
  periods: string[]
  shown: {
    period: string
    total: number
    employees: { id: string; name: string; reviews: number; average: number }[]
  }[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_google_review_employee_stats: EmployeeStatistics
    get_google_review_employee_periods: PeriodStatistics
  }
}

export const PERIODS_PAGE_SIZE = 20

/** Under a key that every change of reviews renews. */
function useStatistics<Result>(
  name: string,
  credentialsId: string,
  asked: unknown,
  read: (organizationId: string) => Promise<Result>,
) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['google-reviews', name, organizationId, credentialsId, asked],
    queryFn: () => read(organizationId!),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
  })
}

/** Of one branch's reviews, or of all when none is named. */
export const useGoogleReviewsStats = (credentialsId: string) =>
  useStatistics('stats', credentialsId, null, async (p_org_id) => {
    const [row] = await fetchRows(
      backendClient.call('get_google_reviews_stats', { p_org_id, p_credentials_id: credentialsId || null }),
    )
    return row!
  })
export type GoogleReviewsStats = NonNullable<ReturnType<typeof useGoogleReviewsStats>['data']>

export const useRatingTrend = (credentialsId: string) =>
  useStatistics('trend', credentialsId, null, (p_organization_id) =>
    fetchRows(
      backendClient.call('get_google_reviews_trend', { p_organization_id, p_credentials_id: credentialsId || null }),
    ),
  )

export const useEmployeeStatistics = (credentialsId: string, days: Days | null) =>
  useStatistics('employees', credentialsId, days, (p_organization_id) =>
    fetchData(
      backendClient.call('get_google_review_employee_stats', {
        p_organization_id,
        p_credentials_id: credentialsId || null,
        p_first_day: days?.from ?? null,
        p_last_day: days?.to ?? null,
      }),
    ),
  )

export const usePeriodStatistics = (
  credentialsId: string,
  days: Days | null,
  choice: { byMonth: boolean; period: string | null; page: number },
) =>
  useStatistics('periods', credentialsId, { days, ...choice }, (p_organization_id) =>
    fetchData(
      backendClient.call('get_google_review_employee_periods', {
        p_organization_id,
        p_credentials_id: credentialsId || null,
        p_first_day: days?.from ?? null,
        p_last_day: days?.to ?? null,
        p_by_month: choice.byMonth,
        p_period: choice.period,
        p_limit: PERIODS_PAGE_SIZE,
        p_offset: (choice.page - 1) * PERIODS_PAGE_SIZE,
      }),
    ),
  )
