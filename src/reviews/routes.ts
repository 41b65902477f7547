/*
 * Maps the addresses of the Google reviews module to their screens, each imported on demand; the
 * dashboard ones are wrapped by moduleRoute for 'google_reviews'.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/google-reviews',
    screen: () => import('./page/GoogleReviews'),
    wrapper: moduleRoute('google_reviews'),
  },
  {
    path: '/dashboard/google-reviews/employee-report',
    screen: () => import('./statistics/GoogleReviewsEmployeeReport'),
    wrapper: moduleRoute('google_reviews'),
  },
  { path: '/oauth/google-reviews/callback', screen: () => import('./connection/GoogleReviewsOAuthCallback') },
] satisfies RoomRoutes
