/*
 * Puts the schedules' screen, loaded on demand, behind the invoices module's wrapper.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

export default [
  {
    path: '/dashboard/recurring-invoices',
    screen: () => import('./RecurringInvoices'),
    wrapper: moduleRoute('invoices'),
  },
] satisfies RoomRoutes
