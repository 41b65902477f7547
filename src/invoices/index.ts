/*
 * Passes on what other code uses of invoices and events. The list of events is imported lazily, so
 * its code is fetched only when it is needed.
 */
import { lazyWithReload } from '@/core/routes'

export { NEW_EVENT, eventPath } from './events/paths'
export { type CalendarEvent, useEventsCalendar } from './events/records/useEvents'
export const EventsListView = lazyWithReload(() => import('./events/list/EventsListView'))

export type { InvoiceDocument } from './document/invoiceDocument'
export { readInvoiceDocument } from './document/readInvoice'
export { type InvoiceLetter, sendInvoice } from './document/sendInvoice'
export { amountDue } from './shared/amounts'
export { readOrderInvoice } from './shared/order/orderInvoice'
