/*
 * The two lists give at run time the values that the row types know only at compile time, so a
 * misspelt state doesn't compile.
 */
import type { Row } from '@/core/client/tables'

export type InvoiceStatus = Row<'saas_invoices'>['status']
export type KsefStatus = Row<'saas_invoices'>['ksef_status']

/** Their words stand under operator.invoices.status and .ksef. */
export const INVOICE_STATUSES: readonly InvoiceStatus[] = ['generated', 'sent', 'paid', 'cancelled']
export const KSEF_STATUSES: readonly KsefStatus[] = ['not_sent', 'sent', 'confirmed', 'error']
