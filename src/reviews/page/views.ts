import { ChartNoAxesColumn, type LucideIcon, Settings, Store } from 'lucide-react'
import type { ComponentType } from 'react'
import type { usePermissions } from '@/core/permissions'
import { lazyWithReload } from '@/core/routes'
import type { TextKey } from '@/core/texts'

type Rights = ReturnType<typeof usePermissions>

/** What the page shows beside the reviews themselves, by its address: ?view=settings. */
export interface View {
  name: 'business-profile' | 'reports' | 'settings'
  label: TextKey
  icon: LucideIcon
  isAllowed: (rights: Rights) => boolean
  /** It shows reviews: of a branch in use, or of all where the user may see all. */
  needsReviews?: true
  /** The connection in use; empty when there is none. */
  screen: ComponentType<{ credentialsId: string }>
}

/** In the order of their buttons. */
export const views: readonly View[] = [
  {
    name: 'business-profile',
    label: 'googleReviews.profileButton',
    icon: Store,
    isAllowed: ({ canAccessGoogleReviewsBusinessProfile }) => canAccessGoogleReviewsBusinessProfile(),
    screen: lazyWithReload(() => import('../profile/BusinessProfileTab')),
  },
  {
    name: 'reports',
    label: 'googleReviews.reportsButton',
    icon: ChartNoAxesColumn,
    isAllowed: ({ canAccessGoogleReviewsReports }) => canAccessGoogleReviewsReports(),
    needsReviews: true,
    screen: lazyWithReload(() => import('../statistics/ReviewReportsView')),
  },
  {
    name: 'settings',
    label: 'googleReviews.settingsButton',
    icon: Settings,
    isAllowed: ({ canAccessGoogleReviewsSettings }) => canAccessGoogleReviewsSettings(),
    screen: lazyWithReload(() => import('../rules/ReviewSettingsView')),
  },
]
