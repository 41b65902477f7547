/*
 * Lists the campaign screens behind the loyalty module's wrapper; new and :id open the same form,
 * and each screen is imported when asked for.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

const wrapper = moduleRoute('loyalty')

export default [
  { path: '/dashboard/loyalty/campaigns', screen: () => import('./LoyaltyCampaigns'), wrapper },
  { path: '/dashboard/loyalty/campaigns/new', screen: () => import('./form/LoyaltyCampaignForm'), wrapper },
  { path: '/dashboard/loyalty/campaigns/:id', screen: () => import('./form/LoyaltyCampaignForm'), wrapper },
] satisfies RoomRoutes
