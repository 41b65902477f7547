/*
 * Maps the invoice addresses of the dashboard to screens that load on first visit, each behind a
 * wrapper for the `invoices` module. A new and an edited invoice share one form.
 */
import { moduleRoute, permissionRoute, type RoomRoutes } from '@/core/routes'

export default [
  { path: '/dashboard/invoices', screen: () => import('./list/Invoices'), wrapper: moduleRoute('invoices') },
  {
    path: '/dashboard/invoices/new',
    screen: () => import('./form/InvoiceForm'),
    wrapper: permissionRoute('invoices', 'create'),
  },
  { path: '/dashboard/invoices/:id', screen: () => import('./view/InvoiceDetails'), wrapper: moduleRoute('invoices') },
  {
    path: '/dashboard/invoices/:id/edit',
    screen: () => import('./form/InvoiceForm'),
    wrapper: moduleRoute('invoices'),
  },
] satisfies RoomRoutes
