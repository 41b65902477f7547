/*
 * Declares two KSeF screens, each imported on demand and wrapped for its own module.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/ksef-invoices',
    screen: () => import('./inbox/KsefInvoices'),
    wrapper: moduleRoute('invoices_ksef'),
  },
  { path: '/dashboard/ksef-import', screen: () => import('./import/KsefImport'), wrapper: moduleRoute('invoices') },
] satisfies RoomRoutes
