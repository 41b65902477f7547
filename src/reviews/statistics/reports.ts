import type { ComponentType } from 'react'
import type { TextKey } from '@/core/texts'
import type { Days } from '@/core/ui'
import { ProfilePerformanceReport } from '../performance/ProfilePerformanceReport'
import { KeywordRankTracker } from '../ranks/KeywordRankTracker'
import { EmployeeReviewsByPeriod } from './EmployeeReviewsByPeriod'
import { EmployeeReviewStats } from './EmployeeReviewStats'
import { ReviewOverview } from './ReviewOverview'

export interface Report {
  value: string
  label: TextKey
  /** The period above the tabs does not narrow it. */
  hasOwnPeriod?: true
  screen: ComponentType<{
    /** The connection in use; empty for all branches. */
    credentialsId: string
    /** Null for all time. */
    days: Days | null
  }>
}

/** In the order of their tabs. */
export const reports: readonly Report[] = [
  { value: 'overview', label: 'googleReviews.reports.overview', screen: ReviewOverview },
  {
    value: 'insights',
    label: 'googlePerformance.tab',
    hasOwnPeriod: true,
    screen: ProfilePerformanceReport,
  },
  { value: 'ranking', label: 'keywordRanks.tab', hasOwnPeriod: true, screen: KeywordRankTracker },
  { value: 'employees', label: 'googleReviews.reports.employees', screen: EmployeeReviewStats },
  { value: 'employee-period', label: 'googleReviews.reports.byPeriod', screen: EmployeeReviewsByPeriod },
]
