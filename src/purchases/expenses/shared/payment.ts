import type { Row } from '@/core/client/tables'

export type PaymentStatus = Row<'expenses'>['payment_status']

/** How an expense can stand with its payment, in the order in which it is offered. */
export const paymentStatuses = {
  nie_oplacone: 'expenses.notPaidOption',
  tak_przelew: 'expenses.paidTransferOption',
  tak_gotowka: 'expenses.paidCashOption',
  tak_kompensata: 'expenses.paidCompensationOption',
  nie_wiem: 'expenses.unknownOption',
} as const

export const isPaid = (status: string) => status.startsWith('tak_')
