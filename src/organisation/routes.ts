/*
 * Maps the dashboard's addresses to the screens for branches, franchise, settings, own account and
 * import history. Each screen is imported only when its route calls for it, and some are wrapped
 * by moduleRoute with a module's name.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/branches', screen: () => import('./branches/Branches'), wrapper: moduleRoute('branches') },
  {
    path: '/dashboard/branches/:id',
    screen: () => import('./branch/BranchProfile'),
    wrapper: moduleRoute('branches'),
  },
  {
    path: '/dashboard/franchise',
    screen: () => import('./franchise/FranchiseManagement'),
    wrapper: moduleRoute('franchise'),
  },
  { path: '/dashboard/settings', screen: () => import('./settings/Settings'), wrapper: moduleRoute('settings') },
  { path: '/dashboard/account', screen: () => import('./settings/OwnAccount') },
  { path: '/dashboard/import-history', screen: () => import('./imports/ImportHistory') },
] satisfies RoomRoutes
